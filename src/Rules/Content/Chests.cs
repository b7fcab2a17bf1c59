using System.Globalization;
using VexoGame.Base;
using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>
/// Turns a chest into the pool that it is drawn from and the odds that players are shown, so that the two agree.
/// In place of an item, a line may name a rarity: "1 EPIC" is any epic wrestler, "5 EPIC_Shard" shards of one.
/// </summary>
static class Chests
{
    /// <summary>What the odds are sorted by, with their titles: what everybody hopes for stands first.</summary>
    static readonly (string Type, string TitleId)[] _sections =
    [
        ("CharacterReward", "Character_"),
        ("CharacterShardReward", "Shards_"),
        ("XpItemReward", "Xp_Items_"),
        ("MoveItemReward", "Moves_"),
        ("GearItemReward", "Gears_"),
        ("CurrencyReward", "CurrencyTab"),
    ];

    public static void Add(SourceReader source, Document document, JsonMap file)
    {
        foreach (var (id, chest) in source.Maps(file))
        {
            var row = chest.Copy();
            var lines = new List<(Reward Reward, double Weight)>();
            foreach (var (text, weight) in row.Take<JsonMap>("pool", []))
            foreach (var reward in document.RewardLines(text, source.OriginOf(chest)))
                lines.AddRange(Expand(document, reward, Convert.ToDouble(weight, CultureInfo.InvariantCulture)));
            string rarity = row.Get("gachaRarity", "").Replace("Gacha", "").ToUpperInvariant();
            document.Add("itemReward", id, Grantables.Row("ChestItemReward", new() { ["rarity"] = rarity }), chest);
            document.Add(
                "chestContent",
                id,
                new() { ["draws"] = row.Take("draws", 1L), ["pool"] = AddPool(document, id, lines, chest) },
                chest
            );
            AddOdds(document, id, lines, chest);
            foreach (string text in (string[])["nameSingular", "namePlural", "description"])
                row[text + "_localization_id"] = document.AddText(
                    $"itemChest/{id}/{text}",
                    row.Take(text, ""),
                    source.OriginOf(chest)
                );
            row["gachaPool_id"] = id + "_1";
            document.Add("itemChest", id, row.Over(new() { ["big_assets_id"] = "chest_" + id }), chest);
        }
    }

    /// <summary>A rarity stands for all of its wrestlers, who share its weight.</summary>
    static IEnumerable<(Reward, double)> Expand(Document document, Reward reward, double weight)
    {
        string rarity = reward.Item.Replace(ItemRewardDefinition.ShardSuffix, "");
        string ending = reward.Item[rarity.Length..];
        var wrestlers = document
            .Sheet("character")
            .Where(row =>
                row.Value is JsonMap wrestler
                && IsForHire(wrestler)
                && wrestler.Member<ERarity>("rarity").ToString() == rarity
            )
            .Select(row => row.Key)
            .ToList();
        return wrestlers.Count == 0
            ? [(reward, weight)]
            : wrestlers.Select(wrestler => (reward with { Item = wrestler + ending }, weight / wrestlers.Count));
    }

    static bool IsForHire(JsonMap wrestler) => wrestler.Get<bool>("showInRoster");

    static JsonList AddPool(Document document, string chest, List<(Reward Reward, double Weight)> lines, JsonMap from)
    {
        var pool = new JsonList();
        foreach (var (reward, weight) in lines)
        {
            string id = $"{chest}_{pool.Count + 1}";
            document.Add(
                "gachaPool",
                id,
                new()
                {
                    ["gachaItemType"] = Grantables.TypeOf(document, reward.Item),
                    ["gachaItemId"] = reward.Item,
                    ["weight"] = (long)Math.Round(weight * 1000),
                    ["min"] = reward.Min,
                    ["max"] = reward.Max ?? reward.Min,
                },
                from
            );
            pool.Add(id);
        }
        return pool;
    }

    static void AddOdds(Document document, string chest, List<(Reward Reward, double Weight)> lines, JsonMap from)
    {
        double total = lines.Sum(line => line.Weight);
        var sections = new JsonList();
        foreach (var section in lines.GroupBy(line => SectionOf(document, line.Reward)))
        {
            string id = $"{chest}_{sections.Count + 1}";
            var odds = section.Select(line => new JsonMap
            {
                ["itemRewardId"] = line.Reward.Item,
                ["chance"] = (line.Weight / total).ToString("0.#%", CultureInfo.InvariantCulture),
                ["shownAmt"] = line.Reward.Amount,
            });
            document.Add("infoModalContent", id, new() { ["infoModalContentDetail"] = List(odds) }, from);
            sections.Add(
                new JsonMap
                {
                    ["infoModalContentId"] = id,
                    ["groupLocalizationId"] = _sections.ElementAtOrDefault(section.Key).TitleId ?? "Possible_Rewards",
                    ["groupOrder"] = (long)section.Key,
                }
            );
        }
        document.Add("infoModalGroup", chest, new() { ["infoModalGroupDetail"] = sections }, from);
    }

    /// <summary>Whatever else there is comes last.</summary>
    static int SectionOf(Document document, Reward reward)
    {
        string? type = Grantables.TypeOf(document, reward.Item);
        int place = Array.FindIndex(_sections, section => section.Type == type);
        return place < 0 ? _sections.Length : place;
    }
}
