using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;
using VexoGame.UI.Audio;

namespace VexoGame.BattleScene.Sound;

/// <summary>A wrestler's voice. Whoever cries out again stops the cry before.</summary>
sealed class WrestlerAudioPlayer : Node
{
    const string kAudioDefinitionIDSuffix = "AudioDefinitionId";

    static readonly string[] _actions =
    [
        "strike",
        "strain",
        "hurt1",
        "hurt2",
        "hurt3",
        "slammed1",
        "slammed2",
        "slammed3",
    ];

    readonly AudioPlayerBase _player;
    readonly CharacterAudio? _characterAudio;

    public WrestlerAudioPlayer(AudioManager audio, CharacterAudio? characterAudio)
    {
        (_player, _characterAudio) = (audio.CreatePlayer(), characterAudio);
        Add(_player);
    }

    /// <summary>The cells of a voice that fights ask for, be it by themselves or because a clip wants it.</summary>
    public static IEnumerable<string> CellsFor(ClipBook clips) =>
        _actions
            .Union(clips.Clips.Values.SelectMany(clip => clip.Events).Where(IsVoice).Select(happened => happened.Text))
            .Select(action => action + kAudioDefinitionIDSuffix);

    static bool IsVoice(ClipEvent happened) => happened.Function == nameof(PlayVoice);

    /// <summary>Does what a clip's event names, if that is a matter of voice.</summary>
    public void Play(ClipEvent happened)
    {
        if (IsVoice(happened))
            PlayVoice(happened.Text);
    }

    /// <summary>A cry in one of its takes, a moment after what hurts: nobody screams ahead of time.</summary>
    public void Cry(string actionID, Takes takes) =>
        Engine.Stage.Run(async () =>
        {
            const int count = 3;
            await Wait(takes.Soon());
            PlayVoice($"{actionID}{1 + takes.Choose(actionID, count)}");
        });

    /// <param name="actionID">What the wrestler does, such as "hurt".</param>
    public void PlayVoice(string actionID)
    {
        if (actionID == "")
            Logger.LogError("[WrestlerAudioPlayer.PlayVoice] action ID is null or empty.");
        else if (_characterAudio?.GetSoundIDByActionID(actionID + kAudioDefinitionIDSuffix) is { Length: > 0 } sound)
        {
            _player.Silence();
            _player.PlaySound(sound);
        }
    }
}
