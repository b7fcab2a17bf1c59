using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>One shelf: its name, then the big offers, then the smaller ones. What is gone for good stands last.</summary>
sealed class StoreCategoryUI : Node
{
    public StoreCategoryUI(StoreTabData tab, Func<IEnumerable<StoreItem>> items, Func<StoreItem, StorePack> make)
    {
        Tab = tab;
        Name = "Shelf_" + tab.Id;
        Grid Packs(StorePack.EBannerType type, int columns, bool gone = false) =>
            new Grid(columns, Theme.WideGap)
                .Following(() => items().Where(item => item.BannerType == type && item.IsGone == gone), make)
                .With(grid => grid.Bind(() => grid.Shown = grid.Children.Count > 0));
        Add(
            Column(
                    Text(tab.GetName, Theme.PageTitle with { Size = 46 }).Named("Header"),
                    Packs(StorePack.EBannerType.Big, 1),
                    Packs(StorePack.EBannerType.Medium, 2),
                    Packs(StorePack.EBannerType.Small, 5),
                    Packs(StorePack.EBannerType.Big, 1, gone: true),
                    Packs(StorePack.EBannerType.Medium, 2, gone: true),
                    Packs(StorePack.EBannerType.Small, 5, gone: true)
                )
                .Gap(Theme.WideGap)
        );
    }

    public StoreTabData Tab { get; }
}
