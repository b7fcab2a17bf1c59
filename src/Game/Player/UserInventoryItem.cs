using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;
using VexoGame.Rules.Sheets;
using EType = VexoGame.Rules.Sheets.BattlePassContainerGameData.EType;

namespace VexoGame.Player;

/// <summary>Something that the player has, with the name and picture of what it is.</summary>
public sealed class UserInventoryItem : ItemDataBase
{
    /// <summary>What the backend calls the kinds of items.</summary>
    enum ItemType
    {
        itemXP,
        itemMove,
        currency,
        itemGear,
        character,
        character_shard,
        store_token,
        battle_pass_ticket,
    }

    UserInventoryItem(ItemDataBase? definition, ERewardType category, string id, int amount)
    {
        ItemId = id;
        Amount = amount;
        Category = category;
        if (definition == null)
            return;
        SmallAssetId = definition.SmallAssetId;
        BigAssetId = definition.BigAssetId;
        DescriptionLocId = definition.DescriptionLocId;
        RarityType = definition.RarityType;
        AffinityType = definition.AffinityType;
        SingularNameLocId = definition.SingularNameLocId;
        PluralNameLocId = definition.PluralNameLocId;
    }

    public DateTime? UpdatedAt { get; private init; }

    /// <summary>For tickets, the tier that they open.</summary>
    public EType BattlePassType { get; private init; }

    /// <summary>A backend names its tickets as it likes; the tier is a word somewhere in the name.</summary>
    static EType TierOf(string slug) =>
        ((EType[])[EType.Bonus, EType.Premium, EType.Backstage]).FirstOrDefault(
            tier => slug.Contains(tier.ToString(), StringComparison.OrdinalIgnoreCase),
            EType.Free
        );

    /// <summary>Null for a kind that players don't see, or an item that the game data doesn't know.</summary>
    public static UserInventoryItem? Read(InventoryItem item, GameData game)
    {
        string slug = item.ItemSlug ?? "";
        string? type = HelperUtil.GetString(item.Data ?? [], "itemType");
        if (!Enum.TryParse(type, ignoreCase: true, out ItemType kind))
            return null;
        var (category, definition) = kind switch
        {
            ItemType.itemXP => (ERewardType.XpItemReward, game.ItemXpGamedata.GetXpItemDefinitionById(slug)),
            ItemType.itemMove => (ERewardType.MoveItemReward, game.ItemMoveData.GetItemMoveDetailsDataById(slug)),
            ItemType.itemGear => (ERewardType.GearItemReward, game.GearData.GetGearItem(slug)),
            ItemType.character => (ERewardType.CharacterReward, game.Characters.GetWrestler(slug)),
            ItemType.character_shard => (
                ERewardType.CharacterShardReward,
                (ItemDataBase?)game.Characters.GetWrestler(slug.Replace(ItemRewardDefinition.ShardSuffix, ""))
            ),
            ItemType.battle_pass_ticket => (
                ERewardType.BattlePassTicket,
                game.BattlePassTypeGameData.GetByIdBattlePassTypeDefinition(
                    slug.Replace(ItemRewardDefinition.TicketSuffix, "")
                )
            ),
            _ => (ERewardType.UnknownReward, null),
        };
        return definition == null && kind != ItemType.battle_pass_ticket
            ? null
            : new UserInventoryItem(definition, category, slug, (int)item.Count)
            {
                UpdatedAt = item.UpdatedAt,
                BattlePassType = kind == ItemType.battle_pass_ticket ? TierOf(slug) : EType.None,
            };
    }

    public static UserInventoryItem Read(Currency currency, int balance) =>
        new(null, ERewardType.CurrencyReward, currency.Id, balance)
        {
            SmallAssetId = currency.SmallAssetId,
            BigAssetId = currency.BigAssetId,
            DescriptionLocId = currency.DescriptionLocalizationId,
            SingularNameLocId = currency.NameSingularLocalizationId,
            PluralNameLocId = currency.NamePluralLocalizationId,
        };
}
