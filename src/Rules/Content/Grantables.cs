using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content;

/// <summary>Makes everything that can be owned grantable, under its own id.</summary>
static class Grantables
{
    static readonly (string Sheet, string Type)[] _kinds =
    [
        ("currency", "CurrencyReward"),
        ("itemGear", "GearItemReward"),
        ("itemMove", "MoveItemReward"),
        ("itemXp", "XpItemReward"),
        ("character", "CharacterReward"),
    ];

    public static void Add(Document document)
    {
        document.Add("itemReward", "PlayerXp", Row("PlayerXpReward", null));
        foreach (var (sheet, type) in _kinds)
        foreach (var (id, row) in document.Sheet(sheet))
            document.Add("itemReward", id, Row(type, (JsonMap)row!), row);
        foreach (var (id, row) in document.Sheet("character"))
            document.Add(
                "itemReward",
                id + ItemRewardDefinition.ShardSuffix,
                Row("CharacterShardReward", (JsonMap)row!),
                row
            );
        foreach (var (id, row) in document.Sheet("battlePassType"))
            document.Add(
                "itemReward",
                id + ItemRewardDefinition.TicketSuffix,
                Row("BattlePassTicket", (JsonMap)row!),
                row
            );
    }

    public static JsonMap Row(string type, JsonMap? item) =>
        new() { ["rewardItemType"] = type, ["rarity"] = item?.Get<string>("rarity") ?? "COMMON" };

    /// <summary>Nothing for what can't be granted.</summary>
    public static string? TypeOf(Document document, string item) =>
        document.Sheet("itemReward").Get<JsonMap>(item)?.Get<string>("rewardItemType");
}
