using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Screens.Menu;

/// <summary>Tells the player what the backend reports: a new level at a quiet moment, a mission at once.</summary>
sealed class PlayerNews(OrvixSDK orvix, NotificationBanner banner) : Node
{
    readonly GameNotificationDialogsHandler _dialogs = new();

    protected override void OnCreate()
    {
        Add(_dialogs);
        orvix.ProfileNotified += Tell;
    }

    protected override void OnEnd() => orvix.ProfileNotified -= Tell;

    void Tell(BaseNotificationsData news)
    {
        if (news is PlayerLevelUpNotificationData level)
            _dialogs.Enqueue(() => Celebrate(level));
        else if (news is MissionCompleteNotificationData mission && AreMissionsOpen)
        {
            banner.EnqueueMission(mission.LocId);
            AnalyticsManager.SendMissionStepAnalytic("completed", mission.Mission.DailyMissionItemDetailDefinition);
        }
    }

    /// <summary>Nobody hears of missions before there is a page that pays for them.</summary>
    static bool AreMissionsOpen =>
        !UIHost.Current.IsTutorialRunning && ReferenceHolder.Instance.UIManagerInstance.Has(EScreenNames.MissionScreen);

    static string PackOf(int level) =>
        UIHost.Current.GameData.PlayerLevelXpGameData.GetPlayerLevelUpDefinitionById(level).RewardPack.Id;

    static async Task Celebrate(PlayerLevelUpNotificationData level)
    {
        var seen = new TaskCompletionSource();
        await ReferenceHolder.Instance.UIManagerInstance.Open<PlayerLevelUpPopUp>(page =>
            page.Setup(level, seen.SetResult)
        );
        UIHost.Current.User.RequestUpdateUserCoroutine();
        AnalyticsManager.SendPlayerImproveAnalytic("playerlevelup", level.NewLevel);
        if (level.Rewards.Count > 0)
            AnalyticsManager.SendGameRewardDetailsAnalytic(
                level.Rewards,
                PackOf(level.NewLevel),
                "playerLevelUpReward"
            );
        await seen.Task;
    }
}
