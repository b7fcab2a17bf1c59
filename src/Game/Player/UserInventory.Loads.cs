using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Sheets.ERewardType;

namespace VexoGame.Player;

public sealed partial class UserInventory
{
    const string kTagShards = "shard";
    const string kTagXpItem = "itemXp";
    const string kTagMoveItem = "itemMove";
    const string kTagGearItem = "itemGear";

    /// <summary>By the backend's id, since every copy of a wrestler has the same slug.</summary>
    Dictionary<string, UserInventoryItem> _items = [];

    /// <summary>Pages ask for amounts in every frame.</summary>
    Dictionary<string, UserInventoryItem> _firstOfSlug = [];

    public event Action? OnUpdateShards;
    public event Action? OnUpdateXpItems;
    public event Action? OnUpdateMoveItems;
    public event Action? OnUpdateGearItems;

    public async Task UpdateInventory()
    {
        List<string> tags = [kTagShards, kTagXpItem, kTagMoveItem, kTagGearItem, "Wrestler", "battle_pass_ticket"];
        if (!await Merge("LoadShards", tags, item => UserInventoryItem.Read(item, game)))
            return;
        (OnUpdateXpItems + OnUpdateShards + OnUpdateGearItems + OnUpdateMoveItems)?.Invoke();
        Logger.Log(
            $"[User] Inventory Loaded!. XPItems: {Count(XpItemReward)}, Shards: {Count(CharacterShardReward)}, "
                + $"Move Items: {Count(MoveItemReward)}, Gear Items: {Count(GearItemReward)}, "
                + $"Wrestlers: {Count(CharacterReward)}"
        );
    }

    public async Task UpdateShards()
    {
        try
        {
            await UpdateKind(
                CharacterShardReward,
                "LoadShards",
                kTagShards,
                OnUpdateShards,
                unknown: "[User.UpdateShards] Shards information",
                done: "[User] Shards Loaded!. Amount:"
            );
        }
        catch (Exception e)
        {
            Logger.LogException(e, "[User] Shards NOT Loaded!");
        }
    }

    public Task UpdateXpItems() =>
        UpdateKind(
            XpItemReward,
            "LoadXpItems",
            kTagXpItem,
            OnUpdateXpItems,
            unknown: "[User.UpdateXpItems] Xp item information",
            done: "[User] Xp Items Loaded!. Amount:"
        );

    public Task UpdateMoveItems() =>
        UpdateKind(
            MoveItemReward,
            "LoadMoveItems",
            kTagMoveItem,
            OnUpdateMoveItems,
            unknown: "[User.UpdateMoveItems] Move item information",
            done: "[User] Move Items Loaded!. Amount:"
        );

    public Task UpdateGearItems() =>
        UpdateKind(
            GearItemReward,
            "LoadGearItems",
            kTagGearItem,
            OnUpdateGearItems,
            unknown: "[User.UpdateGearItems] Gear item information",
            done: "[User] Gear Items Loaded!. Amount"
        );

    /// <summary>The backend's own records of whatever carries one of the tags, or null when it could not be asked.</summary>
    public async Task<List<InventoryItem>?> LoadInventory(string requestMessage, List<string> tags)
    {
        try
        {
            return await orvix
                .GetClient()
                .Inventories.LoadInventory(user.Account!.Id!, new InventoryLoadOptions(requestMessage) { Tags = tags })
                ?? [];
        }
        catch (Exception e)
        {
            Logger.LogException(
                e,
                $"[User] Failed to load inventory items. Msg: {requestMessage} tags: {string.Join(", ", tags)}"
            );
            return null;
        }
    }

    /// <summary>The tag says what the items are, whatever they say of themselves.</summary>
    async Task UpdateKind(ERewardType category, string label, string tag, Action? updated, string unknown, string done)
    {
        if (!await Merge(label, [tag], Read))
            return;
        updated?.Invoke();
        Logger.Log($"{done} {Count(category)}");

        UserInventoryItem? Read(InventoryItem item)
        {
            if (UserInventoryItem.Read(item, category, game) is { } known)
                return known.AsLoadedAlone(game);
            string? id = item.ItemSlug?.Replace(ItemRewardDefinition.ShardSuffix, "");
            Logger.LogError($"{unknown} couldn't be found in the gamedata. Id: {id} ");
            return null;
        }
    }

    /// <summary>Items that the backend doesn't list keep their amount: it lists what is used up with a count of 0.</summary>
    async Task<bool> Merge(string requestMessage, List<string> tags, Func<InventoryItem, UserInventoryItem?> read)
    {
        if (await LoadInventory(requestMessage, tags) is not { } loaded)
            return false;
        var items = new Dictionary<string, UserInventoryItem>(_items);
        foreach (var (id, item) in loaded.ToDictionary(item => item.Id!))
            if (read(item) is { } known)
                items[id] = known;
        _items = items;
        _firstOfSlug = items.Values.DistinctBy(item => item.ItemId).ToDictionary(item => item.ItemId);
        return true;
    }

    int Count(ERewardType category) => _items.Values.Count(item => item.Category == category);
}
