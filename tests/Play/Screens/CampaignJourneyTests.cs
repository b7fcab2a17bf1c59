using VexoGame.Rules;

namespace VexoGame.Tests.Play.Screens;

public sealed class CampaignJourneyTests
{
    [Fact]
    public void A_new_player_fights_through_the_first_battle()
    {
        using var game = TestGame.Start();
        game.Run(1);
        game.Shot("/tmp/c/j1.png");
        game.Tap("MainMenu/FirstFight");
        game.Until(() => game.Page == EScreenNames.CampaignSelectionMenu && !game.Pages.IsBusy);
        game.Run(1);
        game.Shot("/tmp/c/j2.png");
        game.Tap("buttonc1_loading_dock");
        game.Until(() => game.Page == EScreenNames.CampaignChapterScreen && !game.Pages.IsBusy);
        game.Run(1);
        game.Shot("/tmp/c/j3.png");
        game.Tap("BattleInfo/Fight");
        game.Until(() => game.Page == EScreenNames.PreBattleScreen && !game.Pages.IsBusy);
        game.Run(1);
        game.Shot("/tmp/c/j4.png");
        game.Tap("PreBattleUI/Fight");
        game.Until(() => game.Shows("Words"));
        game.Run(1);
        game.Shot("/tmp/c/j5.png");
    }
}
