using System.Diagnostics;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Core.PersistentData;
using VexoGame.Player.Progress;
using Client = PellamGames.Orvix.Client;

namespace VexoGame.Services;

/// <summary>
/// The game's one door to the backend: it signs the player in, and every game action leaves through it.
/// What the backend tells unasked it passes on as events, on the main thread.
/// </summary>
public sealed partial class OrvixSDK(OrvixConfig config, DeviceInfo deviceInfo)
{
    const string kServerTimeOptionMessage = "GetServerTime";

    Client? _client;
    LoginQueueHandler? _loginQueueHandler;
    Stopwatch _stopwatch = new();

    /// <summary>The player was signed out, since the account came in elsewhere.</summary>
    public event Action? SessionKicked;

    /// <summary>The backend is closed; the record says for how long.</summary>
    public event Action<MaintenanceInstance>? MaintenanceBegan;

    /// <summary>The game is full, and the player waits.</summary>
    public event Action? QueueEntered;

    /// <summary>The player's new place in the queue to the game.</summary>
    public event Action<int>? QueueUpdated;

    /// <summary>The player has reached a level or done a mission.</summary>
    public event Action<BaseNotificationsData>? ProfileNotified;

    public DeviceInfo DeviceInfo => deviceInfo;
    public bool IsConnectedRealTime => _client is { Realtime.IsConnected: true };
    public bool IsAuthenticated => _client is { IsAuthenticated: true };
    public string? Environment => GetClient().Config.EnvironmentId;
    public string Version => Context.GetSdkVersion();
    public Session? Session { get; private set; }

    /// <summary>Where the game-data document is, or null when the backend has none.</summary>
    public FileStorageItem? GameDataStorageItem { get; private set; }

    /// <summary>Which version of the game data is played.</summary>
    public string GameDataVersion => GameDataStorageItem?.Data?.GetValueOrDefault("version") as string ?? "N/A";

    /// <summary>How long the last request took, in milliseconds.</summary>
    public int Ping { get; private set; }
    public int QueuePosition { get; private set; }

    public Client GetClient() =>
        _client ?? throw new InvalidOperationException("The connection to the backend is not initialised.");

    /// <summary>Builds a client for this device. Must be called on the main thread.</summary>
    public void Initialize()
    {
        Logger.Log($"[Orvix] Initializing OrvixSDK v.{Version}");
        var clientConfig = new ClientConfig
        {
            BaseUrl = config.URL,
            ApiKey = config.API,
            EnvironmentId = config.EnvName,
            DefaultAuthType = AuthType.UUID,
            DeviceFingerprint = deviceInfo.Fingerprint,
            RealtimeConfig = new RealtimeConfig(),
            Authentications = new() { [AuthType.UUID] = new OrvixVexoUUIDAuth(config, deviceInfo.Id) },
            FileStorageConfig = GetFileStorageConfiguration(),
            NotificationsConfig = new NotificationsConfiguration(),
        };
        _client = Client
            .Builder()
            .UseInterfaces(new ContextInterfaces(new DotNetClockManager()))
            .UseConfig(clientConfig)
            .UseLogger(new NuvraLogger())
            .UseHttpClientTransport()
            .UseCurrentSyncronizationContextRunner()
            .Build();
        _client.Kicked += OnKicked;
        _client.MaintenanceActive += OnMaintenance;
        _loginQueueHandler = new LoginQueueHandler(_client);
        _loginQueueHandler.QueueUpdated += OnQueueUpdate;
        _client.Profiles.Notified += OnProfileNotified;
    }

    /// <summary>
    /// Signs in and finds the game data. False when the player was kicked or the backend is closed, which their events
    /// tell; whatever else goes wrong is thrown.
    /// </summary>
    public async Task<bool> Connect()
    {
        var client = GetClient();
        _stopwatch = new Stopwatch();
        try
        {
            await HealthService.DoHealthCheck();
            GameDataStorageItem = await LoadGameData(
                SelectGameDataFile(config.GameDataSlug, HealthService.GameDataVersion)
            );
            Logger.Log("[Orvix] Connecting to server using async/await ...");
            _stopwatch.Start();
            await client.Startup();
            _ = UpdateSession(client);
            if (client.InQueue)
            {
                Logger.Log("[Orvix] User is in queue!");
                QueueEntered?.Invoke();
                await _loginQueueHandler!.Wait();
            }
        }
        catch (RequestException e)
        {
            Logger.LogError($"[Orvix] Start: {e.Message}. Client status: {client.Status}");
            if (!await IsTold(e))
                throw;
            return false;
        }
        Logger.Log($"[Orvix] Connection Completed in {_stopwatch.ElapsedMilliseconds} ms");
        Logger.Log(
            $"[Orvix] Account Id: {client.MyAccount?.PublicId} Thread:{System.Environment.CurrentManagedThreadId}"
        );
        Ping = (int)_stopwatch.ElapsedMilliseconds;
        Logger.Log($"[Orvix] Server Time: {await GetServerTime()}");
        return true;
    }

