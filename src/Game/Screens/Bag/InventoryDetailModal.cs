using System.Globalization;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Bag;

/// <summary>What something in the bag is, and what it is good for.</summary>
[Page(EScreenNames.ModalInventoryDetail)]
public sealed class InventoryDetailModal : ModalBase
{
    UserInventoryItem? _item;

    protected override string Title => _item == null ? "" : Loc(KindOf(_item));

    protected override float PanelWidth => 900;

    protected internal override void Preview() =>
        Setup(UserInventoryItem.Read(UIHost.Current.GameData.Currencies.Currencies["Coins"], 1_234_567));

    public void Setup(UserInventoryItem item) => _item = item;

    protected override Node Layout() => About(() => _item, Describe);

    static Node Describe(UserInventoryItem item) =>
        Row(
                new InventoryElementUI(item) { Touchable = false }.Align(null, Side.Start),
                Column(
                        Text(Loc(NameOf(item)), Theme.Name with { Size = 50 }).Named("ItemName"),
                        Text(
                                $"{Loc("Owned_")}: {item.Amount.ToString("N0", CultureInfo.CurrentCulture)}",
                                Theme.Strong with
                                {
                                    Colour = Theme.Gold,
                                }
                            )
                            .Named("ItemOwned"),
                        Text(Loc(item.DescriptionLocId)).Wrapped().Named("ItemDescription"),
                        Text(Loc(UseOf(item)), Theme.Strong)
                            .Wrapped()
                            .Named("ItemUse")
                            .ShownIf(() => UseOf(item) != ""),
                        Button(Loc("Use_"), UseItem, Theme.Primary)
                            .Size(300, 88)
                            .Align(Side.Start)
                            .ShownIf(() => item.Category == ERewardType.PlayerXpReward)
                    )
                    .Grow()
            )
            .Gap(34);

    /// <summary>The backend books experience as it is won, so there is nothing to ask of it.</summary>
    static void UseItem() { }

    static string NameOf(UserInventoryItem item) =>
        item.Amount < 2 || item.PluralNameLocId == "" ? item.SingularNameLocId : item.PluralNameLocId;

    /// <summary>Money speaks for itself.</summary>
    static string UseOf(UserInventoryItem item) =>
        item.Category switch
        {
            ERewardType.GearItemReward => "Bag_ForGear",
            ERewardType.MoveItemReward => "Bag_ForMoves",
            ERewardType.XpItemReward => "Bag_ForLevels",
            ERewardType.CharacterShardReward => "Bag_ForStars",
            _ => "",
        };

    static string KindOf(UserInventoryItem item) =>
        item.Category switch
        {
            ERewardType.CurrencyReward => "CurrencyTab",
            ERewardType.GearItemReward => "Gear_",
            ERewardType.MoveItemReward => "Move_",
            ERewardType.XpItemReward => "Xp_Item_",
            ERewardType.CharacterShardReward => "Shards_",
            ERewardType.CharacterReward => "Character_",
            ERewardType.ChestItemReward => "Chest_",
            ERewardType.NFTWrestler => "WrestlerTab",
            _ => item.SingularNameLocId,
        };
}
