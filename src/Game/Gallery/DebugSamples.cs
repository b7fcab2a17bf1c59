using VexoGame.DebugTools;
using VexoGame.Engine;
using VexoGame.Rules;

namespace VexoGame.Gallery;

/// <summary>The testers' tabs in which some rows are muted.</summary>
public static class DebugSamples
{
    [Sample(FillsWindow = true)]
    public static Node DebugGameplay() => Tab("Gameplay");

    [Sample(FillsWindow = true)]
    public static Node DebugCameraShake() => Tab("Camera Shake");

    static Node Tab(string name) =>
        Samples.Page(EScreenNames.DebugMenu, page =>
            ((DebugMenuScreen)page).ShowTab(DebugTab.All.Single(tab => tab.Name == name))
        );
}
