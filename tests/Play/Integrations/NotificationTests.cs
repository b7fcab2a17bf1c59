using VexoGame.Base;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Integrations.Consent;
using VexoGame.Integrations.Notifications;
using VexoGame.Integrations.Platform;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Integrations;

public sealed class NotificationTests
{
    [Theory]
    [InlineData("allowed", null, 1)]
    [InlineData("allowed", null, 1, true)]
    [InlineData("refused", null, 0)]
    [InlineData("allowed", false, 0)]
    [InlineData("", true, 1)]
    public void Whoever_leaves_the_game_open_is_reminded_until_they_come_back(
        string answer,
        bool? mayRemind,
        int times,
        bool hasLeftBeforeTheStart = false
    )
    {
        var folder = Directory.CreateTempSubdirectory("ruckus-");
        Preferences.Current = new(folder.FullName);
        Preferences.Current.Set("reminders", answer);
        var told = new List<string>();
        using (var stage = new Stage())
        {
            var sheet = ((SampleHost)(UIHost.Current = new SampleHost())).GameData.NotificationGameData;
            var reminders = new MobileNotificationsManager(sheet, () => mayRemind, told.Add);
            if (hasLeftBeforeTheStart)
                stage.TellFocus(false);
            stage.Root.Add(reminders);
            const float hour = 3600;

            if (!hasLeftBeforeTheStart)
                reminders.OnApplicationFocus(false);
            stage.Step(2 * hour - 1);
            Assert.Empty(told);
            stage.Step(2);
            Assert.Equal(times, told.Count);

            reminders.OnApplicationFocus(true);
            stage.Step(100 * hour);
            Assert.Equal(times, told.Count);
        }
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_reminder_calls_from_a_minimised_window_and_can_still_be_read_by_whoever_comes()
    {
        using var game = TestGame.Start();
        Preferences.Current.Set("reminders", "allowed");
        game.TellFocus(false);

        game.Core.Stage!.TellRest(7201);
        game.Run(60);

        Assert.True(game.Shows("NotificationBanner"));
        game.TellFocus(true);
        game.Run(4);
        Assert.True(game.Shows("NotificationBanner"));
        game.Run(3);
        Assert.False(game.Shows("NotificationBanner"));
    }

    [Fact]
    public void Whoever_leaves_before_the_question_about_reminders_is_asked_the_next_time()
    {
        using var game = TestGame.Start();
        game.TellFocus(true);
        game.StartAgain();
        game.UntilMainMenu();

        game.TellFocus(true);
        game.Until(() => game.Page == EScreenNames.ModalGeneralInfo && !game.Pages.IsBusy);
        game.Back();

        game.Until(() => Preferences.Current.Get("reminders", "") == "refused");
    }

    [Fact]
    public void The_backend_learns_where_messages_reach_the_player()
    {
        using var requests = new OutsideWorld();
        using var game = TestGame.Start();
        var service = new Messenger();
        var push = new PushNotifications(game.Core.Orvix, game.Core.OneTrustManager, service);

        service.Tell("token");
        game.Until(() => requests.Paths.Count(path => path.EndsWith("register-notification-token")) == 1);

        push.Clean();
        Assert.False(service.IsHeard);
    }

    /// <summary>The service is started once, and the player's last word counts when it is ready.</summary>
    [Theory]
    [InlineData(false, "inactive")]
    [InlineData(true, "inactive", "active")]
    public void Players_may_change_their_mind_while_messages_are_being_set_up(bool isHeard, params string[] answers)
    {
        using var game = TestGame.Start();
        var ready = new TaskCompletionSource<bool>();
        var (player, service) = (new Player(), new Messenger { Ready = ready.Task });
        var consent = new OneTrustManager(player);
        game.Do(() => consent.Setup(new(Json.DecodeMap("""{"oneTrustConfig": {"enable": true}}""")), "en", "US"));
        _ = new PushNotifications(game.Core.Orvix, consent, service);

        player.Answer("active");
        foreach (string answer in answers)
            player.Answer(answer);
        ready.SetResult(true);

        game.Until(() => service.HasStopped || service.IsHeard);
        Assert.Equal((1, isHeard), (service.Starts, service.IsHeard));
    }

    [Fact]
    public void A_message_that_cannot_be_read_does_not_keep_the_next_one_away()
    {
        using var game = TestGame.Start();
        int heard = 0;
        game.Core.Orvix.ProfileNotified += _ => heard++;

        Send("profile_level_up", new { newLevel = "many" });
        Send("levelup", new { newLevel = 2 });
        Send("PROFILE_LEVEL_UP", new { newLevel = 2 });

        game.Until(() => heard > 0);
        Assert.Equal(1, heard);

        void Send(string template, object data) =>
            game.Do(backend =>
                backend.Realtime.NotifyAsync(
                    game.Core.User.Account!.Id!,
                    new
                    {
                        cmd = "profile-notification",
                        header = "",
                        payload = new { template, frm = new { id = "server", type = "server-api-key" } },
                        data,
                    }
                )
            );
    }

    [Fact]
    public void Each_fault_leaves_one_report_and_the_newest_five_stay()
    {
        Logger.Setup();
        for (int error = 0; error <= 30; error++)
            Logger.LogError($"Trouble {error}.");
        Logger.Clean();
        var folder = Directory.CreateTempSubdirectory("ruckus-");
        var reports = new CrashFiles(folder.FullName);
        reports.SetAttribute("vexo.client.version", "1.2.3");
        Exception[] faults =
        [
            new IOException("first"),
            new FormatException(),
            new TimeoutException(),
            new OverflowException(),
            new InvalidCastException(),
            new KeyNotFoundException("last"),
        ];

        foreach (var fault in faults.Concat(faults))
            reports.Report(fault);

        string[] written =
        [
            .. folder.GetFiles().OrderBy(file => file.Name).Select(file => File.ReadAllText(file.FullName)),
        ];
        Assert.Equal(5, written.Length);
        Assert.Contains("vexo.client.version: 1.2.3", written[^1]);
        Assert.Contains("last", written[^1]);
        Assert.DoesNotContain("Trouble 0.", written[^1]);
        Assert.Contains("Trouble 1.", written[^1]);
        Assert.Contains("Trouble 30.", written[^1]);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void The_log_goes_on_in_a_new_file_when_one_is_long_and_in_a_new_folder_when_its_own_was_moved()
    {
        var folder = Directory.CreateTempSubdirectory("ruckus-");
        for (int day = 10; day < 30; day++)
            File.WriteAllText(Path.Combine(folder.FullName, $"2020-01-{day} 08-00-00-000 1.txt"), "");
        var log = new LogFiles(folder.FullName);

        Write("first");
        Write(new string('-', 2_000_000));
        Write("last");

        string[] written = [.. folder.GetFiles().Select(file => file.FullName).Order()];
        Assert.Equal(20, written.Length);
        Assert.Equal("2020-01-12 08-00-00-000 1.txt", Path.GetFileName(written[0]));
        Assert.StartsWith("[1.500][Debug] first", File.ReadAllText(written[^2]));
        Assert.Equal("[1.500][Debug] last" + Environment.NewLine, File.ReadAllText(written[^1]));

        folder.Delete(recursive: true);
        Write("after the move");
        Assert.Single(folder.GetFiles());
        folder.Delete(recursive: true);

        void Write(string message) =>
            log.Write(new(0, 1500, Logger.LogLevel.Debug, null, null, message, null, null, null, null));
    }

    sealed class Messenger : IPushService
    {
        public event Action<string>? TokenReceived;
        public event Action<PushMessage>? MessageReceived;

        public Task<bool> Ready { get; init; } = Task.FromResult(true);

        public int Starts { get; private set; }

        public bool HasStopped { get; private set; }

        public bool IsHeard => TokenReceived != null || MessageReceived != null;

        public void Tell(string token) => TokenReceived?.Invoke(token);

        public Task<bool> StartAsync()
        {
            Starts++;
            return Ready;
        }

        public void Stop() => HasStopped = true;
    }

    sealed class Player : IConsentPlatform
    {
        public event Action? Updated;

        public IReadOnlyList<JsonMap>? Profile { get; private set; }

        public void Answer(string status)
        {
            Profile = [OneTrustSdkConsents.Group(OneTrustSdkConsents.PerformancecGroupIdStr, status)];
            Updated?.Invoke();
        }

        public Task StartAsync(IReadOnlyDictionary<string, string> parameters) => Task.CompletedTask;

        public Task ShowAsync(ConsentView view, CancellationToken withdrawn = default) => Task.CompletedTask;
    }
}
