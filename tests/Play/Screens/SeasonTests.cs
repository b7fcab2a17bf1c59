using VexoGame.Rules;
using VexoGame.Screens.Notices;
using VexoGame.Screens.Season;

namespace VexoGame.Tests.Play.Screens;

public sealed class SeasonTests
{
    [Theory]
    [InlineData(EStepAction.Wait, false, "included")]
    [InlineData(EStepAction.Collect, true, "reached included claimable")]
    [InlineData(EStepAction.Collect, false, "reached included")]
    [InlineData(EStepAction.Upgrade, true, "reached")]
    [InlineData(EStepAction.Claimed, false, "reached included claimed")]
    [InlineData(EStepAction.Collect, true, "over reached included claimable")]
    [InlineData(EStepAction.Pay, true, "over included claimable")]
    [InlineData(EStepAction.Pay, false, "over reached")]
    [InlineData(EStepAction.Claimed, false, "over claimed")]
    public void Step_offers_what_can_be_done_with_it(EStepAction action, bool isActive, string facts)
    {
        string[] all = facts.Split(' ');
        bool Is(string fact) => all.Contains(fact);

        var state = new StepState(Is("claimed"), Is("over"), Is("reached"), Is("included"), Is("claimable"));

        Assert.Equal((action, isActive), (state.Action, state.IsActive));
    }

    [Fact]
    public void Ticket_opens_the_steps_that_were_climbed_without_it()
    {
        using var game = Wealthy();
        game.Open(EScreenNames.RosterScreen);
        game.Open(EScreenNames.MainMenu);

        TapTo(game, "OpenSeason", EScreenNames.BattlePassScreen);
        TapWhenThere(game, "Step1/Collect");
        game.Until(() => !game.Shows("Step1/Collect"));
        TapTo(game, "Step2/Upgrade", EScreenNames.ModalBattlePassPurchaseTicket);
        BuyTicket(game);
        TapTo(game, "RewardsInfoModal/Close", EScreenNames.ModalBattlePassPurchaseTicket);
        TapTo(game, "BattlePassPurchaseTicketModal/Close", EScreenNames.BattlePassScreen);
        int gems = game.Core.User.GetCurrencyBalance("Gems");
        TapWhenThere(game, "Step2/Collect");

        game.Until(() => game.Core.User.GetCurrencyBalance("Gems") == gems + 20);
    }

    [Fact]
    public void Whoever_buys_a_ticket_from_the_notice_is_done_with_it()
    {
        using var game = Wealthy();
        game.Open(EScreenNames.MainMenu);
        var notice = PreviewNotices.Season(game.Core.GameData);
        game.Do(() => game.Pages.Open<PromotionModalPopUp>(page => page.Setup(notice, () => { })));

        BuyTicket(game);
        TapTo(game, "RewardsInfoModal/Close", EScreenNames.MainMenu);
    }

    /// <summary>Forty fights have brought the gems for a ticket.</summary>
    static TestGame Wealthy()
    {
        var game = TestGame.Start("Default_Profile_QA", new(2027, 3, 9, 12, 0, 0, DateTimeKind.Utc));
        game.Do(async () =>
        {
            var campaign = game.Core.GameData.CampaignGameData.Entries.Values.First();
            await game.Core.Orvix.CampaignServices.PlayCampaign(campaign.Id);
            var progress = game.Core.User.CampaignProgress[campaign.Id];
            var (chapter, battle) = (progress.CurrentChapterId, progress.CurrentBattleId);
            for (int won = 0; won < 40; won++)
                await game.Win(campaign.Id, chapter, battle);
        });
        game.PassLevelUps();
        return game;
    }

    static void BuyTicket(TestGame game)
    {
        TapTo(game, "Pack_season_premium/buttonseason_premium", EScreenNames.ModalPurchase);
        TapTo(game, "buttonConfirmseason_premium", EScreenNames.ModalReward);
    }

    static void TapWhenThere(TestGame game, string path)
    {
        game.Until(() => game.Shows(path) && !game.Pages.IsBusy);
        game.Run(1);
        game.Tap(path);
    }

    static void TapTo(TestGame game, string path, EScreenNames page)
    {
        TapWhenThere(game, path);
        game.Until(() => game.Page == page && !game.Pages.IsBusy);
    }
}
