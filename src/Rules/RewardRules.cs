using System.Globalization;
using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules;

/// <summary>A reward as the screens show it: an icon on a tile, an amount, and the item behind it.</summary>
public sealed record RewardDetails(
    string ItemPrefabAddress,
    string IconImageAddress,
    string Amount,
    int AmountInt,
    ERewardType RewardType,
    ERarity Rarity,
    ItemDataBase ItemDataBase,
    string StepRewardId = "",
    RewardPackDetails? Data = null
)
{
    /// <summary>Shards in place of a wrestler who was on the roster already.</summary>
    public bool IsDouble { get; init; }
}

/// <summary>Turns what was granted into what is shown.</summary>
public static class RewardRules
{
    public const string GenericTemplate = "Reward_Item_Generic";
    public const string WrestlerTemplate = "Reward_Item_Character";

    static readonly ItemDataBase _noItem = new();

    /// <summary>An amount below 1 shows the range from <paramref name="min"/> to <paramref name="max"/>.</summary>
    public static RewardDetails CreateDetails(
        this GameData game,
        ItemRewardDefinition reward,
        string amount,
        int min = 0,
        int max = 0,
        string template = "",
        string icon = ""
    )
    {
        if (!int.TryParse(amount, NumberStyles.Integer, CultureInfo.InvariantCulture, out int count))
            count = 1;
        var (item, itemIcon) = game.Picture(reward, count);
        bool isWrestler = item is WrestlerData;
        return new(
            template.Length > 0 ? template
                : isWrestler ? WrestlerTemplate
                : GenericTemplate,
            icon.Length > 0 ? icon : itemIcon,
            count < 1
                ? $"{NumberUtils.FormatLarge(min)} - {NumberUtils.FormatLarge(max)}"
                : NumberUtils.FormatLarge(count),
            count,
            reward.RewardType,
            isWrestler ? item.RarityType : reward.Rarity,
            item
        );
    }

    /// <summary>The backend's reply to a grant, with equal items in one; what can't be read ends the list.</summary>
    public static IReadOnlyList<RewardDetails> GenerateRewards(this GameData game, JsonMap? rewards) =>
        [
            .. game.GenerateSingleRewards(rewards)
                .GroupBy(reward => reward.Data!.ItemRewardDefinition.Id)
                .Select(same =>
                    game.CreateDetails(same.First().Data! with { Amount = same.Sum(one => one.Data!.Amount) })
                ),
        ];

    /// <summary>The same, one by one as they were drawn.</summary>
    public static IReadOnlyList<RewardDetails> GenerateSingleRewards(this GameData game, JsonMap? rewards)
    {
        if (rewards == null)
        {
            Logger.LogError("[RewardUtils.GenerateRewards] Error the rewards structure is null or empty...");
            return [];
        }
        try
        {
            // Claims of contests tell only what has changed
            if (!rewards.ContainsKey("rolled_items"))
                return
                [
                    .. rewards
                        .Maps("modifications")
                        .Select(change => new RewardPackDetails(
                            game.ItemRewardGameData.GetByIdItemRewardDefinition(change.Text("slug")),
                            change.Int("count")
                        ))
                        .Select(game.CreateDetails),
                ];
            return [.. JsonHelpers.GetListOfDictionary(rewards, "rolled_items").Select(game.ReadRolledItem)];
        }
        catch (Exception e) when (e is InvalidCastException or FormatException or OverflowException)
        {
            Logger.LogException(e, "[RewardUtils.GenerateRewards] Error while deserialize...");
            return [];
        }
    }

    static RewardDetails ReadRolledItem(this GameData game, JsonMap rolled)
    {
        var properties = JsonHelpers.GetDictionary(rolled, "properties") ?? [];
        var attributes = JsonHelpers.GetDictionary(rolled, "attributes") ?? [];
        JsonHelpers.TryGetValueFromJson(properties, "item_slug", out string? id);
        JsonHelpers.TryGetValueFromJson(properties, "amount_type", out string? amountType);
        var source = amountType == "fixed_amount" ? properties : attributes;
        JsonHelpers.TryGetValueFromJson(source, "item_amount", out int amount);
        if (string.IsNullOrEmpty(id))
            throw new FormatException("A rolled item has no 'item_slug'.");
        return game.CreateDetails(
            new RewardPackDetails(game.ItemRewardGameData.GetByIdItemRewardDefinition(id), amount == 0 ? 1 : amount)
        ) with
        {
            IsDouble = attributes.Flag("is_double"),
        };
    }

