using VexoGame.Rules.Sheets;

namespace VexoGame.UI.Audio;

/// <summary>What buttons, pages and rewards sound like.</summary>
static class InterfaceSounds
{
    public static string IdOf(UISound sound, GameConstants constants) =>
        sound switch
        {
            UISound.Tap => constants.BUTTON_PRESS_SOUND_01_ID,
            UISound.Back => constants.BUTTON_BACK_SOUND_ID,
            UISound.OpenMenu => constants.OPEN_MENU_SOUND_ID,
            UISound.OpenPopup => constants.OPEN_POPUP_SOUND_ID,
            UISound.ClosePopup => constants.CLOSE_POPUP_SOUND_ID,
            UISound.Purchase => constants.PURCHASE_SOUND_ID,
            UISound.Tick => "sfx_ui_counter_tick",
            UISound.Syllable => "sfx_ui_syllable",
            UISound.Reward => "sfx_ui_reward",
            UISound.LevelUp => "sfx_ui_level_up",
            UISound.FirstStar => "sfx_ui_star_1",
            UISound.SecondStar => "sfx_ui_star_2",
            UISound.ThirdStar => "sfx_ui_star_3",
            UISound.CardFlip => "sfx_ui_card_flip",
            UISound.ChestRattles => "sfx_ui_chest_1",
            UISound.ChestStrains => "sfx_ui_chest_2",
            UISound.ChestOpens => "sfx_ui_chest_3",
            _ => throw new ArgumentOutOfRangeException(nameof(sound), sound, null),
        };
}
