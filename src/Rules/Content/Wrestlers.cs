using VexoGame.Base;
using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>Turns a wrestler's file into a character with its own specials, finisher and shards.</summary>
sealed class Wrestlers(SourceReader source, Document document, Moves moves)
{
    /// <summary>Price, cooldown and damage of the specials, unless a wrestler's file says otherwise.</summary>
    static readonly JsonMap[] _specials =
    [
        new()
        {
            ["hypeCost"] = 1L,
            ["Cooldown"] = 8L,
            ["damage"] = 130L,
        },
        new()
        {
            ["hypeCost"] = 2L,
            ["Cooldown"] = 12L,
            ["damage"] = 190L,
        },
        new()
        {
            ["hypeCost"] = 3L,
            ["Cooldown"] = 16L,
            ["damage"] = 390L,
        },
    ];

    public void Add(string id, JsonMap file)
    {
        var wrestler = file.Copy();
        wrestler.Remove("look");
        wrestler.Remove("specials");
        wrestler.Remove("everyday");
        string? style = wrestler.Take<string>("style");
        string build = wrestler.Take("build", "");
        var tags = wrestler.Take<JsonList>("tags", []);
        AddSignature(id, wrestler, file);
        if (document.Sheet("characterGearOverride").ContainsKey(id))
            wrestler.TryAdd("characterGearOverrideId", id);
        string affinity = wrestler.Get("affinity", "");
        if (document.Sheet("currency").ContainsKey("Gems")) // without them nobody ascends
            wrestler = wrestler.Over(
                new()
                {
                    ["canBeMinted"] = true,
                    ["mintCurrencyId"] = "Gems",
                    ["mintCost"] = 900L,
                }
            );
        document.Add(
            "character",
            id,
            wrestler.Over(
                new()
                {
                    ["shardItem"] = id + ItemRewardDefinition.ShardSuffix,
                    ["showInRoster"] = true,
                    ["modelAssetsId"] = id,
                    ["portraitAssetsId"] = id + "_Portrait",
                    ["unlockRank"] = 1L,
                    ["unlockLevel"] = 1L,
                    ["synergyIds"] = style == null ? List(id) : List(style, id),
                    ["characterProgressionBaseId"] = build,
                    ["characterGearId"] = GearRecipes.Id,
                    ["characterGearStatsId"] = GearRecipes.Id,
                    ["characterTagIds"] = List([affinity, .. tags]),
                    ["unlockShards"] = wrestler.Member<ERarity>("rarity") switch
                    {
                        ERarity.COMMON => 10L,
                        ERarity.UNCOMMON => 20L,
                        ERarity.RARE => 30L,
                        ERarity.EPIC => 50L,
                        _ => 80L,
                    },
                }
            ),
            file
        );
    }

    /// <summary>Everyday moves, the three specials, cheapest first as the buttons show them, and the finisher.</summary>
    void AddSignature(string id, JsonMap wrestler, JsonMap file)
    {
        var signature = List(moves.AddEveryday(id, file.Get<JsonMap>("everyday", [])));
        var specials = source.MapsIn(file, "specials").ToList();
        if (specials.Count > _specials.Length)
            source.Complain(file, "specials", $"names {specials.Count}; nobody has more than {_specials.Length}");
        foreach (var (place, move) in specials.Take(_specials.Length).Index())
            signature.Add(
                moves.AddSpecial($"{id}_special_{place + 1}", source.Derive(move.Over(_specials[place]), move))
            );
        if (wrestler.Take<JsonMap>("finisher") is { } finisher)
            signature.Add(moves.AddFinisher($"{id}_finisher", finisher));
        document.Add("synergy", id, new() { ["moveDefinitionIds"] = signature }, file);
    }
}
