using VexoGame.Engine;
using VexoGame.Rules;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>A tab of the footer: the page that it opens, and whether something waits there.</summary>
public sealed record MenuScreenFooterItem(EScreenNames Screen, string TextLocId, string Icon)
{
    public Func<bool> HasNews { get; init; } = () => false;

    /// <summary>Off while there is nothing behind it for the player.</summary>
    public Func<bool> IsOpen { get; init; } = () => true;
}

/// <summary>The tabs below the pages. The one whose page is open is lit, however it was opened.</summary>
public sealed class MenuScreenFooter : Node
{
    public MenuScreenFooter(params IEnumerable<MenuScreenFooterItem> items)
    {
        (AlignY, Height, Name) = (Side.End, Theme.Footer, "Footer");
        Back = Theme.Plain(Theme.Night.WithAlpha(235));
        Add(Row(items.Select(Tab)).Gap(16).With(row => row.Pack = Side.Middle).Pad(Theme.Edge, 10));
    }

    static UIManager Navigator => ReferenceHolder.Instance.UIManagerInstance;

    static Node Tab(MenuScreenFooterItem item)
    {
        bool IsOpen() => Navigator.GetCurretScreen() == item.Screen;
        var icon = Icon(item.Icon, 50).Align(null, Side.Middle);
        var text = Text(Loc(item.TextLocId), Theme.Tab);
        return Press(
                Theme.Chip,
                () => IsOpen() ? Task.CompletedTask : Navigator.ShowPage(item.Screen),
                [
                    Row(icon, text.Align(null, Side.Middle)).Gap(16).Middle(),
                    News(item.HasNews).Align(Side.End, Side.Start).Moved(12, -10),
                ]
            )
            .Named("Tab" + item.Screen)
            .With(tab =>
                tab.Bind(() =>
                {
                    tab.Face = IsOpen() ? Theme.ChipOn : Theme.Chip;
                    icon.Colour = IsOpen() ? Theme.Ink : Theme.White;
                    icon.Shadow = IsOpen() ? 0 : 3;
                    text.Look = IsOpen() ? Theme.Tab with { Colour = Theme.Ink } : Theme.Tab;
                })
            )
            .Wide(300)
            .ShownIf(item.IsOpen);
    }
}