    /// <summary>Rewards of several grants, with equal items in one.</summary>
    public static IReadOnlyList<RewardDetails> Sum(this GameData game, IEnumerable<RewardDetails> rewards) =>
        [
            .. rewards
                .GroupBy(reward => reward.Data!.ItemRewardDefinition)
                .Select(same => game.CreateDetails(new(same.Key, same.Sum(reward => reward.AmountInt)))),
        ];

    public static RewardDetails CreateDetails(this GameData game, RewardPackDetails line) =>
        game.CreateDetails(
            line.ItemRewardDefinition,
            line.Amount.ToString(CultureInfo.InvariantCulture),
            line.Min,
            line.Max
        ) with
        {
            Data = line,
        };

    /// <summary>The item behind a reward, and its icon. A reward whose item is unknown still has a tile.</summary>
    static (ItemDataBase Item, string Icon) Picture(this GameData game, ItemRewardDefinition reward, int count)
    {
        switch (reward.RewardType)
        {
            case ERewardType.CurrencyReward:
                return With(game.Currencies.GetCurrencyById(reward.Id)?.ToItem(count), "");
            case ERewardType.GearItemReward:
                return With(game.GearData.GetGearItem(reward.Id), "icon_gear");
            case ERewardType.MoveItemReward:
                return With(game.ItemMoveData.GetItemMoveDetailsDataById(reward.Id), "MoveItem_Icon");
            case ERewardType.XpItemReward:
                return With(game.ItemXpGamedata.GetXpItemDefinitionById(reward.Id), "");
            case ERewardType.CharacterReward or ERewardType.CharacterShardReward:
                return With(game.Characters.GetWrestler(reward.Id.Replace(ItemRewardDefinition.ShardSuffix, "")), "");
            case ERewardType.BattlePassTicket:
                string ticket = reward.Id.Replace(ItemRewardDefinition.TicketSuffix, "");
                return With(game.BattlePassTypeGameData.GetByIdBattlePassTypeDefinition(ticket), "");
            case ERewardType.PlayerXpReward:
                return (_noItem, "PlayerXP_Icon");
            case ERewardType.ChestItemReward:
                return With(
                    game.ChestsGameData.Entries.GetValueOrDefault(reward.Id)?.ToItem(),
                    "Reward_Icon_BasicChest_Small"
                );
            case ERewardType.UnknownReward or ERewardType.GachaPoolReward:
                return (_noItem, "");
            default:
                Logger.LogError(
                    "[RewardPackDetails.CreateDetails] reward type not found while creating reward details "
                        + reward.RewardType
                );
                return (_noItem, "");
        }

        static (ItemDataBase, string) With(ItemDataBase? item, string otherwise) =>
            (item ?? _noItem, item is { IsValid: true } ? item.SmallAssetId : otherwise);
    }

    /// <summary>A chest has one picture for all places.</summary>
    static ItemDataBase ToItem(this ChestDefinition chest) =>
        new()
        {
            ItemId = chest.Id,
            SmallAssetId = chest.BigAssetId,
            BigAssetId = chest.BigAssetId,
            DescriptionLocId = chest.DescriptionLocalizationId,
            SingularNameLocId = chest.NameSingularLocalizationId,
            PluralNameLocId = chest.NamePluralLocalizationId,
            Category = ERewardType.ChestItemReward,
        };

    static ItemDataBase ToItem(this Currency currency, int amount) =>
        new()
        {
            ItemId = currency.Id,
            Amount = amount,
            SmallAssetId = currency.SmallAssetId,
            BigAssetId = currency.BigAssetId,
            DescriptionLocId = currency.DescriptionLocalizationId,
            SingularNameLocId = currency.NameSingularLocalizationId,
            PluralNameLocId = currency.NamePluralLocalizationId,
            Category = ERewardType.CurrencyReward,
        };
}
