using Raylib_cs;

namespace VexoGame.Engine;

/// <summary>OpenGL without a window to see, for tools that only write files. Without a display they end here.</summary>
public sealed class HiddenWindow : IDisposable
{
    public HiddenWindow()
    {
        RaylibLog.Start();
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(64, 64, "Ruckus");
    }

    public void Dispose() => Raylib.CloseWindow();
}
