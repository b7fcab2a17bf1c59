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

    public UserInventoryItem(ItemDataBase? definition, ERewardType category, string id, int amount)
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

    /// <summary>None for what keeps.</summary>
    public DateTime? ExpirationDate { get; init; }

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
        string? type = HelperUtil.GetString(item.Data ?? [], "itemType");
        if (!Enum.TryParse(type, ignoreCase: true, out ItemType kind))
            return null;
        var category = kind switch
        {
            ItemType.itemXP => ERewardType.XpItemReward,
            ItemType.itemMove => ERewardType.MoveItemReward,
            ItemType.itemGear => ERewardType.GearItemReward,
            ItemType.character => ERewardType.CharacterReward,
            ItemType.character_shard => ERewardType.CharacterShardReward,
            ItemType.battle_pass_ticket => ERewardType.BattlePassTicket,
            _ => ERewardType.UnknownReward,
        };
        return Read(item, category, game);
    }

    /// <summary>Null for an item that the game data doesn't know as one of that category.</summary>
    public static UserInventoryItem? Read(InventoryItem item, ERewardType category, GameData game)
    {
        string slug = item.ItemSlug ?? "";
        ItemDataBase? definition = category switch
        {
            ERewardType.XpItemReward => game.ItemXpGamedata.GetXpItemDefinitionById(slug),
            ERewardType.MoveItemReward => game.ItemMoveData.GetItemMoveDetailsDataById(slug),
            ERewardType.GearItemReward => game.GearData.GetGearItem(slug),
            ERewardType.CharacterReward => game.Characters.GetWrestler(slug),
            ERewardType.CharacterShardReward => game.Characters.GetWrestler(
                slug.Replace(ItemRewardDefinition.ShardSuffix, "")
            ),
            ERewardType.BattlePassTicket => game.BattlePassTypeGameData.GetByIdBattlePassTypeDefinition(
                slug.Replace(ItemRewardDefinition.TicketSuffix, "")
            ),
            _ => null,
        };
        bool isTicket = category == ERewardType.BattlePassTicket;
        return definition == null && !isTicket
            ? null
            : new UserInventoryItem(definition, category, slug, (int)item.Count)
            {
                UpdatedAt = item.UpdatedAt,
                BattlePassType = isTicket ? TierOf(slug) : EType.None,
            };
    }

    /// <summary>The load of a single kind knows less of an item than that of all kinds.</summary>
    internal UserInventoryItem AsLoadedAlone(GameData game)
    {
        bool isShard = Category == ERewardType.CharacterShardReward;
        return new(this, Category, ItemId, Amount)
        {
            UpdatedAt = UpdatedAt,
            SingularNameLocId = isShard ? game.LocalizationData.GetLocalization(SingularNameLocId) : SingularNameLocId,
            PluralNameLocId = isShard || Category == ERewardType.GearItemReward ? "" : PluralNameLocId,
            BigAssetId = isShard ? "" : BigAssetId,
            AffinityType = isShard || Category == ERewardType.XpItemReward ? AffinityType : EAffinityType.NEUTRAL,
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
