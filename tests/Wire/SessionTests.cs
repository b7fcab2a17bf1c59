using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using VexoGame.LocalBackend;
using VexoGame.LocalBackend.Http;
using Client = PellamGames.Orvix.Client;

namespace VexoGame.Tests.Wire;

/// <summary>The client against the real backend, over real sockets.</summary>
public sealed class SessionTests : IAsyncLifetime
{
    readonly GameThread _game = new();
    TestBackend _host = null!;
    Client _client = null!;

    public async ValueTask InitializeAsync()
    {
        _host = await TestBackend.StartAsync();
        await _game.Run(() =>
        {
            _client = Build(Server.ApiKey);
            _game.EveryFrame = () => _client.Update();
            return Task.CompletedTask;
        });
    }

    public async ValueTask DisposeAsync()
    {
        await _game.Run(() =>
        {
            _game.EveryFrame = null;
            _client.Dispose();
            return Task.CompletedTask;
        });
        _game.Dispose();
        await _host.DisposeAsync();
    }

    Backend Server => _host.Backend;

    [Fact]
    public Task First_request_signs_in_once_for_all_that_ask_together() =>
        _game.Run(async () =>
        {
            var profiles = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => _client.Profiles.Load()));

            Assert.True(_game.IsCurrent);
            Assert.Single(Server.Sessions.All);
            Assert.All(profiles, profile => Assert.Equal(_client.MyAccount!.Id, profile!.AccountId));
            Assert.Equal(_client.MyAccount!.Id, _client.MyProfile!.AccountId);
            await GameThread.Until(() => _client.Realtime.IsConnected);
        });

    [Fact]
    public Task Expired_session_is_renewed_behind_the_request() =>
        _game.Run(async () =>
        {
            await _client.Startup();
            await GameThread.Until(() => _client.Realtime.IsConnected);
            string? before = _client.AccessToken;
            await Server.EndSessionsAsync(_client.MyAccount!.Id!, BackendError.SessionExpired);

            var accounts = await Task.WhenAll(_client.Accounts.Load(), _client.Accounts.Load());

            Assert.All(accounts, account => Assert.Equal(_client.MyAccount.Id, account!.Id));
            Assert.NotEqual(before, _client.AccessToken);
            Assert.Equal(2, Server.Sessions.All.Count());
            await GameThread.Until(() => _client.Realtime.IsConnected);
        });

    [Fact]
    public Task Player_chosen_while_the_connection_opens_hears_their_own_news() =>
        _game.Run(async () =>
        {
            string? heard = null;
            _client.Notifications.NotificationReceived += (_, news) => heard = news.Cmd;
            await _client.Startup();
            _client.UseDefaultAuthentication(new OrvixUUIDAuth("dev-2"));
            await _client.Startup();

            await Server.Realtime.NotifyAsync(_client.MyAccount!.Id!, new { cmd = "for-2" });

            await GameThread.Until(() => heard == "for-2");
        });

    [Fact]
    public Task Client_is_told_only_what_it_asks_for() =>
        _game.Run(async () =>
        {
            _client.DataToLoad = StartupData.Account;
            await _client.Startup();
            Assert.NotNull(_client.MyAccount);
            Assert.Null(_client.MyProfile);
            Assert.Null(_client.CurrentConfiguration);
        });

    [Fact]
    public Task Shutting_down_signs_out_however_often_one_asks() =>
        _game.Run(async () =>
        {
            await _client.Startup();
            await _client.Shutdown();
            await _client.Shutdown();
            Assert.Equal(BackendError.SessionExpired, Server.Sessions.All.Single().End);
        });

    [Fact]
    public Task Change_is_made_only_while_its_condition_holds() =>
        _game.Run(async () =>
        {
            var is5 = QueryCondition.Equals("data.coins", 5);
            var isRich = QueryCondition.GreaterThan("data.coins", 5.5);
            Condition[] met =
            [
                is5,
                QueryCondition.LessThanEquals("data.coins", 5.0),
                QueryCondition.InList("data.coins", new[] { 4, 5 }),
                QueryCondition.Equals("data.bag", new[] { "rope" }),
                QueryCondition.FieldExists("data.coins.none", false),
                new LogicalCondition(LogicOperator.Or, isRich, is5),
                new LogicalCondition(LogicOperator.Nor, isRich),
            ];
            Condition[] unmet =
            [
                isRich,
                QueryCondition.NotEqual("data.coins", 5),
                QueryCondition.LessThan("data.bag", 5),
                QueryCondition.NotInList("data.coins", new[] { 5 }),
                new LogicalCondition(LogicOperator.And, is5, isRich),
            ];
            var start = new ModelUpdate();
            start.Set("data", new { coins = 5, bag = new[] { "rope" } });
            await _client.Profiles.UpdateProfile(start);

            foreach (var condition in met)
                await Count(condition);
            foreach (var condition in unmet)
                Assert.Equal(409, (await Assert.ThrowsAsync<RequestException>(() => Count(condition))).StatusCode);

            Assert.Equal((long)met.Length, (await _client.Profiles.Load())!.Data!["changes"]);

            Task Count(Condition condition)
            {
                var update = new ModelUpdate { Condition = condition };
                update.Inc("data.changes", 1);
                return _client.Profiles.UpdateProfile(update);
            }
        });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public Task Kicked_player_hears_of_it_and_is_not_signed_in_again_unasked(bool playsElsewhere) =>
        _game.Run(async () =>
        {
            bool told = false;
            _client.Kicked += () => told = _game.IsCurrent;
            await _client.Startup();
            await GameThread.Until(() => _client.Realtime.IsConnected);

            using var elsewhere = Build(Server.ApiKey);
            if (playsElsewhere)
                await elsewhere.Startup();
            else
                await Server.EndSessionsAsync(_client.MyAccount!.Id!, BackendError.SessionKicked);
            await GameThread.Until(() => told);
            var refusal = await Assert.ThrowsAsync<RequestException>(() => _client.Profiles.Load());

            Assert.Equal((int)OrvixError.SessionKicked, refusal.Errors!.OrvixError);
            // A backend that has started anew has forgotten why
            await Server.EndSessionsAsync(_client.MyAccount!.Id!, BackendError.SessionExpired);
            await Assert.ThrowsAsync<RequestException>(() => _client.Profiles.Load());
            Assert.Equal(playsElsewhere ? 2 : 1, Server.Sessions.All.Count());
            await _client.Startup();
            Assert.NotNull(await _client.Profiles.Load());
        });

    [Fact]
    public Task Of_two_clients_that_come_at_once_one_stays() =>
        _game.Run(async () =>
        {
            int kicked = 0;
            using var other = Build(Server.ApiKey);
            other.Kicked += () => kicked++;
            _client.Kicked += () => kicked++;

            await Task.WhenAll(_client.Startup(), other.Startup());

            await GameThread.Until(() => kicked == 1);
            Assert.Single(Server.Sessions.All, session => session.End == null);
        });

    [Fact]
    public Task Failed_sign_in_can_be_tried_again() =>
        _game.Run(async () =>
        {
            await Server.BeginMaintenanceAsync([]);
            var refusal = await Assert.ThrowsAsync<RequestException>(() => _client.Startup());
            Assert.Equal((int)OrvixError.MaintenanceMode, refusal.Errors!.OrvixError);
            Assert.Equal(ContextState.FailedForMaintenance, _client.Status);

            _client.Config.ApiKey = new string('0', 32);
            _client.UseDefaultAuthentication(AuthType.UUID);
            await Assert.ThrowsAsync<RequestException>(() => _client.Startup());

            Server.EndMaintenance();
            _client.Config.ApiKey = Server.ApiKey;
            await _client.Startup();
            Assert.True(_client.IsAuthenticated);
        });

    [Fact]
    public Task Lost_connection_comes_back_and_brings_what_was_missed_to_the_main_thread() =>
        _game.Run(async () =>
        {
            ProfileNotification? heard = null;
            _client.Profiles.Notified += (_, _) => throw new InvalidOperationException("A broken handler");
            _client.Notifications.RegisterNotification("profile-notification", (_, notification) =>
                heard = _game.IsCurrent ? new ProfileNotification(notification) : null
            );
            await _client.Startup();
            string account = _client.MyAccount!.Id!;
            await GameThread.Until(() => _client.Realtime.IsConnected);

            Server.Realtime.Drop(account);
            await Server.Realtime.NotifyAsync(
                account,
                new
                {
                    cmd = "profile-notification",
                    header = "Up!",
                    payload = new { template = "profile_level_up" },
                }
            );

            await GameThread.Until(() => heard != null);
            Assert.Equal(("Up!", "profile_level_up"), (heard!.Text, heard.Template));
        });

    [Fact]
    public Task Queue_ends_when_theServer_says_so() =>
        _game.Run(async () =>
        {
            Server.Sessions.HasQueue = true;
            await _client.Startup();
            Assert.True(_client.InQueue);
            await GameThread.Until(() => _client.Realtime.IsConnected);

            await Server.MoveQueueAsync(5);
            await GameThread.Until(() => _client.QueuePosition == 5);
            await Server.MoveQueueAsync(0);
            await GameThread.Until(() => !_client.InQueue);
        });

    Client Build(string apiKey) =>
        Client
            .Builder()
            .UseInterfaces(new ContextInterfaces(new DotNetClockManager()))
            .UseConfig(
                new ClientConfig
                {
                    BaseUrl = Server.Address,
                    ApiKey = apiKey,
                    DefaultAuthType = AuthType.UUID,
                    Authentications = new() { [AuthType.UUID] = new OrvixUUIDAuth("dev-1") },
                    RealtimeConfig = new RealtimeConfig(),
                }
            )
            .UseHttpClientTransport()
            .UseCurrentSyncronizationContextRunner()
            .Build();
}
