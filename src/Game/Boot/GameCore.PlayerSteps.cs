using System.Runtime.InteropServices;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Notifications;
using VexoGame.Integrations.Platform;
using VexoGame.Integrations.Support;
using VexoGame.Player;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;
using VexoGame.Tutorial;
using VexoGame.UI;
using static VexoGame.Boot.EInitializationState;

namespace VexoGame.Boot;

/// <summary>The second half of the start: who plays, what they have agreed to, and all that follows them about.</summary>
public sealed partial class GameCore
{
    DateTime _startTime;
    PlayerNews? _news;

    async Task InitUser()
    {
        Logger.Log($"[GameCore] Game {Version.GetVersion()} on {RuntimeInformation.FrameworkDescription}");
        InitializationState.ChangeState(EInitializationState.InitUser);
        TaskTools.CheckAndCatchExceptions(Clock.SynchronizeClockAsync());
        await SignInUser();
        AskForPictures();
    }

    /// <summary>
    /// Pictures are taken while a new player still answers questions, in the order in which they will be seen: the
    /// player's own, the first opponents, those on the campaigns' posters, and everybody else.
    /// </summary>
    void AskForPictures()
    {
        var campaigns = GameData.CampaignGameData.Entries.Values;
        var chapters = campaigns.SelectMany(campaign => campaign.Chapters).ToList();
        var first = chapters.Take(1).SelectMany(chapter => chapter.EventBattleDetailDefinitions);
        var bosses = campaigns
            .SelectMany(campaign => campaign.Chapters.TakeLast(1))
            .SelectMany(chapter => chapter.EventBattleDetailDefinitions.TakeLast(1));
        var all = chapters.SelectMany(chapter => chapter.EventBattleDetailDefinitions);
        var opponents = first.Concat(bosses).Concat(all).Select(battle => battle.Enemy?.CharacterId);
        UIHost.Current.Portraits.Expect(
            User.OwnedWrestlers.Select(wrestler => wrestler.ID).Concat(opponents.OfType<string>()).Distinct()
        );
    }

    async Task SignInUser()
    {
        User = new User(Orvix, GameData, DebugAttributes, Config.BucketsConfig.Version);
        User.UserSegments.Changed += AnalyticsManager.SendSegmentsAnalytic;
        await User.InitializeAsync();
    }

    /// <summary>What comes and goes does so at midnight. Its dates are part of the game data, which only a start fetches.</summary>
    void OnHasDayEndedEvent()
    {
        TaskTools.CheckAndCatchExceptions(Orvix.ProfileServices.SetDailyReset(updateUserProfile: true));
        if (IsEverythingInitialized && GameData.HasClosed(_startTime, Clock.UtcNow))
            _news!.AtQuietMoment(BeginNewDay);
    }

    Task BeginNewDay()
    {
        ShowNotificationBanner(GetTranslation("NewDay"));
        RestartGame();
        return Task.CompletedTask;
    }

    /// <summary>Asks for what the profile doesn't know, which is only at the first start.</summary>
    async Task ValidateLegalData()
    {
        var validators = new InitializationValidators(this, _systemScreens);
        await validators.CheckAge();
        AdsManager.SetIsAdult(validators.IsAdult);
        await validators.CheckLegalDocs();
        AdsManager.TryInit();
        await validators.CheckTrackingPermission();
        if (await validators.SendLegalData())
            await User.RequestUpdateUserAsync();
        BranchManager.Init(User.PublicId, _platform.Attribution);
        if (!Config.NftConfig.Enable)
            return;
        await ImxManager.SetupAsync(Config.ImxConfig);
        await validators.CheckLogin();
    }

    Task InitPlayerServices()
    {
        InitializationState.ChangeState(InitTutorialManager);
        HelpshiftManager.Init(Config.HelpshiftConfig, Links.OpenHelp);
        TutorialCoreManager = CreateTutorials();
        RateAppHandler = new RateAppHandler(Config.RateAppConfig, _platform.ReviewService);
        if (_platform.CrashReporter is { } reporter)
            CrashKeys.Set(this, reporter);
        _startTime = Clock.UtcNow;
        IsEverythingInitialized = true;
        _timeToLoad.Stop();
        AnalyticsManager.SendSessionStatusEvent(true);
        _routines!.Add(_news = CreateNews());
        Engine.Stage.Run(HeartBeatAnalytics);
        if (User.IsAdult)
            _push = new PushNotifications(Orvix, OneTrustManager, _platform.Push);
        _routines.Add(_reminders = new(GameData.NotificationGameData, MayRemind, _banner.EnqueueNotification));
        return Task.CompletedTask;
    }

    /// <summary>Children are asked only where the settings allow it, and nobody is asked twice.</summary>
    bool? MayRemind() =>
        !User.IsAdult && !Config.NotificationsConfig.EnableForChild ? false
        : OneTrustManager.IsOneTrustEnabled ? OneTrustManager.Consents is { FunctionalityConsent: true }
        : null;

    TutorialCoreManager CreateTutorials()
    {
        var ui = new TutorialUIManager();
        _routines!.Add(ui);
        var pages = new TutorialPages(() => ui.IsAnswering);
        var tutorials = new TutorialCoreManager(
            GameData,
            new(new TutorialPlayer(User, Orvix), pages, new TutorialBattle(), ui)
        );
        tutorials.OnTutorialCompleted += BranchManager.SendCompleteTutorialEvent;
        tutorials.LoadProgress(User.TutorialProgress);
        return tutorials;
    }

    PlayerNews CreateNews()
    {
        var news = new PlayerNews(Orvix, _banner);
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
}
