using PellamGames.Orvix.Models;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Bag;

/// <summary>Everything that the player has, except for wrestlers and season tickets.</summary>
[Page(EScreenNames.Inventory)]
public sealed class InventoryScreen : AbstractPage
{
    const int TilesInRow = 6;

    ERewardType _currentCategoryFiltered = ERewardType.UnknownReward;
    ESortingBy _sorting;
    IReadOnlyList<UserInventoryItem> _playerInventory = [];
    IReadOnlyList<UserInventoryItem> _itemsOwned = [];

    protected override string Title => Loc("Inventory");

    static IEnumerable<InventoryCategoryDefinition> Tabs =>
        UIHost.Current.GameData.InventoryCategoryGamedata.Entries.Values.Where(IsOpen);

    /// <summary>A tab with dates is there between them; without an end it stays.</summary>
    static bool IsOpen(InventoryCategoryDefinition tab)
    {
        var now = UIHost.Current.Clock.UtcNow;
        return (tab.StartTime ?? now) <= now && (tab.EndTime is not { Ticks: > 0 } end || now < end);
    }

    /// <summary>What has come or gone meanwhile is seen at the next visit.</summary>
    public override void OnShow()
    {
        base.OnShow();
        _playerInventory =
        [
            .. UIHost.Current.User.UserInventory.OwnedItems.Where(item =>
                item.Amount > 0 && item.Category is not (ERewardType.CharacterReward or ERewardType.BattlePassTicket)
            ),
        ];
        ShowItems();
    }

    protected internal override void Preview()
    {
        var game = UIHost.Current.GameData;
        InventoryItem Some(string id, string type, int place) =>
            new()
            {
                ItemSlug = id,
                Count = 3 + place * place * 97,
                Data = new Dictionary<string, object?> { ["itemType"] = type },
            };
        _playerInventory =
        [
            .. game.Currencies.Currencies.Values.Select((money, i) => UserInventoryItem.Read(money, 40 + 1230 * i)),
            .. game
                .ItemXpGamedata.Entries.Keys.Select((id, i) => Some(id, "itemXP", i))
                .Concat(game.GearData.GearsItems.Keys.Select((id, i) => Some(id, "itemGear", i)))
                .Concat(
                    game.Characters.Characters.Keys.Take(9).Select((id, i) => Some(id + "_Shard", "character_shard", i))
                )
                .Select(item => UserInventoryItem.Read(item, game))
                .OfType<UserInventoryItem>(),
        ];
        ShowItems();
    }

    void ShowItems() =>
        _itemsOwned = _playerInventory
            .Where(item =>
                _currentCategoryFiltered == ERewardType.UnknownReward || item.Category == _currentCategoryFiltered
            )
            .SortedBy(_sorting);

    void SelectCategoryItemsToShow(ERewardType categoryToShow)
    {
        _currentCategoryFiltered = categoryToShow;
        ShowItems();
    }

    void SortItems()
    {
        _sorting = (ESortingBy)(((int)_sorting + 1) % Enum.GetValues<ESortingBy>().Length);
        ShowItems();
    }

    protected override Node Layout() =>
        Row(
                Column(Tabs.Select(Tab)).Wide(RailTab.Width),
                Column(
                        Row(
                            Text(() => Loc(NameOf(_currentCategoryFiltered)), Theme.PageTitle with { Size = 46 })
                                .Named("SortedByTitle"),
                            Space(),
                            SortButton()
                        ),
                        Stack(
                                Scroll(Grid(TilesInRow, () => _itemsOwned, Tile).Pad(0, 10, 0, Theme.WideGap)),
                                Text(Loc("NoItems"), Theme.Heading)
                                    .Centred()
                                    .Middle()
                                    .Named("NoItems")
                                    .ShownIf(() => _itemsOwned.Count == 0)
                            )
                            .Grow()
                    )
                    .Grow()
            )
            .Gap(30);

    Node Tab(InventoryCategoryDefinition tab) =>
        RailTab
            .Create(
                tab.OverrideBannerAssetId,
                Loc(tab.NameLocalization),
                () => _currentCategoryFiltered == tab.ItemCategoryId,
                () => SelectCategoryItemsToShow(tab.ItemCategoryId)
            )
            .Named($"Tab_{tab.ItemCategoryId}");

    Node SortButton() =>
        Press(
                Theme.Chip,
                () => Do(SortItems),
                [
                    Row(Icon("funnel", 28), Text(() => Loc(_sorting.TextId), Theme.Strong))
                        .Align(Side.Middle, Side.Middle),
                ]
            )
            .EnabledIf(() => _itemsOwned.Count > 0)
            .Named("Sort")
            .Size(240, 56);

    static Node Tile(UserInventoryItem item) => new InventoryElementUI(item).Middle();

    static string NameOf(ERewardType category) =>
        category switch
        {
            ERewardType.UnknownReward => "All_",
            ERewardType.CurrencyReward => "CurrencyTab",
            ERewardType.GearItemReward => "Gears_",
            ERewardType.MoveItemReward => "Moves_",
            ERewardType.XpItemReward => "Xp_Items_",
            ERewardType.CharacterShardReward => "Shards_",
            ERewardType.CharacterReward => "Character_",
            ERewardType.ChestItemReward => "Chests_",
            ERewardType.NFTWrestler => "WrestlerTab",
            _ => "",
        };
}
