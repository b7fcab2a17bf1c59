using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>One tab per shelf. It leads there, and is lit while that shelf is in view.</summary>
sealed class StoreTabMenuUI : Node
{
    public StoreTabMenuUI(Func<IEnumerable<StoreTabData>> tabs, Func<StoreTabData?> inView, Action<StoreTabData> go) =>
        Add(Column().Following(tabs, tab => Element(tab, () => inView() == tab, () => go(tab))));

    static Node Element(StoreTabData tab, Func<bool> isLit, Action go) =>
        Stack(
            RailTab.Create(tab.OverrideBannerAssetsId, tab.GetName, isLit, go).Named("Tab_" + tab.Id),
            News(() => HasGift(tab)).Align(Side.End, Side.Start).Moved(10, -10)
        );

    static bool HasGift(StoreTabData tab) =>
        UIHost.Current.User.AlertBadgesContainerData?.StoreAlertBadge.StoreActiveAlertBadges.Any(store =>
            store.StoreTabData == tab
        ) == true;
}
