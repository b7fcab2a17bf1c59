using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>One of the tabs that stand below each other beside a list; the chosen one is lit.</summary>
public static class RailTab
{
    public const float Width = 290;

    public static TapButton Create(string symbol, string title, Func<bool> isLit, Action go)
    {
        var text = Text(title, Theme.Tab).Align(null, Side.Middle);
        return Press(
                Theme.Chip,
                () => Do(go),
                [Row(AssetArt(() => symbol, 46).Align(null, Side.Middle), text.Grow()).Gap(16).Pad(24, 0, 16, 0)]
            )
            .With(tab =>
                tab.Bind(() =>
                {
                    tab.Face = isLit() ? Theme.ChipOn : Theme.Chip;
                    text.Look = isLit() ? Theme.Tab with { Colour = Theme.Ink } : Theme.Tab;
                })
            )
            .High(88);
    }
}
