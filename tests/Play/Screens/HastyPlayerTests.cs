using SkiaSharp;
using VexoGame.BattleScene.Match;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.UI;
using Id = VexoGame.Rules.EScreenNames;

namespace VexoGame.Tests.Play.Screens;

/// <summary>Whatever is tapped, and whenever an answer comes: what is seen is the current page, and it can be left.</summary>
public sealed class HastyPlayerTests
{
    /// <param name="Pages">The page that it ends on, and those that the back key then leads to before the office.</param>
    sealed record Detour(Action<TestGame> Take, params Id[] Pages);

    static readonly Dictionary<string, Detour> _detours = new()
    {
        ["a tab while another page comes in"] = new(TapTwoTabs, Id.StoreScreen),
        ["a tab while a swipe springs back"] = new(SwipeAndTap, Id.RosterScreen),
        ["rewards come over a tooltip"] = new(ExplainTwoRewards, Id.ModalReward, Id.StoreScreen),
        ["the office before the chest has come"] = new(LeaveBeforeTheChest, Id.StoreScreen),
        ["the mailbox before the gift has come"] = new(LeaveBeforeTheGift, Id.ModalReward, Id.InboxScreen),
        ["a tab before the event has opened"] = new(LeaveBeforeTheEvent, Id.RosterScreen, Id.FarmingEventScreen),
        ["a message over a later page"] = new(GoBackPastAPage, Id.RosterScreen),
        ["a question is buried"] = new(BuryAQuestion, Id.ModalPurchase, Id.StoreScreen),
        ["a new level is buried"] = new(BuryANewLevel),
        ["pop-ups wait while the scene ends"] = new(EndTheScene),
        ["from a duel to an event"] = new(ReturnToTheDuel, Id.PvpEventScreen, Id.PvpEventsScreen),
        ["from an event to a duel's fight"] = new(ReturnToTheEvent, Id.EventBattleScreen, Id.FarmingEventScreen),
        ["from the choice of a fighter to an event"] = new(
            ReturnToTheChoice,
            Id.PreBattleScreen,
            Id.CampaignChapterScreen
        ),
        ["a letter that is no longer new"] = new(ReturnToALetter, Id.InboxScreenDetail, Id.InboxScreen),
        ["a notice is followed"] = new(FollowANotice, Id.StoreScreen),
        ["an event is left at once"] = new(LeaveAnEventAtOnce),
        ["a duel is passed on the way back"] = new(PassTheDuel, Id.EventBattleScreen, Id.FarmingEventScreen),
    };

    public static TheoryData<string> Detours => [.. _detours.Keys];

    [Theory]
    [MemberData(nameof(Detours))]
    public void The_way_back_leads_over_the_pages_that_are_seen(string detour)
    {
        using var game = Errands.StartUndisturbed();

        _detours[detour].Take(game);

        foreach (var page in _detours[detour].Pages.Append(Id.MainMenu))
        {
            game.Run(1);
            Assert.Equal(page, game.Page);
            Assert.Equal(
                new[] { game.Pages.GetCurretScreen(), page }.Distinct().Order(),
                Enum.GetValues<Id>().Where(id => game.Pages.GetPageBehavior(id) is { IsActive: true })
            );
            game.Back();
        }
        Assert.False(game.Pages.HasPast);
    }

    [Fact]
    public void What_the_menu_hears_too_late_stays_out_of_the_match()
    {
        using var game = Errands.StartUndisturbed();
        game.EnterTipJar();
        var tipJar = ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData!;
        game.Open(Id.MainMenu);
        game.TapTo("MainMenu/FirstFight", Id.CampaignChapterScreen);
        game.TapTo("BattleInfo/Fight", Id.PreBattleScreen);
        game.Tap("PreBattleUI/Fight");

        foreach (string moment in (string[])["PreBattleUI", "Cutscene/Skip", "BattleScreen"])
        {
            game.Until(() => game.Shows(moment) && !game.Pages.IsBusy, 600);
            Assert.True(game.Pages.Enter(tipJar).IsCanceled);
            Assert.True(game.Pages.Open<RewardsInfoModal>(page => page.Preview()).IsCanceled);
            if (moment == "Cutscene/Skip")
            {
                game.Run(1);
                game.Tap(moment);
            }
        }

        Assert.Equal(Id.MatchScreen, game.Page);
        Assert.Equal(EGameMode.Campaign, ReferenceHolder.Instance.MatchControllerInstance.SelectedGameMode);
    }