    public void Disconnect()
    {
        if (_client == null)
            return;
        _client.Kicked -= OnKicked;
        _client.MaintenanceActive -= OnMaintenance;
        _loginQueueHandler!.QueueUpdated -= OnQueueUpdate;
        _loginQueueHandler.Clean();
        _client.Profiles.Notified -= OnProfileNotified;
        _client.Dispose();
    }

    /// <summary>Must be called once per frame, or a dead connection goes unnoticed.</summary>
    public void Update()
    {
        if (_client is { IsDisposed: false })
            _client.Update();
    }

    public Task<DateTime> GetServerTime() =>
        GetClient().HealthService.GetServerTime(new Options(kServerTimeOptionMessage));

    /// <summary>The settings may pin a document; otherwise it is the one that the backend plays by.</summary>
    public static string SelectGameDataFile(string? rcGameDataSlug, string? latestDeployedData) =>
        !string.IsNullOrEmpty(rcGameDataSlug) && !rcGameDataSlug.Equals("latest", StringComparison.OrdinalIgnoreCase)
            ? rcGameDataSlug
            : $"game-data-{(latestDeployedData ?? throw new FormatException("The backend names no game data.")).Trim()}";

    /// <summary>A document that is missing is no failure: the game has one to fall back on.</summary>
    public async Task<FileStorageItem?> LoadGameData(string gamedataSlug)
    {
        var stopwatch = Stopwatch.StartNew();
        FileStorageItem? item = null;
        try
        {
            item = await GetClient().FileStorage.LoadItem(gamedataSlug);
        }
        catch (RequestException e) when (e.StatusCode == 404) { }
        long took = stopwatch.ElapsedMilliseconds;
        if (item != null)
            Logger.Log($"[Orvix] Successfully loaded data info in {took} ms");
        else
            Logger.LogError($"[Orvix] Error downloading gamedata info with slug '{gamedataSlug}' in {took} ms");
        return item;
    }

    /// <summary>The game only asks where files are, so nothing is mirrored unless somebody enables it.</summary>
    static FileStorageConfiguration GetFileStorageConfiguration() =>
        new() { SyncHomeDirectory = Path.Combine(Preferences.Current.Folder, "FileStorage_Home") };

    async Task UpdateSession(Client client)
    {
        try
        {
            Session = await client.Accounts.GetSession(new SessionOptions("GetSession"));
            Logger.Log($"[Orvix:GetSession] The session began at {Session?.StartTime}.");
        }
        catch (Exception e)
        {
            Logger.LogException(e, "[Orvix:GetSession] The session could not be read.");
        }
    }

    /// <summary>Whether a screen of its own explains the failure.</summary>
    async Task<bool> IsTold(RequestException failure)
    {
        switch ((OrvixError?)failure.Errors?.OrvixError)
        {
            case OrvixError.SessionKicked:
                OnKicked();
                return true;
            case OrvixError.MaintenanceMode or OrvixError.SessionMaintenance:
                await TellOfMaintenance();
                return true;
            default:
                return false;
        }
    }

    void OnKicked() => SessionKicked?.Invoke();

    void OnMaintenance() => _ = TellOfMaintenance();

    void OnQueueUpdate(int position)
    {
        QueuePosition = position;
        QueueUpdated?.Invoke(QueuePosition);
    }

    /// <summary>Tells news of the player as if the backend had sent them.</summary>
    public void ForceProfileUpdateNotification(PlayerLevelUpNotificationData news) => ProfileNotified?.Invoke(news);

    void OnProfileNotified(object? sender, ProfileNotification notification)
    {
        if (User == null || notification.Data == null)
            return;
        try
        {
            BaseNotificationsData? news = notification.Template?.ToLowerInvariant() switch
            {
                "profile_level_up" => PlayerLevelUpNotificationData.Read(notification.Data, User.GameData),
                "mission_complete" => MissionCompleteNotificationData.Read(notification.Data, User.GameData),
                _ => throw new NotSupportedException("Unknown notification!"),
            };
            if (news != null)
                ProfileNotified?.Invoke(news);
        }
        catch (Exception fault)
        {
            Logger.LogException(fault, $"[GameNotificationsManager] {fault.Message} Type: {notification.Template}");
        }
    }

    async Task TellOfMaintenance()
    {
        MaintenanceInstance? maintenance = null;
        try
        {
            maintenance = await GetClient().Maintenances.LoadCurrentMaintenance(new Options("LoadMaintenanceInfo"));
        }
        catch (Exception e)
        {
            Logger.LogException(e, "[Orvix] The notice of the maintenance could not be read.");
        }
        MaintenanceBegan?.Invoke(maintenance ?? new MaintenanceInstance());
    }
}
