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
        _game.Until(() => _game.Shows("ResultScreen/Continue"), 300);
        _game.Run(2);
        _game.Tap("ResultScreen/Continue");
        Listen();
        Follow("TabRosterScreen");
        Follow("Card_rook_bastion");
        Follow("Level/Open");
        Follow("Max");
        Follow("Upgrade");
        Follow("Confirm");
        _game.Until(() => _game.Shows("WrestlerLevelUpScene/GoToMainMenu"));
        _game.Run(3);
        _game.Tap("WrestlerLevelUpScene/GoToMainMenu");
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
}
