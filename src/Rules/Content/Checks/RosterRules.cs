using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Every wrestler can fight: everyday moves, three specials that hurt, one finisher.</summary>
static class RosterRules
{
    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        var synergies = content.Rows("synergy").ToDictionary(row => row.Id, row => row.Row);
        var moves = content.Rows("moveDefinition").ToDictionary(row => row.Id, row => row.Row);
        foreach (var (id, wrestler) in content.Rows("character"))
        {
            var kinds = Ids(wrestler, "synergyIds")
                .SelectMany(synergy => Ids(synergies.GetValueOrDefault(synergy), "moveDefinitionIds"))
                .CountBy(move => moves.GetValueOrDefault(move)?.Get<string>("abilityDescriptor") ?? "")
                .ToDictionary();
            if (kinds.GetValueOrDefault("Basic") == 0)
                yield return new("character", id, "style", "has no everyday move");
            if (kinds.GetValueOrDefault("Special") != 3)
                yield return new("character", id, "specials", $"has {kinds.GetValueOrDefault("Special")} specials; 3 are needed");
            if (kinds.GetValueOrDefault("Finisher") != 1)
                yield return new("character", id, "finisher", "needs one finisher");
        }
    }

    static IEnumerable<string> Ids(JsonMap? row, string cell) => (row?.Get<JsonList>(cell) ?? []).OfType<string>();
}
