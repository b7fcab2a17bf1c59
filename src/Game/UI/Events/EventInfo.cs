using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Something that has to be done first, and whether it is.</summary>
public sealed record Condition(string TextLocId, Func<bool> IsMet)
{
    /// <summary>Requirements without a text are nobody's business.</summary>
    public static IEnumerable<Condition> Of(IEnumerable<UnlockRequirementDetailDefinition> requirements) =>
        requirements
            .Where(requirement => requirement.LockedReasonLocalizationId != "")
            .Select(requirement => new Condition(requirement.LockedReasonLocalizationId, () =>
                UIHost.Current.GameData.IsMet(requirement, UIHost.Current.Player)
            ));
}

/// <summary>How well a battle was won so far, of what is possible.</summary>
public sealed record StarScore(int Most, Func<int> Lit);

/// <summary>Winning without a fight, once that is allowed.</summary>
public sealed record Shortcut(Func<bool> IsOpen, Func<Price> Price, Func<Task> Take);

/// <summary>What the card of a campaign, an event or a battle says. What can change is live.</summary>
public sealed record EventInfo
{
    /// <summary>By this the tutorial finds the card's button.</summary>
    public required string Id { get; init; }
    public required string Title { get; init; }
    public Func<string> Description { get; init; } = () => "";

    /// <summary>More of it, for those who turn the card.</summary>
    public string About { get; init; } = "";

    /// <summary>Who smiles from the poster.</summary>
    public Func<WrestlerData?>? Hero { get; init; }

    /// <summary>The asset that content wants on the poster instead.</summary>
    public string Banner { get; init; } = "";
    public required Func<ECardState> State { get; init; }
    public Func<string> Timer { get; init; } = () => "";

    /// <summary>Such as the stars won so far.</summary>
    public Func<string> Score { get; init; } = () => "";

    /// <summary>On the button of a locked card.</summary>
    public Func<string> LockedText { get; init; } = () => Loc("Locked");
    public IReadOnlyList<Condition> Conditions { get; init; } = [];
    public IReadOnlyList<EVictoryConditionType> VictoryConditions { get; init; } = [];
    public Func<IReadOnlyList<RewardPackDetails>> Rewards { get; init; } = () => [];
    public StarScore? Stars { get; init; }

    /// <summary>Who may take part must be on all of these lists: an event's, say, and that of its battle.</summary>
    public IReadOnlyList<IReadOnlyList<CharacterListRuleDefinition>?> Entrants { get; init; } = [];

    public bool IsForSome => Entrants.Any(list => list?.Any(rule => rule.Entries.Count > 0) == true);

    /// <summary>What they have in common, as in "Wanted: Brawn".</summary>
    public string EntrantsText =>
        Loc("Event_Only")
            .Replace("{0}", string.Join(" + ", Entrants.Select(Describe).Where(names => names != "").Distinct()));

    /// <summary>Whoever is named may enter; where nobody is, whoever has every tag.</summary>
    static string Describe(IReadOnlyList<CharacterListRuleDefinition>? list)
    {
        var entries = (list ?? []).SelectMany(rule => rule.Entries).ToArray();
        string[] names = [.. entries.Select(entry => entry.Character?.Name).OfType<string>()];
        return names.Length > 0
            ? string.Join(", ", names)
            : string.Join(" + ", entries.Select(entry => Loc(entry.CharacterTag?.LocalizationId ?? "")));
    }

    /// <summary>Set for battles that cost something.</summary>
    public Func<Price>? Price { get; init; }
    public Shortcut? AutoPlay { get; init; }

    /// <summary>Open, but not at the moment.</summary>
    public Func<bool> IsResting { get; init; } = () => false;
    public required Func<Task> Go { get; init; }

    /// <summary>What the player goes there for.</summary>
    public string GoLocId { get; init; } = "Go";

    public static EventInfo ForCampaign(
        CampaignDefinition campaign,
        Func<bool> isRegistered,
        Func<string> stars,
        Func<Task> go
    )
    {
        bool IsAnnounced() => !campaign.Active && !isRegistered(); // whoever has begun it can go on
        return new()
        {
            Id = campaign.Id,
            Title = Loc(campaign.NameLocalizationId),
            Description = () => Loc(campaign.DescriptionLocalizationId),
            Conditions = [.. Condition.Of(campaign.Requirements)],
            Entrants = [campaign.CharacterList],
            Banner = campaign.BannerAssetsId,
            State = () =>
                IsAnnounced() ? ECardState.Inactive
                : !UIHost.Current.GameData.IsUnlocked(campaign.Requirements, UIHost.Current.Player) ? ECardState.Locked
                : isRegistered() ? ECardState.Unlocked
                : ECardState.Unregistered,
            LockedText = () => Loc(IsAnnounced() ? "Event_Soon" : "Locked"),
            Score = stars,
            Go = go,
        };
    }

    public static EventInfo ForEvent(BaseEventData data, Func<Task> go) =>
        new()
        {
            Id = data.Id,
            Title = Loc(data.NameLocalizationId),
            Description = () => Loc(data.IsWhollyWon() ? "Event_AllWon" : data.LongDescriptionLocalizationId),
            Conditions = [.. Condition.Of(data.Requirements)],
            Entrants = [data.CharacterList],
            Banner = data.BannerAssetsId,
            Hero = data.GetHero,
            State = data.GetCardState,
            LockedText = () => ClosedText(data),
            Timer = () => TimerComponentUI.ForEvent(data, data.GetCardState()),
            Go = go,
            GoLocId = data is PvpEventData { IsExpired: true } ? "Collect Rewards" : "Go",
        };

    static string ClosedText(BaseEventData data) =>
        Loc(
            !data.IsUnlockPerRequirementType(UIHost.Current.Player) ? "Locked"
            : data.InactiveLocalizationId != "" ? data.InactiveLocalizationId
            : data.IsExpired ? "Loc_TimerView_Ended"
            : data.UseSchedule ? "Event_Closed"
            : "Event_Soon"
        );
}
