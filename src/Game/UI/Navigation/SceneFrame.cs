using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>
/// What a scene with pages is made of, from back to front: its ground, the pages, the menu around them, the pop-ups.
/// It binds the navigator as soon as it is shown.
/// </summary>
public sealed class SceneFrame(
    string sceneName,
    Node ground,
    Node? topPanel = null,
    Node? bottomPanel = null,
    bool loadLastStack = false
) : Node
{
    readonly Node _screens = new PageSwipe { Name = "Screens" };
    readonly Node _popups = new() { Name = "Popups" };

    static UIManager Navigator => ReferenceHolder.Instance.UIManagerInstance;

    protected override bool HoldsTapsBack => Navigator.IsBusy;

    protected override void OnCreate()
    {
        Add([ground, _screens, .. new[] { topPanel, bottomPanel }.OfType<Node>(), _popups]);
        var layout = new SceneLayoutContainer(topPanel, bottomPanel);
        Navigator.Initialize(sceneName, _screens, _popups, layout, loadLastStack);
    }
}
