using VexoGame.Boot;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.DebugTools;

/// <summary>The way into the debug menu; only the backend's settings can make it appear.</summary>
public sealed class OpenDebugScreenButton : Node
{
    static UIManager UIManager => ReferenceHolder.Instance.UIManagerInstance;

    public OpenDebugScreenButton()
    {
        Name = nameof(OpenDebugScreenButton);
        Shown = GameCore.Exists && GameCore.Instance.IsDebugging;
        // The tutorial takes the way back away, and this page has no other.
        Add(
            Button("Debug", () => UIManager.ShowPage(EScreenNames.DebugMenu), icon: "cog")
                .Named("OpenDebugMenu")
                .EnabledIf(() => !UIHost.Current.IsTutorialRunning)
        );
    }
}
