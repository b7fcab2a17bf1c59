using PellamGames.Orvix;
using PellamGames.Orvix.Transports;
using VexoGame.BattleScene;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Tests.Play;

public sealed class TutorialJourneyTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(skipTutorial: false);

    public void Dispose() => _game.Dispose();

    string? Step =>
        _game.Core.TutorialCoreManager!.CurrentTutorial?.CurrentTutorialStep?.TutorialStepDetailDefinition.Id;

    void Arrive(string step) => _game.Until(() => Step == step, 300);

    /// <summary>Lets the coach finish, and goes on.</summary>
    void Listen()
    {
        _game.Until(() => _game.Shows("Coach/Words"), 300);
        _game.Tap("Coach/Speech");
        _game.Tap("Coach/Speech");
    }

    void Follow(string element)
    {
        _game.Until(() => _game.Shows("Tutorial/Hand"), 300);
        _game.Run(0.3);
        _game.Tap(element);
    }

    /// <summary>What has to be read first can be closed, and only then the way is shown again.</summary>
    void Interrupt()
    {
        _game.Until(() => _game.Shows("Tutorial/Hand"));
        _ = _game.Pages.Tell("", "");
        _game.Until(() => _game.Page == EScreenNames.ModalGeneralInfo && !_game.Shows("Tutorial/Hand"));
        _game.Run(0.5);
        _game.Tap("GeneralInfoModal/Continue");
        _game.Until(() => _game.Page == EScreenNames.MainMenu);
    }

    void GoToTheRing()
    {
        Follow("TabCampaignSelectionMenu");
        Follow("buttonc1_loading_dock");
        Follow("Fight");
        Follow("Fight");
        _game.Until(() => _game.Shows("Skip"));
        _game.Run(0.1); // the curtain opens
        _game.Tap("Skip");
        _game.Until(() => _game.Shows("BattleScreen/Pause"), 300);
    }

    void LeaveTheRing(string button = "Continue")
    {
        _game.Until(() => _game.Shows($"ResultScreen/{button}"), 300);
        _game.Run(2);
        _game.Tap($"ResultScreen/{button}");
        Listen();
    }

    void Feed()
    {
        Follow("TabRosterScreen");
        Follow("Card_rook_bastion");
        Follow("Level/Open");
        Follow("Max");
        Follow("Upgrade");
        Follow("Confirm");
    }

    void Celebrate()
    {
        _game.Until(() => _game.Shows("WrestlerLevelUpScene/GoToMainMenu"));
        _game.Run(3);
        _game.Tap("WrestlerLevelUpScene/GoToMainMenu");
    }

    void ReadTheBadNews()
    {
        _game.Until(() => _game.Page == EScreenNames.ModalGeneralInfo);
        _game.Run(0.5);
        _game.Tap("GeneralInfoModal/Continue");
    }

    void WinTheFight()
    {
        Listen();
        GoToTheRing();
        Follow("Special1");
        Arrive("finisher");
        Follow("Finisher");
    }

    [Fact]
    public void A_newcomer_fights_uses_a_special_and_feeds_and_is_left_alone()
    {
        Listen();
        Interrupt();
        GoToTheRing();
        _game.Tap("Player/Explain"); // explains nothing now, and must not stop the fight
        Arrive("special");
        var battle = NuvraGameManager.Instance.Battle;
        float time = battle.Timers.Time;
        Follow("Special1");
        _game.Until(() => battle.Data.CurrentAttacker is { IsAI: false } own && own.CurrentMove == own.SpecialCards[0]);
        Assert.InRange(battle.Timers.Time, time, time + 10);
        Arrive("finisher");
        Follow("Finisher");
        LeaveTheRing();
        Feed();
        Celebrate();
        Listen();
        Assert.False(_game.Core.TutorialCoreManager!.IsTutorialRunning);
        _game.Until(() => _game.Page == EScreenNames.PlayerLevelUpPopUp);

        _game.StartAgain();
        _game.UntilMainMenu();
        Assert.False(_game.Core.TutorialCoreManager!.IsTutorialRunning);
    }

    [Fact]
    public void After_a_throw_that_floors_both_the_coach_speaks_once_the_newcomers_own_stands()
    {
        // With some other seeds the throw is countered
        ReferenceHolder.Instance.MatchControllerInstance.Seed = () => 1;
        Listen();
        GoToTheRing();
        Follow("Special1");
        var (battle, ring) = (NuvraGameManager.Instance.Battle, NuvraGameManager.Instance.Ring);
        var (own, foe) = (battle.Data.PlayerData, battle.Data.OpponentData);
        _game.Until(
            () =>
            {
                (own.WrestlerTemplate.Health, foe.WrestlerTemplate.Health) = (2000, 2000);
                return own.CanUseSpecialCard(2);
            },
            300
        );
        foe.WrestlerTemplate.Health = 1;
        _game.Tap("Special3");
        _game.Until(() => ring.Performance.Duel.Performers.All(one => one.Lying), 60);
        Arrive("finisher");
        Assert.Equal([false, true], ring.Performance.Duel.Performers.Select(one => one.Hips.Y < 0.6f));
    }

    [Fact]
    public void Whoever_closes_the_game_on_the_result_goes_on_with_the_meal()
    {
        WinTheFight();
        Arrive("fought");
        _game.CatchUp();
        _game.StartAgain();
        _game.UntilMainMenu();
        Listen();
        Feed();
    }

    /// <summary>The tap is shown again, up to three times in all; a meal that was eaten is celebrated.</summary>
    [Theory]
    [InlineData(0, true, 2)]
    [InlineData(1, false, 2)]
    [InlineData(3, false, 1)]
    public void A_meal_in_trouble_holds_nobody(int failures, bool isAnswerLost, int level)
    {
        const string meal = "/ssc/invoke/character-level-up";
        WinTheFight();
        LeaveTheRing();
        Fail(meal, failures);
        if (isAnswerLost)
            LostAnswer.Arrange(_game, meal);

        Feed();
        for (int failure = 1; failure <= failures; failure++)
        {
            ReadTheBadNews();
            if (failure < 3)
                Follow("Confirm");
        }
        if (level == 2)
            Celebrate();
        Listen();
        _game.CatchUp();

        Assert.False(_game.Core.TutorialCoreManager!.IsTutorialRunning);
        Assert.Equal(level, _game.Core.User.OwnedWrestlersService.GetAllOwnedWrestlers[0].Level);
    }

    /// <summary>Without the level that the fight brings there is no meal.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_result_left_behind_holds_nobody(bool isAnswerLost)
    {
        const string result = "/ssc/invoke/finish-campaign-battle";
        if (isAnswerLost)
            LostAnswer.Arrange(_game, result, times: 2);
        else
            Fail(result, times: 1);
        WinTheFight();
        LeaveTheRing("Leave");

        if (isAnswerLost)
        {
            Feed();
            Celebrate();
        }
        Arrive("goodbye");
        Listen();

        Assert.False(_game.Core.TutorialCoreManager!.IsTutorialRunning);
    }

    /// <summary>The game asks a second time by itself, and tells only of that.</summary>
    void Fail(string path, int times)
    {
        var client = _game.Core.Orvix.GetClient();
        client.Transport.AddRequestHandler(new NoConnection(client, path, 2 * times));
    }

    /// <summary>The next requests to a path never reach the backend.</summary>
    sealed class NoConnection(Client client, string path, int times) : RequestHandler(client)
    {
        public override Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation) =>
            request.Endpoint == path && times-- > 0
                ? throw new HttpRequestException("Connection refused.")
                : base.HandleRequestAsync(request, cancellation);
    }
}
