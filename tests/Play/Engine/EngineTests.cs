using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.Tests.Play.Engine;

/// <summary>A stage of its own for each test, and a font.</summary>
public abstract class EngineTests : IDisposable
{
    protected static readonly TextLook Words = new(
        new Face(Path.Combine(AppContext.BaseDirectory, "assets/fonts/barlow-condensed-700.ttf")),
        40,
        SKColors.White
    );

    protected Stage Stage { get; } = new();

    public virtual void Dispose() => Stage.Dispose();

    protected T Show<T>(T node)
        where T : Node
    {
        Stage.Root.Add(node);
        Stage.Run(0.05);
        return node;
    }

    protected SKBitmap Picture() => SKBitmap.Decode(Stage.Shot());
}
