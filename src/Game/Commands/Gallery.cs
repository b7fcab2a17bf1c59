using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI.Gallery;

namespace VexoGame.Commands;

/// <summary>Everything that can be looked at alone, by the name that 'shot' knows it by.</summary>
static class Gallery
{
    public static readonly IReadOnlyDictionary<string, Func<Node>> Pieces = new Dictionary<string, Func<Node>>(Samples.All)
    {
        ["BenchCards"] = () => new BenchCards(),
        ["BenchScene"] = () => new SceneView(new BenchScene()).Add(new BenchCards()),
        ["Opening"] = () => new Opening(),
    };
}