    [Fact]
    public void Whoever_the_match_was_opened_for_fights_it()
    {
        using var game = TestGame.Start("Test_User_QA");
        game.TapTo("MainMenu/FirstFight", Id.CampaignChapterScreen);
        game.TapTo("BattleInfo/Fight", Id.PreBattleScreen);
        game.Run(1);
        var page = game.Core.Stage!.Root.At("PreBattleUI");
        var cards = page.All().OfType<WrestlerSelectableCard>().ToLookup(card => card.IsSelected());

        var pointer = game.Core.Stage.Pointer;
        var other = cards[false].First().OnCanvas();
        foreach (var point in (SKPoint[])[page.At("Fight").OnCanvas(), other]) // within one frame
        {
            pointer.Press(point);
            pointer.Release(point);
        }
        pointer.Press(other);
        var match = ReferenceHolder.Instance.MatchControllerInstance;
        game.Until(() => match.MatchID != "");
        pointer.Release(other);

        Assert.Equal(cards[true].Single().Name, "Card_" + match.SelectedWrestler?.ID);
    }

    [Fact]
    public void Whoever_is_dressed_late_is_shown_as_strong_as_that_makes()
    {
        using var game = Errands.StartUndisturbed();
        game.TapTo("MainMenu/FirstFight", Id.CampaignChapterScreen);
        game.TapTo("BattleInfo/Fight", Id.PreBattleScreen);
        string power = game.Text("Player/ExplainPower");
        game.TapTo("PreBattleUI/ShowInfo", Id.WrestlerInfoScreen);
        game.Tap("CharacterInfoScreen/slot1");
        var answer = LateAnswer.Arrange(game, "/ssc/invoke/craft-gear");
        game.Tap("GearCraftingScreen/Craft");
        BackTo(game, Id.PreBattleScreen);
        game.Run(1);

        answer.Release();

        game.Until(() => game.Text("Player/ExplainPower") != power);
    }

    [Fact]
    public void The_bench_stays_with_what_was_chosen_while_another_piece_was_made()
    {
        using var game = Errands.StartUndisturbed();
        game.TapTo("MainMenu/Wrestler0", Id.WrestlerInfoScreen);
        game.Tap("CharacterInfoScreen/slot1");
        var answer = LateAnswer.Arrange(game, "/ssc/invoke/craft-gear");
        game.Tap("GearCraftingScreen/Craft");
        game.Tap("GearCraftingScreen/slot4");
        string chosen = game.Text("GearCraftingScreen/GearName");

        answer.Release();
        var roster = game.Core.User.OwnedWrestlersService;
        game.Until(() =>
            roster.GetWrestlerTemplateById("rook_bastion")!.GearsController.GearProgress["slot1"].IsEquipped
        );
        game.Run(2);

        Assert.Equal(chosen, game.Text("GearCraftingScreen/GearName"));
    }

    [Fact]
    public void A_star_that_is_being_paid_for_isnt_offered_again()
    {
        using var game = Errands.StartUndisturbed();
        game.TapTo("MainMenu/Wrestler0", Id.WrestlerInfoScreen);
        game.TapTo("CharacterInfoScreen/Rank/Open", Id.ScreenCharacterRankUp);
        game.TapTo("CharacterRankUpScreen/Upgrade", Id.ModalCharacterRankUpProgression);
        var answer = LateAnswer.Arrange(game, "/ssc/invoke/character-rank-up");
        game.Tap("CharacterRankProgressionModal/Confirm");

        game.Back();
        game.Run(1);

        Assert.Equal(Id.ModalCharacterRankUpProgression, game.Page);
        answer.Release();
        game.Until(() => game.Shows("WrestlerLevelUpScene/GoToMainMenu"));
        game.Arrive(Id.ScreenCharacterRankUp);
    }

