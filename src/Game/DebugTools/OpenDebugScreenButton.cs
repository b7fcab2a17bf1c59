using VexoGame.Boot;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.DebugTools;

/// <summary>The way into the debug menu; only the backend's settings can make it appear.</summary>
public sealed class OpenDebugScreenButton : Node
{
    public OpenDebugScreenButton()
    {
        Name = nameof(OpenDebugScreenButton);
        Shown = GameCore.Exists && GameCore.Instance.IsDebugging;
        // The tutorial takes the way back away, and this page has no other.
        Add(Kit.OpenButton("Debug", EScreenNames.DebugMenu, "cog").EnabledIf(() => !UIHost.Current.IsTutorialRunning));
    }
}
