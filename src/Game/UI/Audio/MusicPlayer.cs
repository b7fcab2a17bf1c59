using VexoGame.Base;

namespace VexoGame.UI.Audio;

/// <summary>Which music is wanted.</summary>
public enum EMusicType
{
    MainMenu,
    Gameplay,
}

/// <summary>An intro, and then one of several tracks for as long as it takes.</summary>
sealed class MusicPlayer(SoundLibrary library, VolumeControl control, IRandom random)
    : AudioPlayerBase(library, control)
{
    protected override bool PlaysInSilence => true;

    public void PlayMusic(EMusicType type)
    {
        var constants = UIHost.Current.GameData.GameConstants;
        var (intro, middles) = type switch
        {
            EMusicType.MainMenu => (constants.BGM_MAINMENU_INTRO_TRACK_01_ID, constants.BGM_MAINMENU_MIDDLE_TRACK_IDS),
            _ => (constants.BGM_BATTLE_INTRO_TRACK_01_ID, constants.BGM_BATTLE_MIDDLE_TRACK_IDS),
        };
        PlayPiece(intro, middles[random.Next(0, middles.Count)]);
    }

    /// <summary>
    /// In place of what is played now, whose memory is freed: a track takes more than all effects. Intros that were
    /// heard to their end stay, for they are short.
    /// </summary>
    /// <param name="next">Follows without a gap.</param>
    public void PlayPiece(string soundID, string? next = null)
    {
        Silence();
        Sound?.Release();
        Next?.Release();
        Next = next == null ? null : FindClip(next);
        if (Next != null)
            Prepare(Next);
        PlaySound(soundID);
    }
}
