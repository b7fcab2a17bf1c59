using VexoGame.Base;
using VexoGame.UI;

namespace VexoGame.Core.Audio;

/// <summary>Which music is wanted.</summary>
public enum EMusicType
{
    MainMenu,
    Gameplay,
}

/// <summary>An intro, and then one of several tracks for as long as it takes.</summary>
sealed class MusicPlayer(SoundLibrary library, IRandom random) : AudioPlayerBase(library)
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
        string middle = middles[random.Next(0, middles.Count)];
        PlaySound(intro, callback: () => PlaySound(middle));
    }
}
