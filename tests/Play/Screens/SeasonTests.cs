using VexoGame.Base;
using VexoGame.Core.PersistentData;
using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.Screens.Season;
using VexoGame.Services;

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
        using var game = Climbed();
        game.PassLevelUps();
        game.Open(EScreenNames.RosterScreen);
        game.Open(EScreenNames.MainMenu);

        TapTo("OpenSeason", EScreenNames.BattlePassScreen);
        TapWhenThere("Step1/Collect");
        game.Until(() => !game.Shows("Step1/Collect"));
        TapTo("Step2/Upgrade", EScreenNames.ModalBattlePassPurchaseTicket);
        TapTo("Pack_season_premium/buttonseason_premium", EScreenNames.ModalPurchase);
        TapTo("buttonConfirmseason_premium", EScreenNames.ModalReward);
        TapTo("RewardsInfoModal/Close", EScreenNames.ModalBattlePassPurchaseTicket);
        TapTo("BattlePassPurchaseTicketModal/Close", EScreenNames.BattlePassScreen);
        int gems = game.Core.User.GetCurrencyBalance("Gems");
        TapWhenThere("Step2/Collect");

        game.Until(() => game.Core.User.GetCurrencyBalance("Gems") == gems + 20);

        void TapWhenThere(string path)
        {
            game.Until(() => game.Shows(path) && !game.Pages.IsBusy);
            game.Run(1);
            game.Tap(path);
        }

        void TapTo(string path, EScreenNames page)
        {
            TapWhenThere(path);
            game.Arrive(page);
        }
    }

    [Fact]
    public void A_ticket_bought_from_the_notice_ends_the_notice()
    {
        using var game = Climbed();
        PlayerPrefsUtils.SetLevelSeen(game.Core.User.PublicId, game.Core.User.Level); // or it would be told first
        game.StartAgain();
        game.Until(() => game.Shows("PromotionModalPopUp/buttonseason_premium") && !game.Pages.IsBusy, 120);
        game.TapTo("PromotionModalPopUp/buttonseason_premium", EScreenNames.ModalPurchase);
        game.TapTo("buttonConfirmseason_premium", EScreenNames.ModalReward);

        game.Do(async () =>
        {
            // It goes while the player already looks at the ticket; if it stayed, this would end by its time limit
            while ((await Notices()).Any(notice => notice.Data.Text("promoType") == "BattlePass")) { }
        });
        game.TapTo("RewardsInfoModal/Close", EScreenNames.MainMenu);

        async Task<IReadOnlyList<InboxMessageContainer>> Notices() =>
            (await game.Core.Orvix.InboxServices.LoadMessages(EInboxType.Global)).Value;
    }

    [Theory]
    [InlineData(12, "Ends in 12d")]
    [InlineData(24, "Ends in 11h")]
    [InlineData(28, null)]
    public void Newcomers_hear_of_a_season_and_its_tickets_until_it_is_over(int day, string? countdown)
    {
        using var game = TestGame.Start("Trainer_QA", new(2027, 3, day, 12, 0, 0, DateTimeKind.Utc));
        game.Until(() => game.Core.User.CurrentBattlePassProgress != null);
        game.Run(1);
        Assert.Equal(countdown != null, game.Shows("BattlePassCard"));

        game.Open(EScreenNames.StoreScreen);
        game.Until(() => game.Shows("Pack_daily_gift"));

        Assert.Equal(countdown != null, game.Shows("Pack_season_premium"));
        if (countdown != null)
            Assert.StartsWith(countdown, game.Text("Pack_season_premium/Timer"));
    }

    [Fact]
    public void Whoever_has_climbed_a_season_finds_it_and_how_far_to_the_last()
    {
        using var game = Climbed();
        game.PassLevelUps();
        foreach (int day in (int[])[12, 28])
        {
            game.WaitUntil(new(2027, 3, day, 12, 0, 0, DateTimeKind.Utc));
            game.Open(EScreenNames.RosterScreen);
            game.Open(EScreenNames.MainMenu);
            Assert.Equal((true, true), (game.Shows("OpenSeason"), game.Shows("BattlePassCard/Points")));
        }
    }

    /// <summary>A game whose player has won enough for some steps.</summary>
    static TestGame Climbed()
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
        return game;
    }
}
