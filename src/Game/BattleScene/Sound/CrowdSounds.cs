using VexoGame.Base;
using VexoGame.UI;
using VexoGame.UI.Audio;

namespace VexoGame.BattleScene.Sound;

/// <summary>What a crowd can do.</summary>
enum ECrowdSoundType
{
    Cheer,
    Clap,
    Count,
    Oh,
}

/// <summary>The crowd has one voice: whatever it shouts next cuts off what it shouted before.</summary>
/// <param name="noise">1 is a full stadium.</param>
sealed class CrowdSounds(AudioManager audio, IRandom random, float noise = 1)
{
    bool _isCrowdCheering;

    public void PlayCrowdSound(ECrowdSoundType type) => PlayCrowdSound(type, random.Next(0, SoundsOf(type).Count));

    public void PlayCrowdSound(ECrowdSoundType type, int index)
    {
        var sounds = SoundsOf(type);
        if (index < 0 || index >= sounds.Count)
        {
            Logger.LogError($"[AudioManager.PlayCrowdSound] sound index {index} is out of sounds array.");
            return;
        }
        bool isCheer = type == ECrowdSoundType.Cheer;
        if (isCheer && _isCrowdCheering || audio.IsSfxMuted())
            return;
        _isCrowdCheering = isCheer;
        // People who have held their breath, or counted to three, cheer afterwards
        bool endsInCheer = type == ECrowdSoundType.Oh || type == ECrowdSoundType.Count && index == sounds.Count - 1;
        audio.CrowdPlayer.Silence();
        audio.CrowdPlayer.Presence = noise;
        audio.CrowdPlayer.PlaySound(sounds[index], callback: () =>
        {
            _isCrowdCheering = false;
            if (endsInCheer)
                PlayCrowdSound(ECrowdSoundType.Cheer);
        });
    }

    public void Stop()
    {
        audio.CrowdPlayer.Silence();
        _isCrowdCheering = false;
    }

    static IReadOnlyList<string> SoundsOf(ECrowdSoundType type)
    {
        var constants = UIHost.Current.GameData.GameConstants;
        return type switch
        {
            ECrowdSoundType.Cheer => constants.CROWD_CHEER_SOUNDS,
            ECrowdSoundType.Clap => constants.CROWD_CLAP_SOUNDS,
            ECrowdSoundType.Count => constants.CROWD_PINCOUNT_SOUNDS,
            _ => constants.CROWD_OH_SOUNDS,
        };
    }
}
