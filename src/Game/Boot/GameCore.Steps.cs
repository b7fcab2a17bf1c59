using System.Diagnostics;
using System.Globalization;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.AssetManagement;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Platform;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.Boot.EInitializationState;

namespace VexoGame.Boot;

/// <summary>
/// The steps of the start, in their order, up to the game data; the player's follow in the file beside this one. Each leaves
/// behind what the next ones need.
/// </summary>
public sealed partial class GameCore
{
    static readonly HttpClient _http = new();

    readonly Stopwatch _timeToLoad = new();
    readonly Stopwatch _timeToLoadBundles = new();
    readonly Stopwatch _timeToResponseRemoteConfig = new();

    async Task InitVersion()
    {
        InitializationState.ChangeState(EInitializationState.InitVersion);
        Version = await VersionBuilder.LoadVersion();
        Logger.Log($"[GameCore] Initialized game version: {Version}");
    }

    Task InitBuildInfo()
    {
        InitializationState.ChangeState(EInitializationState.InitBuildInfo);
        BuildInfo.Initialize();
        return Task.CompletedTask;
    }

    Task InitCrashReports()
    {
        if (_platform.CrashReporter is not { } reporter)
        {
            Logger.Log("[GameCore] Crash reporting is skipped: this build names no place to report to");
            return Task.CompletedTask;
        }
        InitializationState.ChangeState(InitCrashReport);
        reporter.Start();
        return Task.CompletedTask;
    }

    Task InitDeviceInfo()
    {
        InitializationState.ChangeState(InitDevice);
        DeviceInfo = new(AccountManager.HasKey ? AccountManager.GetKey() : "", _platform.DeviceIdentity.UniqueId);
        Logger.Log($"[GameCore] Initialized device info: {DeviceInfo}");
        return Task.CompletedTask;
    }

    async Task InitNuvraServices()
    {
        _timeToResponseRemoteConfig.Restart();
        InitializationState.ChangeState(EInitializationState.InitNuvraServices);
        Logger.Log("[GameCore] The online services are starting");
        await _platform.OnlineServices.InitializeAsync();
        if (!_platform.OnlineServices.IsSignedIn)
            await _platform.OnlineServices.SignInAnonymouslyAsync();
        Logger.Log("[GameCore] Initializing Remote Config");
    }

    async Task InitRemoteConfig()
    {
        InitializationState.ChangeState(EInitializationState.InitRemoteConfig);
        var loader = new RemoteConfigLoader(_platform.OnlineServices, HandleRemoteConfigError);
        var app = new AppAttributes(Version.Env, Version.ConfigTag, DeviceInfo.OS, null, Version.VersionSuffix);
        InitializationState.ChangeState(LoadRemoteConfig);
        await loader.InitializeAndLoadRemoteConfig(new(DeviceInfo.OwnId), app);
        _timeToResponseRemoteConfig.Stop();
        InitializationState.ChangeState(InitConfig);
        Config = new(loader.Config ?? throw new PlayerWasToldException(), _platform.Region);
        TaskTools.CheckAndCatchExceptions(
            OneTrustManager.Setup(Config.OneTrustConfig, PlayerPrefsUtils.GetLanguage(), Config.Region)
        );
        AdsManager = new(Config.AdsConfig, OneTrustManager, _platform.Ads, DescribeAudience);
        var analytics = new AnalyticsService(new(), Config.AnalyticsConfig, OneTrustManager, DescribeDevice);
        if (!IsDebugging || analytics.Recipient == "") // nobody else wants to count what testers do
            AnalyticsManager.Service = analytics;
    }

    AdAudience DescribeAudience() =>
        new(
            DeviceInfo.OwnId,
            User.Level,
            User.ProfileServerData.AgeAndConsentServerData.GetUserAge(Clock.UtcNow),
            User.ProfileServerData.LTV > 0,
            User.Account?.CreatedAt ?? default,
            Version.GetVersion()
        );