    [Fact]
    public void Opponents_who_are_being_replaced_cant_be_challenged()
    {
        using var game = Errands.StartUndisturbed();
        game.EnterDuel();
        game.Tap("DefenderSelectionScreen/Continue");
        game.Until(() => game.Shows("Opponent1/Go"));
        lock (game.Backend.Store.Gate) // no answer comes meanwhile
        {
            game.Tap("PvpEventScreen/Refresh");
            TapAtOnce(game, "Opponent1/Go");
            game.Run(1);
            Assert.Equal(Id.PvpEventScreen, game.Page);
        }
        game.Arrive(Id.PvpEventScreen);
        game.TapTo("Opponent1/Go", Id.PreBattleScreen);
    }

    static void TapAtOnce(TestGame game, string path) =>
        game.Core.Stage!.Tap(game.Core.Stage!.Root.At(path).OnCanvas());

    static void BackTo(TestGame game, Id page) =>
        game.Until(() =>
        {
            if (game.Page != page)
                game.Back();
            return game.Page == page && !game.Pages.IsBusy;
        });

    static void TapTwoTabs(TestGame game)
    {
        TapAtOnce(game, "TabStoreScreen");
        TapAtOnce(game, "TabRosterScreen");
    }

    static void SwipeAndTap(TestGame game)
    {
        game.Drag("Screens/MainMenu", dx: 80);
        TapAtOnce(game, "TabRosterScreen");
    }

    static void ExplainTwoRewards(TestGame game)
    {
        game.OpenShelf("SpecialsTab");
        game.TapTo("Pack_welcome_bundle/Reward_move_tape", Id.ItemTooltipModalPopup);
        var tape = game.Core.Stage!.Root.At("Pack_welcome_bundle/Reward_move_tape").Find<RewardBaseUI>()!;
        game.Do(() => game.Pages.Open<RewardsInfoModal>(page => page.Setup([tape.RewardDetails])));
        game.TapTo("RewardsInfoModal/Reward_move_tape", Id.ItemTooltipModalPopup);
        game.Back();
    }

    static void LeaveBeforeTheChest(TestGame game)
    {
        game.OpenShelf("ChestsTab");
        game.TapTo("buttonlost_suitcase", Id.ModalPurchase);
        game.Tap("buttonConfirmlost_suitcase");
        game.Open(Id.MainMenu);
        game.Until(() => game.Shows("ChestOpenScreen/Collect"));
        game.Tap("ChestOpenScreen/Collect");
    }

    static void LeaveBeforeTheGift(TestGame game)
    {
        game.Open(Id.InboxScreen);
        game.TapTo("InboxScreen/Letter_Welcometothedock", Id.InboxScreenDetail);
        lock (game.Backend.Store.Gate) // no answer comes meanwhile
        {
            game.Tap("InboxDetailsScreen/Collect");
            BackTo(game, Id.InboxScreen);
        }
        game.Arrive(Id.ModalReward);
    }

    static void LeaveBeforeTheEvent(TestGame game)
    {
        game.Open(Id.FarmingEventScreen);
        lock (game.Backend.Store.Gate) // no answer comes meanwhile
        {
            game.Tap("buttontip_jar");
            game.Open(Id.RosterScreen);
        }
        game.Until(() => game.Core.User.ProfileServerData.IsRegisteredInEvent("tip_jar"));
    }

    static void GoBackPastAPage(TestGame game)
    {
        game.Open(Id.RosterScreen);
        game.Open(Id.StoreScreen);
        _ = game.Pages.Tell("", "");
        game.Open(Id.RosterScreen);
    }

    /// <summary>The store sells one thing at a time, so it must hear that nobody answers.</summary>
    static void BuryAQuestion(TestGame game)
    {
        game.OpenShelf("ChestsTab");
        game.TapTo("buttonlost_suitcase", Id.ModalPurchase);
        _ = game.Pages.Tell("", "");
        game.Open(Id.StoreScreen);
        game.Run(1);
        game.Tap("buttonlost_suitcase");
    }

