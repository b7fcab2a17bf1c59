using VexoGame.Base;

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
            document.Add("itemReward", id, Row(type, (JsonMap)row!));
        foreach (var (id, row) in document.Sheet("character"))
            document.Add("itemReward", id + "_Shard", Row("CharacterShardReward", (JsonMap)row!));
        foreach (var (id, row) in document.Sheet("battlePassType"))
            document.Add("itemReward", id + "_BattlePass_Ticket", Row("BattlePassTicket", (JsonMap)row!));
    }

    public static JsonMap Row(string type, JsonMap? item) =>
        new() { ["rewardItemType"] = type, ["rarity"] = item?.Get<string>("rarity") ?? "COMMON" };
}
