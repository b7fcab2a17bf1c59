using VexoGame.BattleScene.Match;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Events;

/// <summary>What the player may do with a battle on the map.</summary>
public enum EStatus
{
    Locked,
    Available,
    CompletedAvailable,
}

/// <summary>One battle on the road of a campaign, as it stands for the player at the moment.</summary>
public sealed class CampaignBattle(
    CampaignDefinition campaign,
    CampaignChapterDetailDefinition chapter,
    EventBattleDetailDefinition definition
)
{
    public static int MaxStars => UIHost.Current.GameData.GameConstants.MAX_BATTLE_RATINGS;

    static User User => UIHost.Current.User;

    public CampaignDefinition Campaign => campaign;
    public CampaignChapterDetailDefinition Chapter => chapter;
    public EventBattleDetailDefinition Definition => definition;
    public string Id => definition.Id;

    /// <summary>The place in its chapter, from 0.</summary>
    public int Place { get; } =
        chapter.EventBattleDetailDefinitions.Index().First(entry => entry.Item == definition).Index;
    public bool IsBoss => Place == chapter.TotalBattles - 1;
    public string Number => $"{chapter.ChapterNumber}-{Place + 1}";

    public WrestlerTemplate? Opponent =>
        field ??= definition.Enemy is { } enemy ? WrestlerTemplate.FromEnemy(UIHost.Current.GameData, enemy) : null;

    public EStatus Status =>
        !UIHost.Current.GameData.IsUnlocked(definition.Requirements, UIHost.Current.Player)
        || !User.CheckIsActivePerCampaignProgress(campaign.Id, Id, chapter.Chapter)
            ? EStatus.Locked
        : User.CheckIfBattleIsCompleted(campaign.Id, Id, chapter.Chapter)
        || !User.CheckIsActiveCurrentChapter(campaign.Id, chapter.Chapter)
            ? EStatus.CompletedAvailable
        : EStatus.Available;

    public bool IsUnlocked => Status != EStatus.Locked;

    /// <summary>What the battle itself still asks for, or else that there are others before it.</summary>
    public string LockedReason =>
        Condition.Of(definition.Requirements).FirstOrDefault(condition => !condition.IsMet())?.TextLocId
        ?? "Requirements_CompletePreviousLevel";

    public int Stars => User.GetBattleStarsCount(campaign.Id, Id, chapter.Chapter);

    public IReadOnlyList<RewardPackDetails> Rewards =>
        User.GetCampaignRewards(definition, campaign.Id, chapter.Chapter);

    public Price Price => new(definition.CurrencyId ?? "", definition.Cost);

    /// <summary>All stars once are enough: from then on the battle can be won without a fight.</summary>
    public bool CanAutoPlay => Stars >= MaxStars;

    /// <summary>It rises with each time.</summary>
    public Price AutoPlayPrice => AutoPlayCost is { } step ? new(step.CurrencyId ?? "", step.Amount) : default;

    public CostProgressionDetailDefinition? AutoPlayCost =>
        User.GetCostProgressionDetailDefinition(campaign.Id, definition, chapter.Chapter);

    /// <summary>Makes it the next match.</summary>
    public void Choose()
    {
        var match = ReferenceHolder.Instance.MatchControllerInstance;
        match.SetGameMode(EGameMode.Campaign);
        match.SetEventBattle(definition);
        match.SetCampaignDefinition(campaign);
        match.SetCampaignChapter(chapter);
        match.SetAutoplayUsedBool(false);
        ReferenceHolder.Instance.UIContextHolderInstance.repeatedBattle =
            Status == EStatus.CompletedAvailable ? definition : null;
    }
}