    JsonMap? DescribeDevice() =>
        User == null
            ? null
            : DeviceData.Describe(
                User,
                Orvix,
                DeviceInfo,
                Version,
                Config.AnalyticsConfig.EventStage,
                Config.Region,
                Session.Reminders?.NotificationsEnabled == true
            );

    async Task InitOrvix()
    {
        InitializationState.ChangeState(EInitializationState.InitOrvix);
        Logger.Log("[GameCore] Initializing Orvix");
        Orvix = new OrvixSDK(Config.OrvixConfig, DeviceInfo);
        Orvix.SessionKicked += HandleUserKicked;
        Orvix.MaintenanceBegan += HandleMaintenance;
        Orvix.QueueEntered += OnQueueEntered;
        Orvix.QueueUpdated += OnQueueUpdated;
        Orvix.WalletServices.Told += AnalyticsManager.SendWalletConnectionAnalytic;
        Orvix.WalletServices.Told += (result, _, _) =>
        {
            if (result == "UnlinkWallet") // whoever was to fight may have left with the wallet
                ReferenceHolder.Instance.MatchControllerInstance.Clean();
        };
        Orvix.InboxServices.Told += AnalyticsManager.SendInboxMessageAnalytic;
        await ConnectToOrvixAsync();
    }

    async Task ConnectToOrvixAsync()
    {
        Logger.Log("[GameCore] Executing account creation/login");
        Orvix.Initialize();
        if (!await Orvix.Connect())
            throw RestartedGame
                ? new InvalidOperationException("The account is in use.")
                : new PlayerWasToldException();
    }

    void OnQueueEntered() => InitializationState.ChangeState(Queue);

    void OnQueueUpdated(int position) => InitializationState.ChangeState(QueuePosition);

    async Task InitAssets()
    {
        _timeToLoadBundles.Restart();
        InitializationState.ChangeState(LoadAssets);
        var loading = Stage!.Root.Find<LoadingUI>();
        try
        {
            await AssetManager.Instance.InitAssetsAsync(
                () => loading?.OnStartRemoteDownloading(),
                (progress, done, all, speed) => loading?.OnUpdateRemoteDownloadProgress(progress, done, all, speed),
                ShowAddressableDownloadModalAsync
            );
            loading?.SetCompletedRemoteDownloading();
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            HandleAddressableError(fault);
            throw new PlayerWasToldException();
        }
        _timeToLoadBundles.Stop();
    }

    async Task LoadMinimalGameData()
    {
        InitializationState.ChangeState(EInitializationState.LoadMinimalGameData);
        Clock = new Clock(Orvix.GetServerTime, () => Session.Alive()?.User.ProfileServerData.TimeWarpMS ?? 0);
        var language = new PlayerLanguage(Config);
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo(language.Id); // numbers as the texts
        var file = Orvix.GameDataStorageItem;
        // Large enough to make the loading screen stutter
        GameData = await Task.Run(async () =>
        {
            var document =
                file?.DownloadUrl == null
                    ? ContentCompiler.Compile(ContentFolder.Path, DateTime.UtcNow).Document
                    : await DownloadGameData(file.DownloadUrl);
            return new GameData(document, Clock, language);
        });
    }

    static async Task<JsonMap> DownloadGameData(string url)
    {
        Logger.Log("[GameData] Downloading gamedata.");
        var watch = Stopwatch.StartNew();
        byte[] file;
        try
        {
            file = await _http.GetByteArrayAsync(url);
        }
        catch (HttpRequestException e)
        {
            Logger.LogError(
                $"[GameData] Error downloading gamedata from server: {e.Message}. "
                    + $"Failed in {watch.ElapsedMilliseconds} ms"
            );
            throw;
        }
        Logger.Log($"[GameData] Successfully downloaded gamedata in {watch.ElapsedMilliseconds} ms");
        var document = Json.DecodeMap(file);
        Logger.Log("[GameData] Successfully converted the gamedata");
        return document;
    }

    async Task LoadExtraGameData()
    {
        InitializationState.ChangeState(EInitializationState.LoadExtraGameData);
        await Task.Run(GameData.BuildExtraGameData);
    }
}
