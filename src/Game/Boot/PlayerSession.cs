using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Notifications;
using VexoGame.Integrations.Platform;
using VexoGame.Integrations.Support;
using VexoGame.Player;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.Tutorial;
using VexoGame.UI;

namespace VexoGame.Boot;

/// <summary>
/// All that lives from sign-in to sign-out: the player, what follows them about, and what they have seen and been asked.
/// It is destroyed as a whole, so that the next start finds nothing of it.
/// </summary>
public sealed class PlayerSession : Node
{
    readonly GameCore _game;
    readonly OrvixSDK _orvix;
    readonly Clock _clock;
    PlayerNews? _news;
    PushNotifications? _push;
    DateTime _startTime;

    internal PlayerSession(GameCore game)
    {
        (_game, _orvix, _clock) = (game, game.Orvix, game.Clock);
        User = new User(_orvix, game.GameData, game.DebugAttributes, Config.BucketsConfig.Version);
        User.UserSegments.Changed += AnalyticsManager.SendSegmentsAnalytic;
    }

    public User User { get; }

    /// <summary>The first questions are answered, and the services below are there.</summary>
    public bool HasBegun => _news != null;

    public TutorialCoreManager? Tutorials { get; private set; }
    public RateAppHandler? RateApp { get; private set; }
    public MobileNotificationsManager? Reminders { get; private set; }

    CoreConfig Config => _game.Config;
    GameData GameData => User.GameData;

    /// <summary>The one of its kind that pages keep for this player; it is made at its first use.</summary>
    public T Own<T>()
        where T : Node, new()
    {
        if (Find<T>() is { } own)
            return own;
        Add(own = new T());
        return own;
    }

    /// <summary>For what interrupts the player: once no fight is on and nothing else is open.</summary>
    public void AtQuietMoment(Func<Task> interruption) => _news!.AtQuietMoment(interruption);

    protected override void OnCreate()
    {
        ReferenceHolder.Instance.UIContextHolderInstance = new();
        _clock.OnHasDayEndedEvent = OnHasDayEndedEvent;
    }

    /// <summary>Starts what follows the player about, now that their age and their consent are known.</summary>
    internal void Begin(PlatformServices platform, NotificationBanner banner)
    {
        _startTime = _clock.UtcNow;
        Tutorials = CreateTutorials();
        RateApp = new RateAppHandler(Config.RateAppConfig, platform.ReviewService);
        if (User.IsAdult)
            _push = new PushNotifications(_orvix, _game.OneTrustManager, platform.Push);
        Add(
            new AlertBadgeManager(),
            _news = CreateNews(banner),
            Reminders = new(GameData.NotificationGameData, MayRemind, banner.EnqueueNotification)
        );
        AnalyticsManager.SendSessionStatusEvent(true);
        Stage.Run(HeartBeatAnalytics);
    }

    protected override void OnFrame(float seconds) => Tutorials?.Tick(Stage!.RealSeconds);

    /// <summary>Not at the end of the frame: by then the next player may be signing in.</summary>
    protected override void OnDisable()
    {
        _clock.OnHasDayEndedEvent = null;
        Tutorials?.Clean();
        RateApp?.Clean();
        _push?.Clean();
        User.Clean();
    }

    /// <summary>What comes and goes does so at midnight. Its dates are part of the game data, which only a start fetches.</summary>
    void OnHasDayEndedEvent()
    {
        TaskTools.CheckAndCatchExceptions(_orvix.ProfileServices.SetDailyReset(updateUserProfile: true));
        EventsUtils.MarkAsUnseen(EventType.FARMINGEVENT);
        if (HasBegun && GameData.HasClosed(_startTime, _clock.UtcNow))
            AtQuietMoment(BeginNewDay);
    }

    Task BeginNewDay()
    {
        _game.ShowNotificationBanner(_game.GetTranslation("NewDay"));
        _game.RestartGame();
        return Task.CompletedTask;
    }

    /// <summary>Children are asked only where the settings allow it, and nobody is asked twice.</summary>
    bool? MayRemind() =>
        !User.IsAdult && !Config.NotificationsConfig.EnableForChild ? false
        : _game.OneTrustManager is { IsOneTrustEnabled: true } consent
            ? consent.Consents is { FunctionalityConsent: true }
        : null;

    TutorialCoreManager CreateTutorials()
    {
        var ui = new TutorialUIManager();
        Add(ui);
        var pages = new TutorialPages(() => ui.IsAnswering);
        var tutorials = new TutorialCoreManager(
            GameData,
            new(new TutorialPlayer(User, _orvix), pages, new TutorialBattle(), ui)
        );
        tutorials.OnTutorialCompleted += BranchManager.SendCompleteTutorialEvent;
        tutorials.LoadProgress(User.TutorialProgress);
        return tutorials;
    }

    PlayerNews CreateNews(NotificationBanner banner)
    {
        var news = new PlayerNews(_orvix, banner);
        news.MissionTold += mission =>
            AnalyticsManager.SendMissionStepAnalytic("completed", mission.Mission.DailyMissionItemDetailDefinition);
        news.LevelTold += level =>
        {
            AnalyticsManager.SendPlayerImproveAnalytic("playerlevelup", level.NewLevel);
            if (level.Rewards.Count > 0)
                AnalyticsManager.SendGameRewardDetailsAnalytic(
                    level.Rewards,
                    GameData.PlayerLevelXpGameData.GetPlayerLevelUpDefinitionById(level.NewLevel).RewardPack.Id,
                    "playerLevelUpReward"
                );
        };
        return news;
    }

    /// <summary>Tells now and then that the game is still played.</summary>
    async Task HeartBeatAnalytics()
    {
        var config = Config.AnalyticsConfig;
        if (!config.SendHeartbeat)
            return;
        if (config.HeartbeatDelayInSeconds < 1)
        {
            Logger.LogError("[GameCore:HeartbeatAnalytics] Heartbeat interval cannot be 0!");
            return;
        }
        while (true)
        {
            await WaitReal(config.HeartbeatDelayInSeconds);
            AnalyticsManager.SendHeartbeat(_orvix.Ping);
        }
    }
}
