using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Integrations.Analytics;

public static partial class AnalyticsManager
{
    public static void SendSkipDialogueAnalytic(string eventId, string dialogueId) =>
        Send("skip_dialogue", new() { ["eventId"] = eventId, ["dialogueId"] = dialogueId });

    /// <param name="ftueStepStatus">"Started" or "Completed".</param>
    /// <param name="ftueStepId">The tutorial, of which the step is one small part.</param>
    /// <param name="ftueMicrostepTag">What the coach says there.</param>
    public static void SendFtueStatusAnalytic(
        string ftueStepStatus,
        string ftueStepId,
        string ftueMicrostepId,
        string ftueMicrostepTag
    ) =>
        Send(
            "ftue_status",
            new()
            {
                [nameof(ftueStepStatus)] = ftueStepStatus,
                [nameof(ftueStepId)] = ftueStepId,
                [nameof(ftueMicrostepId)] = ftueMicrostepId,
                [nameof(ftueMicrostepTag)] = ftueMicrostepTag,
            }
        );

    /// <param name="improveType">What has become better, such as "playerlevelup".</param>
    public static void SendPlayerImproveAnalytic(string improveType, int level) =>
        Send("player_improve", new() { ["improveType"] = improveType, ["newImproveLevel"] = (long)level });

    /// <param name="missionStatus">"available", "completed" or "claimed".</param>
    public static void SendMissionStepAnalytic(string missionStatus, DailyMissionItemDetailDefinition mission) =>
        Send(
            "mission_step",
            new()
            {
                ["missionStatus"] = missionStatus,
                ["missionId"] = mission.InternalId,
                ["rewardsJson"] = Amounts(
                    mission
                        .RewardPackDetails.GroupBy(reward => reward.ItemRewardDefinition.Id)
                        .Select(same => (same.Key, same.Sum(reward => reward.Amount)))
                ),
            }
        );

    /// <param name="inboxStatus">What has become of it, such as "message_read".</param>
    public static void SendInboxMessageAnalytic(string rewardsJson, string inboxStatus, string messageId) =>
        Send(
            "inbox_message",
            new()
            {
                [nameof(inboxStatus)] = inboxStatus,
                [nameof(messageId)] = messageId,
                [nameof(rewardsJson)] = rewardsJson,
            }
        );

    /// <param name="rewardSource">Which screen or pack they came from.</param>
    public static void SendGameRewardDetailsAnalytic(
        IEnumerable<RewardDetails> rewards,
        string bundleId,
        string rewardSource
    ) =>
        Send(
            "game_reward",
            new()
            {
                ["playerWalletJson"] = PlayerWallet,
                ["ltv"] = LifetimeValue,
                ["rewardsJson"] = AmountsOf(rewards),
                ["bundleId"] = bundleId,
                ["rewardSource"] = rewardSource,
            }
        );

    static string AmountsOf(IEnumerable<RewardDetails> rewards) =>
        Amounts(
            rewards
                .GroupBy(reward => reward.Data?.ItemRewardDefinition.Id ?? reward.ItemDataBase.ItemId)
                .Select(same => (same.Key, same.Sum(reward => reward.AmountInt)))
        );
}