    /// <summary>News come one after the other, so the next must not wait for it.</summary>
    static void BuryANewLevel(TestGame game)
    {
        bool isOver = false;
        _ = game.Pages.Open<PlayerLevelUpPopUp>(page => page.Setup(new(4, 5, 0, []), () => isOver = true));
        game.Open(Id.MainMenu);
        Assert.True(isOver);
    }

    static void EndTheScene(TestGame game)
    {
        _ = game.Pages.Tell("", "");
        _ = game.Pages.ShowPage(Id.HamburgerMenu, EPageOpenType.Popup);
        game.StartAgain();
        game.UntilMainMenu();
    }

    static void ReturnToTheDuel(TestGame game)
    {
        game.EnterDuel();
        game.EnterTipJar();
        BackTo(game, Id.PvpEventScreen);
        game.Until(() => game.Shows("DefenderSelectionScreen/Continue"));
    }

    static void ReturnToTheEvent(TestGame game)
    {
        game.EnterTipJar();
        game.EnterDuel();
        game.Tap("DefenderSelectionScreen/Continue");
        game.Until(() => game.Shows("Opponent1/Go"));
        game.TapTo("Opponent1/Go", Id.PreBattleScreen);
        game.Fight();
        game.ContinueTo(Id.PvpEventScreen);
        BackTo(game, Id.EventBattleScreen);
        game.Until(() => game.Shows("buttontip_jar_b1"));
    }

    static void PassTheDuel(TestGame game)
    {
        game.EnterTipJar();
        game.EnterDuel();
        game.Tap("DefenderSelectionScreen/Continue");
        game.TapTo("Opponent1/Go", Id.PreBattleScreen);
        lock (game.Backend.Store.Gate) // its answers come when the event has been chosen again
            BackTo(game, Id.EventBattleScreen);
        game.Until(() => !game.Pages.GetPageBehavior(Id.PvpEventScreen)!.Find<LoadingSpriteUI>()!.Shown);
        game.CatchUp();
    }

    static void ReturnToTheChoice(TestGame game)
    {
        game.TapTo("MainMenu/FirstFight", Id.CampaignChapterScreen);
        game.TapTo("BattleInfo/Fight", Id.PreBattleScreen);
        game.EnterTipJar();
        BackTo(game, Id.PreBattleScreen);
        Assert.Equal(EGameMode.Campaign, ReferenceHolder.Instance.MatchControllerInstance.SelectedGameMode);
    }

    static void ReturnToALetter(TestGame game)
    {
        game.Open(Id.InboxScreen);
        game.Tap("InboxScreen/Unread");
        game.TapTo("InboxScreen/Letter_Welcometothedock", Id.InboxScreenDetail);
        game.EnterTipJar();
        game.TapTo("buttontip_jar_b1", Id.PreBattleScreen);
        game.Fight();
        game.ContinueTo(Id.EventBattleScreen);
        BackTo(game, Id.InboxScreenDetail);
    }

    static void FollowANotice(TestGame game)
    {
        game.Do(() =>
            game.Pages.ShowPage(Id.PromotionalModalPopUp, EPageOpenType.Popup, onShow: page => page.Preview())
        );
        game.TapTo("PromotionModalPopUp/Go", Id.StoreScreen);
    }

    static void LeaveAnEventAtOnce(TestGame game)
    {
        var guest = EventsUtils.Of(EventType.CHARACTEREVENT).First(data => data.IsActive);
        game.Do(() => game.Core.Orvix.EventServices.RegisterInEvent(guest.Id));
        game.EnterTipJar();
        game.Open(Id.MainMenu);
        guest.Choose();
        lock (game.Backend.Store.Gate) // no answer comes meanwhile
        {
            game.Open(Id.EventBattleScreen);
            game.Open(Id.MainMenu);
        }
        game.Until(() => game.Core.User.EventProgress.ContainsKey(guest.Id));
    }
}
