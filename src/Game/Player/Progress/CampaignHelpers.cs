using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Progress;

/// <summary>What the campaign's screens ask about a battle or a chapter. Without progress all is closed and unplayed.</summary>
public static class CampaignHelpers
{
    public static CampaignChapterProgressDefinition? GetBattleProgress(
        this User user,
        string campaignId,
        string battleId,
        string chapterId
    ) => Progress(user, campaignId)?.GetByIdCampaignChapterProgressDefinition(battleId, chapterId);

    public static int GetBattleStarsCount(this User user, string campaignId, string battleId, string chapterId) =>
        user.GetBattleProgress(campaignId, battleId, chapterId)?.Rating ?? 0;

    public static bool CheckIfBattleIsCompleted(this User user, string campaignId, string battleId, string chapterId) =>
        user.GetBattleProgress(campaignId, battleId, chapterId)
            is { StatusChapterProgressDefinition: EStatusChapterProgressDefinition.WIN };

    public static bool CheckIfBattleIsAlreadyPlayed(
        this User user,
        string campaignId,
        string battleId,
        string chapterId
    ) => user.GetBattleProgress(campaignId, battleId, chapterId) != null;

    public static bool CheckIsActiveCurrentBattleId(this User user, string campaignId, string battleId) =>
        Progress(user, campaignId)?.CurrentBattleId == battleId;

    /// <summary>The battle can be fought.</summary>
    public static bool CheckIsActivePerCampaignProgress(
        this User user,
        string campaignId,
        string battleId,
        string chapterId
    ) =>
        user.CheckIsActiveCurrentBattleId(campaignId, battleId)
        || user.GetBattleProgress(campaignId, battleId, chapterId)
            is { StatusChapterProgressDefinition: not EStatusChapterProgressDefinition.LOCKED };

    public static CampaignChapterProgress? GetByChapterIdCampaignChapterProgress(
        this User user,
        string campaignId,
        string chapterId
    ) => Progress(user, campaignId)?.GetByChapterIdCampaignChapterProgress(chapterId);

    public static bool CheckIsActiveCurrentChapter(this User user, string campaignId, string chapterId) =>
        Progress(user, campaignId)?.CurrentChapterId == chapterId;

    /// <summary>The chapter has been reached.</summary>
    public static bool CheckIsActivePerCampaignChapterProgress(this User user, string campaignId, string chapterId) =>
        user.CheckIsActiveCurrentChapter(campaignId, chapterId)
        || user.GetByChapterIdCampaignChapterProgress(campaignId, chapterId) is { IsActive: true };

    /// <summary>The great rewards until the battle is won, the small ones afterwards.</summary>
    public static IReadOnlyList<RewardPackDetails> GetCampaignRewards(
        this User user,
        EventBattleDetailDefinition battle,
        string campaignId,
        string chapterId
    ) => user.CheckIfBattleIsCompleted(campaignId, battle.Id, chapterId) ? battle.NormalRewards : battle.FirstRewards;

    /// <summary>What the next automatic win costs.</summary>
    public static CostProgressionDetailDefinition? GetCostProgressionDetailDefinition(
        this User user,
        string campaignId,
        EventBattleDetailDefinition battle,
        string chapterId
    ) =>
        battle.GetByTimedPlayedCostProgressionDetailDefinition(
            user.GetBattleProgress(campaignId, battle.Id, chapterId)?.AutoWinCount ?? 0
        );

    static CampaignProgress? Progress(User user, string campaignId) =>
        user.CampaignProgress.GetValueOrDefault(campaignId);
}
