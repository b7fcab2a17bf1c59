using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>Chooses the wrestlers that a page lists.</summary>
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
}
