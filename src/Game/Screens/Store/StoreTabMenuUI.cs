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

    static Node Element(StoreTabData tab, Func<bool> isLit, Action go)
    {
        var icon = AssetArt(() => tab.OverrideBannerAssetsId, 46).Align(null, Side.Middle);
        var text = Text(tab.GetName, Theme.Tab).Align(null, Side.Middle);
        return Press(
                Theme.Chip,
                () => Do(go),
                [
                    Row(icon, text.Grow()).Gap(16).Pad(24, 0, 16, 0),
                    News(() => HasGift(tab)).Align(Side.End, Side.Start).Moved(10, -10),
                ]
            )
            .Named("Tab_" + tab.Id)
            .With(button =>
                button.Bind(() =>
                {
                    button.Face = isLit() ? Theme.ChipOn : Theme.Chip;
                    text.Look = isLit() ? Theme.Tab with { Colour = Theme.Ink } : Theme.Tab;
                })
            )
            .High(88);
    }

    static bool HasGift(StoreTabData tab) =>
        UIHost.Current.User.AlertBadgesContainerData?.StoreAlertBadge.StoreActiveAlertBadges.Any(store =>
            store.StoreTabData == tab
        ) == true;
}
