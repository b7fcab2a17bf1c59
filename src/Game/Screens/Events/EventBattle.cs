using VexoGame.BattleScene.Match;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Events;

/// <summary>One battle of an event, as it stands for the player at the moment.</summary>
sealed class EventBattle(EventData data, EventBattleDetailDefinition definition)
{
    static IUIHost Host => UIHost.Current;

    public EventData Event => data;
    public EventBattleDetailDefinition Definition => definition;
    public string Id => definition.Id;

    EventProgress? EventProgress => Host.User.EventProgress.GetValueOrDefault(data.Id);
    EventBattleProgress? Progress => EventProgress?.Battles.GetValueOrDefault(Id);

    public WrestlerTemplate? Opponent =>
        field ??= definition.Enemy is { } enemy ? WrestlerTemplate.FromEnemy(Host.GameData, enemy) : null;

    /// <summary>All before it are won.</summary>
    public bool IsReached => Progress != null;

    bool IsWon => Progress?.Status == EventBattleStatus.WIN;

    /// <summary>Guests are beaten once; what is fought for every day can be won again.</summary>
    public bool IsRepeatable => data.EventType == EventType.FARMINGEVENT;

    public ECardState State =>
        !IsReached || !Host.GameData.IsUnlocked(definition.Requirements, Host.Player) ? ECardState.Locked
        : !IsWon ? ECardState.Unlocked
        : IsRepeatable ? ECardState.CompletedRepeatable
        : ECardState.Completed;

    /// <summary>The best rating so far.</summary>
    public int Stars => IsRepeatable ? Progress?.Rating ?? 0 : Convert.ToInt32(IsWon);

    public int MostStars => IsRepeatable ? Host.GameData.GameConstants.MAX_BATTLE_RATINGS : 1;

    /// <summary>All stars once are enough: from then on the battle can be won without a fight.</summary>
    public bool CanAutoPlay => IsRepeatable && Stars >= MostStars;

    public Price Price => new(definition.CurrencyId ?? "", definition.Cost);

    /// <summary>It may rise with each win.</summary>
    public Price AutoPlayPrice =>
        definition.GetByTimedPlayedCostProgressionDetailDefinition(Progress?.WinCount ?? 0) is { } step
            ? new(step.CurrencyId ?? "", step.Amount)
            : Price;

    /// <summary>What the next win pays; of a battle that has no next win, what it has paid.</summary>
    public IReadOnlyList<RewardPackDetails> Rewards =>
        IsRepeatable ? definition.GetRewards(Progress?.Status ?? default) : definition.FirstRewards;

    /// <summary>Makes it the next match.</summary>
    public void Choose()
    {
        var match = ReferenceHolder.Instance.MatchControllerInstance;
        match.SetGameMode(EGameMode.Event);
        match.SetBaseEventData(data);
        match.SetEventBattle(definition);
        match.SetAutoplayUsedBool(false);
    }
}
