using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Integrations.Analytics;

/// <summary>What the player achieves, is given and is told.</summary>
public static partial class AnalyticsManager
{
    /// <param name="ftueStepStatus">"Started" or "Completed".</param>
    /// <param name="ftueStepId">The tutorial, of which the step is one small part.</param>
    /// <param name="ftueMicrostepTag">What the coach says there.</param>
    public static void SendFtueStatusAnalytic(
        string ftueStepStatus,
        string ftueStepId,
        string ftueMicrostepId,
        string ftueMicrostepTag
    ) => Send("ftue_status", () => new()
            {
                [nameof(ftueStepStatus)] = ftueStepStatus,
                [nameof(ftueStepId)] = ftueStepId,
                [nameof(ftueMicrostepId)] = ftueMicrostepId,
                [nameof(ftueMicrostepTag)] = ftueMicrostepTag,
            });

    public static void SendSkipDialogueAnalytic(string eventId, string dialogueId) =>
        Send("skip_dialogue", () => new() { [nameof(eventId)] = eventId, [nameof(dialogueId)] = dialogueId });

    /// <param name="improveType">What has become better, such as "playerlevelup".</param>
    public static void SendPlayerImproveAnalytic(string improveType, int level) =>
        Send("player_improve", () => new() { [nameof(improveType)] = improveType, ["newImproveLevel"] = (long)level });

    /// <param name="missionStatus">"available", "completed" or "claimed".</param>
    public static void SendMissionStepAnalytic(string missionStatus, DailyMissionItemDetailDefinition mission) =>
        Send("mission_step", () => new()
            {
                [nameof(missionStatus)] = missionStatus,
                ["missionId"] = mission.InternalId,
                ["rewardsJson"] = missionStatus == "available" ? "" : GetRewardsName(mission.RewardPackDetails),
            });

    /// <param name="status">"unlocked" or "claimed".</param>
    /// <param name="step">The order of the step that the player has reached.</param>
    public static void SendBattlePassAnalytic(string status, int step) =>
        Send(
            "battle_pass_step",
            () => new() { ["battle_pass_status"] = status, ["battle_pass_step"] = (long)step },
            "battlePassData"
        );

    /// <param name="promodalAction">"shown" when its button was pressed, "dismissed" when it was closed.</param>
    public static void SendPromotionalModalImpressionAnalytic(
        string promodalAction,
        string promodalId,
        EButtonEffectType button
    ) => Send("promotionalmodal_impression", () => new()
            {
                [nameof(promodalAction)] = promodalAction,
                [nameof(promodalId)] = promodalId,
                ["promodalButtonLabel"] = button.ToString(),
            });

    /// <param name="step">The pop-up's new state, or "dismissed".</param>
    public static void SendRatingPromptAnalytic(string step, int stars, string feedback) =>
        Send("rating_prompt", () => new()
            {
                ["ratingpromptStep"] = step,
                ["ratingpromptStars"] = (long)stars,
                ["ratingpromptFeedback"] = feedback,
            });

    /// <param name="inboxStatus">What has become of it, such as "message_read".</param>
    public static void SendInboxMessageAnalytic(string rewardsJson, string inboxStatus, string messageId) =>
        Send("inbox_message", () => new()
            {
                [nameof(inboxStatus)] = inboxStatus,
                [nameof(messageId)] = messageId,
                [nameof(rewardsJson)] = rewardsJson,
            });

    /// <param name="calendarDay">Counts from 1.</param>
    public static void SendCalendarRewardAnalytic(
        string calendarId,
        int calendarDay,
        IEnumerable<RewardDetails> rewards
    ) => Send("calendar_reward", () => new()
            {
                [nameof(calendarId)] = calendarId,
                [nameof(calendarDay)] = (long)calendarDay,
                ["rewardsJson"] = GetRewardsName(rewards),
            });

    /// <param name="bundleId">The reward pack, if there is one.</param>
    /// <param name="rewardSource">Which screen or event they came from.</param>
    public static void SendGameRewardDetailsAnalytic(
        IEnumerable<RewardDetails> rewards,
        string bundleId,
        string rewardSource
    ) => SendGameReward(bundleId, rewardSource, () => GetRewardsName(rewards));

    public static void SendGameRewardPackDetailsAnalytic(
        IEnumerable<RewardPackDetails> rewards,
        string bundleId,
        string rewardSource
    ) => SendGameReward(bundleId, rewardSource, () => GetRewardsName(rewards));

    static void SendGameReward(string bundleId, string rewardSource, Func<string> rewards) =>
        Send("game_reward", () => new()
            {
                ["playerWalletJson"] = PlayerWallet,
                ["ltv"] = LifetimeValue,
                [nameof(rewardSource)] = rewardSource,
                [nameof(bundleId)] = bundleId,
                ["rewardsJson"] = rewards(),
            });

    static string GetRewardsName(IEnumerable<RewardDetails> rewards) =>
        Amounts(
            rewards.Select(reward =>
                (reward.Data?.ItemRewardDefinition.Id ?? reward.ItemDataBase.ItemId, reward.AmountInt)
            )
        );

    static string GetRewardsName(IEnumerable<RewardPackDetails> rewards) =>
        Amounts(rewards.Select(reward => (reward.ItemRewardDefinition.Id, reward.Amount)));
}
