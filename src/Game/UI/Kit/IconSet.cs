using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace VexoGame.UI;

/// <summary>
/// The game's symbols, each drawn once as a mask: far cheaper than its path in every frame. Small ones have masks of their
/// own, since shrinking a large one takes the driver longer than anything else on a new page.
/// </summary>
static partial class IconSet
{
    const int Smallest = 16;
    const int Largest = 256;

    static readonly Dictionary<(string Name, int Size), SKImage?> _masks = [];
    static readonly Lazy<JsonElement> _all = new(() =>
        JsonDocument
            .Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "icons.json")))
            .RootElement.GetProperty("icons")
    );

    /// <summary>Names that somebody asked for and that don't exist; a test sees to it that there are none.</summary>
    public static HashSet<string> Unknown { get; } = [];

    /// <summary>A mask that is at least as large as it will be seen, if possible.</summary>
    public static SKImage? Find(string name, float pixels)
    {
        int size = Smallest;
        while (size < pixels && size < Largest)
            size *= 2;
        if (_masks.TryGetValue((name, size), out var mask) || name == "")
            return mask;
        if (_all.Value.TryGetProperty(name, out var icon))
            mask = Draw(icon.GetProperty("body").GetString()!, size);
        else if (Unknown.Add(name))
            Base.Logger.LogError($"[IconSet] There is no icon called {name}");
        return _masks[(name, size)] = mask;
    }

    static SKImage Draw(string body, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Alpha8));
        using var paint = new SKPaint { IsAntialias = true };
        surface.Canvas.Scale(size / 512f);
        foreach (Match match in Outline().Matches(body))
        {
            using var path = SKPath.ParseSvgPathData(match.Groups[1].Value);
            surface.Canvas.DrawPath(path, paint);
        }
        return surface.Snapshot();
    }

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex Outline();
}
