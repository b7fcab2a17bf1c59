using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.Commands;

/// <summary>Everything that can be looked at alone, by the name that 'shot' knows it by.</summary>
static class Gallery
{
    public static readonly IReadOnlyDictionary<string, Func<Node>> Pieces = new Dictionary<string, Func<Node>>
    {
        ["BenchCards"] = () => new BenchCards(),
        ["BenchScene"] = () => new SceneView(new BenchScene()).Add(new BenchCards()),
        ["Opening"] = () => new Opening(),
    };
}
