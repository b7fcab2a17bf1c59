using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>What the card of a campaign, an event or a battle says. What can change is live.</summary>
public sealed record EventInfo
{
    /// <summary>By this the tutorial finds the card's button.</summary>
    public required string Id { get; init; }
    public required string Title { get; init; }
    public string Description { get; init; } = "";

    /// <summary>Who smiles from the poster.</summary>
    public WrestlerData? Hero { get; init; }
    public required Func<ECardState> State { get; init; }
    public Func<string> Timer { get; init; } = () => "";

    /// <summary>Such as the stars won so far.</summary>
    public Func<string> Score { get; init; } = () => "";
    public IReadOnlyList<UnlockRequirementDetailDefinition> Requirements { get; init; } = [];
    public IReadOnlyList<EVictoryConditionType> VictoryConditions { get; init; } = [];
    public IReadOnlyList<RewardDetails> Rewards { get; init; } = [];

    /// <summary>Who may take part; none when anybody may.</summary>
    public Func<IReadOnlyList<WrestlerTemplate>>? Characters { get; init; }

    /// <summary>Set for battles that cost something.</summary>
    public Func<Price>? Price { get; init; }
    public required Func<Task> Go { get; init; }

    public static EventInfo ForCampaign(
        CampaignDefinition campaign,
        Func<bool> isRegistered,
        Func<string> stars,
        Func<Task> go
    ) =>
        new()
        {
            Id = campaign.Id,
            Title = Loc(campaign.NameLocalizationId),
            Description = Loc(campaign.DescriptionLocalizationId),
            Requirements = campaign.Requirements,
            Characters = Allowed(campaign.CharacterList),
            State = () =>
                !UIHost.Current.GameData.IsUnlocked(campaign.Requirements, UIHost.Current.Player) ? ECardState.Locked
                : isRegistered() ? ECardState.Unlocked
                : ECardState.Unregistered,
            Score = stars,
            Go = go,
        };

    public static EventInfo ForEvent(BaseEventData data, Func<ECardState> state, Func<Task> go)
    {
        if (data is PvpEventData contest)
            UIHost.Current.User.PvpEventState.UpdateState(contest.Id, contest);
        return new()
        {
            Id = data.Id,
            Title = Loc(data.NameLocalizationId),
            Description = Loc(data.LongDescriptionLocalizationId),
            Requirements = data.Requirements,
            Characters = Allowed(data.CharacterList),
            State = state,
            Timer = () => TimerComponentUI.ForEvent(data, state()),
            Go = go,
        };
    }

    static Func<IReadOnlyList<WrestlerTemplate>>? Allowed(IReadOnlyList<CharacterListRuleDefinition>? rules) =>
        rules?.Any(rule => rule.Entries.Count > 0) != true
            ? null
            : () =>
            {
                var (own, others) = WrestlerHelpers.GetCandidates(rules);
                return [.. own, .. others];
            };
}
