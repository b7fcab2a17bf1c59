using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Bag;

/// <summary>Something in the bag: its picture and how much there is of it. A tap tells more.</summary>
sealed class InventoryElementUI : TapButton
{
    readonly UserInventoryItem _playerInventoryItem;

    public InventoryElementUI(UserInventoryItem item, float width = 190)
    {
        _playerInventoryItem = item;
        bool isShard = item.Category == ERewardType.CharacterShardReward;
        var look = new RewardDetails(
            "",
            item.SmallAssetId,
            NumberUtils.FormatLarge(item.Amount),
            item.Amount,
            item.Category,
            isShard || item.Category == ERewardType.CurrencyReward ? ERarity.COMMON : item.RarityType,
            isShard ? WrestlerOf(item) ?? item : item
        );
        Name = "Item_" + item.ItemId;
        Add(
            new RewardBaseUI(look, width: width) { Touchable = false },
            Stack().On(Theme.Frame(Theme.Violet, 4)).ShownIf(() => isShard),
            Stack(Icon("hourglass", 32).Middle())
                .On(Theme.Alert)
                .Named("Expires")
                .Size(52, 52)
                .Align(Side.End, Side.Start)
                .Moved(10, -10)
                .ShownIf(() => item.ExpirationDate != null)
        );
    }

    protected override Task OnTap() =>
        ReferenceHolder.Instance.UIManagerInstance.Open<InventoryDetailModal>(detail =>
            detail.Setup(_playerInventoryItem)
        );

    static ItemDataBase? WrestlerOf(UserInventoryItem shard) =>
        UIHost.Current.GameData.Characters.GetWrestler(shard.ItemId.Replace(ItemRewardDefinition.ShardSuffix, ""));
}
