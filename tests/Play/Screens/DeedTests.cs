using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Services;
using VexoGame.UI.Scenes;

namespace VexoGame.Tests.Play.Screens;

/// <summary>All that has a price or comes only once, done by taps while answers get lost.</summary>
public sealed class DeedTests
{
    /// <param name="Script">What the last tap asks the backend for.</param>
    /// <param name="Approach">Ends where the taps begin.</param>
    /// <param name="Taps">Those that the page doesn't offer are left out.</param>
    /// <param name="News">What then comes up, and is tapped to go on.</param>
    sealed record Deed(string Script, Action<TestGame> Approach, string[] Taps, string? News = null);

    static readonly Deed[] _deeds =
    [
        new(
            "custom-purchase",
            game => game.OpenShelf("CurrencyTab"),
            ["buttoncoin_bag", "buttonConfirmcoin_bag"],
            "RewardsInfoModal/Close"
        ),
        new(
            "unlock-character",
            game => game.Open(EScreenNames.RosterScreen),
            ["Card_nova_quill/buttonUnlockWrestlernova_quill"],
            "WrestlerUnlockScene/GoToMainMenu"
        ),
        new(
            "character-level-up",
            game => Train(game, "Level/Open"),
            ["CharacterLevelUpScreen/Upgrade", "CharacterInfoProgressionModal/Confirm"],
            "WrestlerLevelUpScene/GoToMainMenu"
        ),
        new(
            "character-rank-up",
            game => Train(game, "Rank/Open"),
            ["CharacterRankUpScreen/Upgrade", "CharacterRankProgressionModal/Confirm"],
            "WrestlerLevelUpScene/GoToMainMenu"
        ),
        new(
            "move-level-up",
            game => Train(game, $"Move_{Rook(game).MovesController.SpecialMoves[0].Id}"),
            ["MoveLevelUpScreen/Upgrade"],
            "GeneralInfoModal/Close"
        ),
        new("craft-gear", game => Train(game, "slot1"), ["GearCraftingScreen/Craft"]),
        new(
            "autoplay-campaign-battle",
            game =>
            {
                game.WinCampaignBattles(1);
                game.Open(EScreenNames.MainMenu);
                game.PassLevelUps();
                game.TapTo("MainMenu/Resume", EScreenNames.CampaignChapterScreen);
                game.Tap("buttonc1_loading_dock_ch1_b1");
            },
            ["BattleInfo/AutoPlay"],
            "RewardsInfoModal/Close"
        ),
        new(
            "profile-services",
            game =>
            {
                game.Open(EScreenNames.PlayerProfile);
                game.TapTo("PlayerProfile/EditName", EScreenNames.ModalChangeName);
                game.Type("ChangeNameModal/Name", "Ringlord");
            },
            ["ChangeNameModal/Apply"]
        ),
        new(
            "claim-daily-login-reward",
            game => game.Open(EScreenNames.DailyLogin),
            ["DailyLoginScreen/Retry", "DailyLoginScreen/Collect"]
        ),
        new(
            "claim-all-inbox",
            game =>
            {
                game.Open(EScreenNames.InboxScreen);
                game.TapTo("InboxScreen/Letter_Welcometothedock", EScreenNames.InboxScreenDetail);
            },
            ["InboxDetailsScreen/Collect"],
            "RewardsInfoModal/Close"
        ),
        new(
            "pvp-event-matchmaking",
            game =>
            {
                game.EnterDuel();
                game.Tap("DefenderSelectionScreen/Continue");
                game.Until(() => game.Shows("Opponent1/Go"));
            },
            ["PvpEventScreen/Refresh"]
        ),
        new(
            "play-campaign-battle",
            game =>
            {
                game.Open(EScreenNames.MainMenu);
                game.TapTo("MainMenu/Resume", EScreenNames.CampaignChapterScreen);
                game.TapTo("BattleInfo/Fight", EScreenNames.PreBattleScreen);
            },
            ["PreBattleUI/Fight"],
            "Cutscene/Skip"
        ),
    ];

    static WrestlerTemplate Rook(TestGame game) =>
        game.Core.User.OwnedWrestlersService.GetWrestlerTemplateById("rook_bastion")!;

