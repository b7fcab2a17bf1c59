using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Integrations.Ads;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Consent;
using VexoGame.Integrations.Platform;
using VexoGame.Integrations.Wallet;
using VexoGame.Player;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.Tutorial;
using VexoGame.UI;
using VexoGame.UI.Scenes;
using Version = VexoGame.Core.Version;

namespace VexoGame.Boot;

/// <summary>
/// The root of the running game. It starts the services one after the other, holds them for everybody, and puts them
/// away again. What a step of the start creates is there from that step on.
/// </summary>
public sealed partial class GameCore : MonoSingleton<GameCore>
{
    readonly PlatformServices _platform;
    readonly Node _systemScreens = new() { Name = "SystemScreens" };
    BootTexts _bootTexts = null!;

    public GameCore(PlatformServices platform)
    {
        _platform = platform;
        OneTrustManager = new(platform.Consent);
        ImxManager = new(platform.Wallet, ShowImxLoginError);
        InitializationState = new(GetTranslation, () => Orvix?.QueuePosition ?? 0);
        AccountManager = new(platform.Credentials, birth => DateTimeUtils.IsAdultPerRegionCode(birth, Config.Region));
    }

    public InitializationState InitializationState { get; }
    public DebugAttributes DebugAttributes { get; } = new();
    public RenderQualityController RenderQualityController { get; } = new();
    public AccountManager AccountManager { get; }
    public OneTrustManager OneTrustManager { get; }

    public Version Version { get; private set; } = null!;
    public DeviceInfo DeviceInfo { get; private set; } = null!;
    public CoreConfig Config { get; private set; } = null!;
    public NuvraAdsManager AdsManager { get; private set; } = null!;
    public ImxManager ImxManager { get; }
    public OrvixSDK Orvix { get; private set; } = null!;
    public Clock Clock { get; private set; } = null!;
    public GameData GameData { get; private set; } = null!;

    /// <summary>Of whoever signed in last. Pages that are on their way out still read it after its end.</summary>
    public PlayerSession Session { get; private set; } = null!;

    public User User => Session?.User!;
    public RateAppHandler RateAppHandler => Session?.RateApp!;

    /// <summary>None before the player is known.</summary>
    public TutorialCoreManager? TutorialCoreManager => Session.Alive()?.Tutorials;

    /// <summary>The settings let whoever plays open the debug menu.</summary>
    public bool IsDebugging => Config?.DebugConfig.DebugEnabled == true;

    /// <summary>The player has come as far as the main menu.</summary>
    public bool IsEverythingInitialized => Session.Alive() is { HasBegun: true };

    /// <summary>A text in the player's language. Before the game data is there, only the start's own texts are.</summary>
    public string GetTranslation(string id) =>
        InitializationState.CurrentState < EInitializationState.InitUser
            ? _bootTexts.Get(id)
            : GameData.LocalizationData.GetLocalization(id);

    protected override void OnSingletonAwake()
    {
        Add(
            _banner,
            _systemScreens,
            FrameRate(),
            new BetaWatermark(this),
            new BetaWatermarkCanvas(this),
            new LogConsole(this)
        );
        UIHost.Current = new GameHost(this);
        DebugAttributes.OnSettingDebugAttributes += OnSettingDebugAttributes;
        Stage!.FocusChanged += OnFocusChanged;
        Stage.PauseChanged += OnPauseChanged;
        Stage.Quitting += OnQuitting;
        if (_platform.CrashReporter is { } reporter)
            Stage.FaultSurvived += reporter.Report;
        TaskTools.CheckAndCatchExceptions(SceneLoadManager.Instance.LoadScene(ESceneName.InitScene));
        InitGame();
    }

    Node FrameRate() =>
        Kit.Text(() => $"{RenderQualityController.CurrentFps}", Theme.Hero with { Size = 70 })
            .Align(Side.Start, Side.Start)
            .Moved(50, 50)
            .ShownIf(() => RenderQualityController.ShowsFps)
            .With(label => label.Layer = UILayer.System);

    protected override void OnSingletonDestroy()
    {
        Stage!.FocusChanged -= OnFocusChanged;
        Stage.PauseChanged -= OnPauseChanged;
        Stage.Quitting -= OnQuitting;
        SignOut();
    }

    protected override void OnFrame(float seconds)
    {
        Orvix?.Update();
        RenderQualityController.Update(Stage!.RealSeconds);
        AnalyticsManager.Service?.Tick();
    }

    void OnFocusChanged(bool focused)
    {
        Logger.Log($"[GameCore] ApplicationFocus {focused}");
        Session.Alive()?.Reminders?.OnApplicationFocus(focused);
        if (Clock != null)
            TaskTools.CheckAndCatchExceptions(Clock.SynchronizeClockAsync(focused));
        if (!IsEverythingInitialized)
            return;
        AnalyticsManager.SendAppFocusAnalytic(focused ? "on" : "off");
        if (focused) // energy has filled up meanwhile
            TaskTools.CheckAndCatchExceptions(User.UserInventory.UpdateCurrencies());
    }

    void OnPauseChanged(bool paused) => AdsManager?.SetApplicationState(paused);

    void OnQuitting()
    {
        AnalyticsManager.SendSessionStatusEvent(false);
        AnalyticsManager.Service?.Finish();
    }
}
