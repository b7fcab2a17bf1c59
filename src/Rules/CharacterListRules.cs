using VexoGame.Rules.Sheets;

namespace VexoGame.Rules;

/// <summary>Decides who may take part in what a character list guards.</summary>
public static class CharacterListRules
{
    /// <summary>
    /// Whether the rules name the wrestler or any tag of it; a list without entries admits everybody.
    /// </summary>
    public static bool Admits(this IEnumerable<CharacterListRuleDefinition>? rules, WrestlerData wrestler)
    {
        var entries = rules?.SelectMany(rule => rule.Entries).ToList() ?? [];
        return entries.Count == 0
            || entries.Exists(entry =>
                entry.Character?.ID == wrestler.ID
                || (entry.CharacterTag is { } tag && wrestler.CharacterTagIds.Contains(tag.Id))
            );
    }
}