    static void Train(TestGame game, string button)
    {
        game.Open(EScreenNames.RosterScreen);
        game.TapTo("RosterScreen/Card_rook_bastion", EScreenNames.WrestlerInfoScreen);
        game.Tap("CharacterInfoScreen/" + button);
        game.Until(() => !game.Pages.IsBusy);
    }

    public enum Line
    {
        Good,
        LosesAnswer,
        BreaksUntilThatIsRead,
    }

    static readonly Lazy<List<string>> _undisturbed = new(() => PlayAll(Line.Good));

    [Theory]
    [InlineData(Line.LosesAnswer)]
    [InlineData(Line.BreaksUntilThatIsRead)]
    public void Whatever_happens_to_its_answer_a_deed_is_done_and_paid_once(Line line) =>
        Assert.Equal(_undisturbed.Value, PlayAll(line));

    [Fact]
    public void A_backend_that_knows_no_numbers_is_asked_once()
    {
        using var game = Errands.StartUndisturbed();
        LostAnswer.Arrange(game, "/ssc/invoke/custom-purchase").HidesNumbers = true;
        game.CatchUp();

        game.Do(async () =>
        {
            var outcome = await game.Core.Orvix.StoreServices.Purchase("coin_bag_0");
            Assert.True(outcome.Failed(out var error) && error.Name == OrvixErrorInfo.NoConnection);
        });
    }

    [Fact]
    public void Hours_after_a_lost_answer_the_same_purchase_is_another_one()
    {
        using var game = Errands.StartUndisturbed();
        var line = LostAnswer.Arrange(game);
        line.Break("/ssc/invoke/custom-purchase");
        Assert.False(Buy());
        line.Mend();
        game.CatchUp();
        int coins = Coins();

        game.WaitUntil(game.Clock.UtcNow.AddHours(2));
        Assert.True(Buy());
        game.CatchUp();
        Assert.True(Coins() > coins);

        int Coins() => game.Core.User.UserInventory.GetCurrencyBalance("Coins");

        bool Buy()
        {
            bool bought = false;
            game.Do(async () => bought = !(await game.Core.Orvix.StoreServices.Purchase("coin_bag_0")).Failed(out _));
            return bought;
        }
    }

    static List<string> PlayAll(Line line)
    {
        using var game = Errands.StartUndisturbed();
        var answers = LostAnswer.Arrange(game);
        return [.. _deeds.Select(deed => Play(game, deed, answers, line))];
    }

    static string Play(TestGame game, Deed deed, LostAnswer answers, Line line)
    {
        deed.Approach(game);
        string path = "/ssc/invoke/" + deed.Script;
        if (line == Line.LosesAnswer)
            answers.Lose(path);
        else if (line == Line.BreaksUntilThatIsRead)
        {
            answers.Break(path);
            TapAll();
            game.Until(() =>
                game.Page is EScreenNames.ModalGeneralInfo or EScreenNames.ModalStoreFailPurchase && !game.Pages.IsBusy
            );
            answers.Mend();
            game.Back();
        }
        TapAll();
        game.Until(() => deed.News == null ? Find(deed.Taps[^1]) is not { IsBusy: true } : game.Shows(deed.News));
        game.Run(3);
        var page = game.Page;
        if (deed.News != null)
            game.Tap(deed.News);
        game.Until(() => !game.Pages.IsBusy && !SceneLoadManager.Instance.IsSceneLoading);
        game.CatchUp();
        return $"{deed.Script}: {page} {Describe(game)}";

        void TapAll()
        {
            game.Run(1);
            foreach (string name in Find(deed.Taps[^1]) == null ? deed.Taps : deed.Taps[^1..])
            {
                game.Run(1);
                if (Find(name) != null)
                    game.Tap(name);
            }
        }

        Button? Find(string name) =>
            game.Core.Stage!.Root.TryAt(name) is Button { IsActive: true } found ? found : null;
    }

    static string Describe(TestGame game) =>
        string.Join(
            ' ',
            game.Core.User.UserInventory.OwnedItems.Select(item => $"{item.ItemId}:{item.Amount}")
                .Append($"Names:{game.Core.User.ProfileServerData.UserNameChangedAmount}")
                .Concat(
                    game.Core.User.OwnedWrestlersService.GetAllOwnedWrestlers.Select(own => $"{own.ID}:{own.Power}")
                )
                .Order()
        );
}
