using VexoGame.Boot;
using VexoGame.LocalBackend.Http;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.UI.Scenes;

namespace VexoGame.Tests.Play.Boot;

/// <summary>What the backend does to a running game, and starting anew.</summary>
public sealed class SessionTests
{
    [Fact]
    public void Restarting_twice_starts_once_and_ends_the_session_before()
    {
        using var game = TestGame.Start();
        var before = game.Core.Orvix;
        int starts = 0;
        game.Core.InitializationState.InitializeLoadingStatusEvent += (_, _) =>
            starts += game.Core.InitializationState.CurrentState == EInitializationState.InitVersion ? 1 : 0;

        game.Core.RestartGame();
        game.Core.RestartGame();
        game.Until(() => game.Core.InitializationState.CurrentState < EInitializationState.LoadMainMenu);
        game.UntilMainMenu();

        Assert.Equal(1, starts);
        Assert.False(game.Core.RestartedGame);
        Assert.True(before.GetClient().IsDisposed);
        Assert.False(game.Core.Orvix.GetClient().IsDisposed);
    }

    [Fact]
    public void A_menu_that_arrives_during_a_restart_begins_nothing_for_who_has_left()
    {
        using var game = TestGame.Start();
        game.Run(1);
        var before = game.Core.User;
        User? greeted = null;
        game.Core.OnMainMenuSceneInitializedEvent += () => greeted ??= game.Core.User;
        _ = SceneLoadManager.Instance.LoadScene(ESceneName.MainMenu, activateFade: true);

        game.Core.RestartGame();

        game.Until(() => greeted != null, 120);
        Assert.NotSame(before, greeted);
    }

    /// <summary>Neither what went wrong nor what there is to celebrate belongs into the new start.</summary>
    [Theory]
    [InlineData("unlock-character", "RosterScreen/Card_nova_quill/buttonUnlockWrestlernova_quill")]
    [InlineData(
        "character-rank-up",
        "RosterScreen/Card_rook_bastion",
        "CharacterInfoScreen/Rank/Open",
        "CharacterRankUpScreen/Upgrade",
        "CharacterRankProgressionModal/Confirm"
    )]
    public void An_answer_that_comes_during_a_restart_doesnt_hold_it_up(string script, params string[] taps)
    {
        using var game = TestGame.Start("Trainer_QA");
        var answer = LateAnswer.Arrange(game, "/ssc/invoke/" + script);
        game.Open(EScreenNames.RosterScreen);
        foreach (string tap in taps)
        {
            game.Tap(tap);
            game.Until(() => !game.Pages.IsBusy);
            game.Run(1);
        }
        game.Until(() => answer.IsHeld);

        game.Core.RestartGame();
        game.Until(() => SceneLoadManager.Instance.Front?.Data.SceneKey == ESceneName.InitScene);
        answer.Release();

        game.UntilMainMenu();
    }

    [Fact]
    public void Maintenance_ends_a_start_under_way_with_its_questions()
    {
        using var game = TestGame.Begin();
        game.Until(() => game.Shows("DatebirthModal"), 120);

        game.Do(backend => backend.BeginMaintenanceAsync([]));
        game.Until(() => game.Shows("MaintenanceModeScreen"));
        Assert.False(game.Shows("DatebirthModal"));
        Assert.Equal("TRY AGAIN", game.Text("MaintenanceModeScreen/Confirm"));

        game.Backend.EndMaintenance();
        game.Run(0.5);
        game.Tap("MaintenanceModeScreen/Confirm");
        game.Until(() => game.Shows("DatebirthModal"));
    }

    [Fact]
    public void Kicked_player_is_told_and_the_game_ends()
    {
        using var game = TestGame.Start();
        game.Open(EScreenNames.InboxScreen);

        game.Do(backend => backend.EndSessionsAsync(game.Core.User.Account!.Id!, BackendError.SessionKicked));
        game.Until(() => game.Shows("KickedScreen"));
        game.Run(0.5);
        game.Back();
        game.Run(0.5);
        Assert.Equal(EScreenNames.InboxScreen, game.Page); // no page moves below the message
        game.Tap("KickedScreen/Confirm");

        Assert.True(game.HasQuit);
    }

    /// <summary>Whoever has to log in anew hears from the answer that there is no queue any more.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Waiting_players_see_their_place_until_it_is_their_turn(bool logsInAnew)
    {
        using var game = TestGame.Begin(game => game.Backend.Sessions.HasQueue = true);
        game.Until(() => game.Core.InitializationState.CurrentState == EInitializationState.Queue);
        game.Until(() => game.Core.Orvix.IsConnectedRealTime);

        game.Do(backend => backend.MoveQueueAsync(5));
        game.Until(() => game.Text("Status") == "You are number 5 in the queue");
        if (logsInAnew)
        {
            game.Backend.Sessions.HasQueue = false;
            var client = game.Core.Orvix.GetClient();
            game.Do(backend => backend.EndSessionsAsync(client.MyAccount!.Id!, BackendError.SessionExpired));
            game.Do(async () => await client.Accounts.Load());
        }
        else
            game.Do(backend => backend.MoveQueueAsync(0));

        game.Until(() => game.Shows("DatebirthModal"));
    }

    [Fact]
    public void Another_account_takes_the_place_of_the_first()
    {
        using var game = TestGame.Start();
        string first = game.Core.User.PublicId;
        Assert.Equal(game.Core.DeviceInfo.OwnId, game.CrashReport["vexo.device.id"]);

        game.Core.AccountManager.SetKey(Convert.ToBase64String("the key of another account"u8));
        _ = game.Core.ChangeAccount();
        game.EnterBirthDate("1", "1", "1980");
        game.AcceptTerms();
        game.UntilMainMenu();

        Assert.NotEqual(first, game.Core.User.PublicId);
        Assert.Equal(game.Core.User.PublicId, game.CrashReport["vexo.user.id"]);
        Assert.DoesNotContain("vexo.device.id", game.CrashReport.Keys);
        Assert.DoesNotContain(game.CrashReport.Values, value => value.Contains("the key"));
    }
}
