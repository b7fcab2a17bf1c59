using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>Chooses the wrestlers that a page lists.</summary>
public static class WrestlerHelpers
{
    /// <summary>Whether the rules name the wrestler, or any one of its tags.</summary>
    public static bool IsAvailableByCharacterList(
        WrestlerTemplate wrestler,
        IEnumerable<CharacterListRuleDefinition>? rules
    ) => rules.Admits(wrestler.Data);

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

    /// <summary>Everybody whom all lists let pass: the player's own, and the others as they would be signed.</summary>
    public static (IReadOnlyList<WrestlerTemplate> Own, IReadOnlyList<WrestlerTemplate> Others) GetCandidates(
        params IReadOnlyList<IReadOnlyList<CharacterListRuleDefinition>?> lists
    )
    {
        var game = UIHost.Current.GameData;
        var own = UIHost.Current.Wrestlers.ToLookup(wrestler => wrestler.ID);
        var shown = game
            .Characters.Characters.Values.Where(data => data.ShowInRoster || IsAscended(data, own))
            .ToArray();
        return (
            Passing(shown.SelectMany(data => own[data.ID])),
            Passing(
                shown
                    .Where(data => !own.Contains(data.ID))
                    .Select(data => new WrestlerTemplate(game, data, data.UnlockLevel, data.UnlockRank))
            )
        );

        IReadOnlyList<WrestlerTemplate> Passing(IEnumerable<WrestlerTemplate> all) =>
            lists.Aggregate((IReadOnlyList<WrestlerTemplate>)[.. all], GetFilteredWrestlers);
    }

    static bool IsAscended(WrestlerData data, ILookup<string, WrestlerTemplate> own) =>
        own.Contains(data.ID) && data.ID.Contains("NFT", StringComparison.OrdinalIgnoreCase);
}
