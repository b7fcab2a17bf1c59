using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>What a list of wrestlers can be sorted by.</summary>
public enum WrestlerOrder
{
    Default,
    Name,
    Level,
    Power,
    Rank,
    Rarity,
}

/// <summary>Chooses and sorts the wrestlers that a page lists.</summary>
public static class WrestlerHelpers
{
    /// <summary>
    /// Those that the rules name, then those that carry every tag of theirs. Rules without entries let everybody pass.
    /// </summary>
    public static IReadOnlyList<WrestlerTemplate> GetFilteredWrestlers(
        IReadOnlyList<WrestlerTemplate> wrestlers,
        IEnumerable<CharacterListRuleDefinition>? rules
    )
    {
        var entries = rules?.SelectMany(rule => rule.Entries).ToArray() ?? [];
        if (entries.Length == 0)
            return wrestlers;
        var tags = entries.Select(entry => entry.CharacterTag?.Id).ToHashSet();
        var named = wrestlers.Where(wrestler => entries.Any(entry => entry.Character?.ID == wrestler.ID));
        var tagged = wrestlers.Where(wrestler =>
            tags.All(tag => tag != null && wrestler.Data.CharacterTagIds.Contains(tag))
        );
        return [.. named.Union(tagged)];
    }

    /// <summary>
    /// Equal ones keep their order, so that a list can be sorted by name first and then by something else.
    /// </summary>
    public static IReadOnlyList<WrestlerTemplate> Sort(
        IReadOnlyList<WrestlerTemplate> wrestlers,
        WrestlerOrder order,
        bool descending
    )
    {
        return order switch
        {
            WrestlerOrder.Name => By(wrestler => wrestler.Name),
            WrestlerOrder.Level => By(wrestler => wrestler.Level),
            WrestlerOrder.Power => By(wrestler => wrestler.Power),
            WrestlerOrder.Rank => By(wrestler => wrestler.Rank),
            WrestlerOrder.Rarity => By(wrestler => wrestler.Data.Rarity),
            _ => descending ? wrestlers : [.. wrestlers.Reverse()],
        };

        IReadOnlyList<WrestlerTemplate> By<T>(Func<WrestlerTemplate, T> key) =>
            [.. descending ? wrestlers.OrderByDescending(key) : wrestlers.OrderBy(key)];
    }
}
