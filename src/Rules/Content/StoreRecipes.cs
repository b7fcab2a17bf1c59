using VexoGame.Base;
using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>
/// Turns a store's offers into what players see, what they are promised, and what the backend hands over:
/// all three from the one line that says what an offer holds.
/// </summary>
static class StoreRecipes
{
    static readonly string[] _itemSheets = ["currency", "itemGear", "itemMove", "itemXp", "battlePassType"];

    public static void Add(SourceReader source, Document document, JsonMap file)
    {
        foreach (var (id, store) in source.Maps(file))
        {
            var details = new JsonList();
            foreach (var offer in source.MapsIn(store, "offers"))
            {
                var detail = source.Derive(
                    offer.Over(new() { ["frameAssetsId"] = "Store_Banner_Small", ["description"] = "" }),
                    offer
                );
                if (detail.Get("description", "") is { Length: > 0 } words)
                    detail.TryAdd("infoDescription", words); // to be read again beside the odds
                string holds = detail.Take("holds", "");
                var origin = source.OriginOf(offer);
                var lines = document.RewardLines(holds, origin);
                detail["storeDetailGuaranteed"] = List(lines.Select(ToPromise));
                string picture = detail.Take("picture", "");
                detail["storeDetailDisplay"] = List(lines.Select(line => ToPicture(document, line, picture)));
                if (lines.Find(line => document.Sheet("itemChest").ContainsKey(line.Item)) is { } chest)
                    detail["infoModalGroupId"] = chest.Item;
                document.Add("offerContent", $"{id}_{details.Count}", new() { ["rewardPackId"] = holds }, offer);
                details.Add(detail);
            }
            var row = store.Copy();
            row.Remove("offers");
            row["storeDetail"] = details;
            document.Add("store", id, row, store);
        }
    }

    static JsonMap ToPromise(Reward line) =>
        new()
        {
            ["guaranteedId"] = line.Item,
            ["guaranteedMin"] = line.Min,
            ["guaranteedMax"] = line.Max ?? line.Min,
        };

    static JsonMap ToPicture(Document document, Reward line, string picture) =>
        new()
        {
            ["displayIconId"] = picture != "" ? picture : Icon(document, line.Item),
            ["displayItemAmount"] = line.Amount,
            ["itemRewardId"] = line.Item,
        };

    static string Icon(Document document, string item)
    {
        foreach (string sheet in _itemSheets)
            if (document.Sheet(sheet).Get<JsonMap>(item.Replace(ItemRewardDefinition.TicketSuffix, "")) is { } row)
                return row.Get("smallAssetsId", "Reward_Icon_" + item);
        return document.Sheet("itemChest").Get<JsonMap>(item)?.Get<string>("big_assets_id")
            ?? document
                .Sheet("character")
                .Get<JsonMap>(item.Replace(ItemRewardDefinition.ShardSuffix, ""))
                ?.Get<string>("portraitAssetsId")
            ?? item;
    }
}
