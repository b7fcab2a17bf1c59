using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Whether the counters above and the tabs below are shown with a page.</summary>
public readonly record struct PageLayout(bool TopPanel, bool BottomPanel)
{
    public static readonly PageLayout None = default;
}

/// <summary>The menu around the pages of a scene.</summary>
public sealed class SceneLayoutContainer(Node? topPanel, Node? bottomPanel)
{
    public void ArrangeLayout(PageLayout layout)
    {
        topPanel?.Shown = layout.TopPanel;
        bottomPanel?.Shown = layout.BottomPanel;
    }
}
