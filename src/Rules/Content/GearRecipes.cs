using System.Globalization;
using VexoGame.Base;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>Makes a piece of gear for every slot in every tier, and what each adds to its wearer.</summary>
static class GearRecipes
{
    public const string Id = "ring_gear";

    static readonly Form _form = new() { Lists = ["slots", "tiers"] };
    static readonly Form _slot = new()
    {
        Texts = ["id", "name", "stat"],
        Numbers = ["least"],
        Maps = ["own"],
    };
    static readonly Form _tier = new()
    {
        Texts = ["name", "rarity"],
        Counts = ["level", "rank", "price"],
        Numbers = ["bonus"],
        Maps = ["materials", "descriptions"],
    };

    public static void Add(SourceReader source, Document document, JsonMap written)
    {
        var file = source.Expect(written, _form);
        var slots = source.MapsIn(file, "slots").Select(slot => source.Expect(slot, _slot)).ToList();
        int most = Sheets.GearSlots.All.Count;
        if (slots.Count > most)
        {
            source.Complain(file, "slots", $"names {slots.Count} pieces; nobody can wear more than {most}");
            slots = slots[..most];
        }
        var sets = new JsonList();
        var bonuses = new JsonList();
        var own = new Dictionary<string, JsonList>();
        foreach (var tier in source.MapsIn(file, "tiers").Select(tier => source.Expect(tier, _tier)))
        {
            long number = sets.Count + 1;
            var set = new JsonMap
            {
                ["gearTier"] = number,
                ["levelRequirement"] = tier.Get<long>("level"),
                ["rankRequirement"] = tier.Get<long>("rank"),
            };
            var bonus = new JsonMap { ["gearTier"] = number };
            for (int slot = 1; slot <= most; slot++)
                bonus[$"gearSlot{slot}"] = new JsonList(); // wrestlers may wear less than they could
            for (int slot = 1; slot <= slots.Count; slot++)
            {
                set[$"slot{slot}ItemGearId"] = AddPiece(document, slots[slot - 1], tier, number);
                var stat = new JsonMap
                {
                    [$"slot{slot}Stat"] = slots[slot - 1].Get<string>("stat"),
                    [$"slot{slot}Amount"] = Math.Max(tier.Number("bonus") ?? 0, slots[slot - 1].Number("least") ?? 0),
                };
                bonus[$"gearSlot{slot}"] = List(stat);
                foreach (var (wrestler, name) in source.Texts(slots[slot - 1].Get<JsonMap>("own", [])))
                {
                    var named = new JsonMap { ["name"] = name }.Over(slots[slot - 1]);
                    var piece = new JsonMap
                    {
                        ["gearTier"] = number,
                        ["gearSlot"] = (long)slot,
                        ["itemGearId"] = AddPiece(document, named, tier, number, wrestler + "_"),
                    };
                    own.TryAdd(wrestler, []);
                    own[wrestler].Add(piece);
                }
            }
            sets.Add(set);
            bonuses.Add(bonus);
        }
        document.Add("characterGear", Id, new() { ["characterGearDetail"] = sets }, file);
        document.Add("characterGearStats", Id, new() { ["characterGearStatsDetail"] = bonuses }, file);
        document.Sheet("characterGearOverride");
        foreach (var (wrestler, pieces) in own)
            document.Add("characterGearOverride", wrestler, new() { ["characterGearOverrideDetail"] = pieces }, file);
    }

    static string AddPiece(Document document, JsonMap slot, JsonMap tier, long number, string owner = "")
    {
        string id = $"{owner}{slot.Get<string>("id")}_{number}";
        var recipe = tier.Get<JsonMap>("materials", [])
            .Select(material => new JsonMap { ["recipe"] = material.Key, ["amount"] = material.Value });
        document.Add(
            "itemGear",
            id,
            new()
            {
                ["nameSingular"] = string.Format(
                    CultureInfo.InvariantCulture,
                    tier.Get("name", ""),
                    slot.Get<string>("name")
                ),
                ["description"] = tier.Get<JsonMap>("descriptions", []).Get<string>(slot.Get("id", "")),
                ["rarity"] = tier.Get<string>("rarity"),
                ["affinity"] = "NEUTRAL",
                ["craftCurrencyId"] = "Coins",
                ["craftAmount"] = tier.Get<long>("price"),
                ["smallAssetsId"] = "item_" + slot.Get<string>("id"),
                ["bigAssetsId"] = "item_" + slot.Get<string>("id"),
                ["gearRecipe"] = List(recipe),
            },
            tier
        );
        return id;
    }
}
