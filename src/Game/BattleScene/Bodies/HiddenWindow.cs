using Raylib_cs;
using VexoGame.Engine;

namespace VexoGame.BattleScene.Bodies;

/// <summary>OpenGL without a window to see, for tools that only write files.</summary>
public sealed class HiddenWindow : IDisposable
{
    public HiddenWindow()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(64, 64, "Ruckus");
        if (!Raylib.IsWindowReady())
            throw new NoDisplayException("Pictures of wrestlers need a desktop with OpenGL 3.3.");
    }

    public void Dispose() => Raylib.CloseWindow();
}
