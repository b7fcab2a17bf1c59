using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A symbol in one colour, with a small hard shadow.</summary>
public sealed class Icon : Node
{
    static readonly SKPaint _tint = new();
    static readonly SKSamplingOptions _linear = new(SKFilterMode.Linear);

    string _symbol;
    SKColor _colour;
    float _shadow = 3;
    Texture? _picture;

    public Icon(string symbol, float size, SKColor colour)
    {
        (_symbol, _colour) = (symbol, colour);
        (Width, Height) = (size, size);
    }

    /// <summary>A name in icons.json; an empty one draws nothing.</summary>
    public string Symbol
    {
        get => _symbol;
        set => Change(ref _symbol, value);
    }

    public SKColor Colour
    {
        get => _colour;
        set => Change(ref _colour, value);
    }

    public float Shadow
    {
        get => _shadow;
        set => Change(ref _shadow, value);
    }

    /// <summary>Shown in place of the symbol, once there is one.</summary>
    public Texture? Picture
    {
        get => _picture;
        set => Change(ref _picture, value);
    }

    protected override void Paint(SKCanvas canvas)
    {
        if (_picture?.Image is { } picture)
        {
            var place = SKRect.Create(Inner.Width, Inner.Height).AspectFit(new(picture.Width, picture.Height));
            canvas.DrawImage(picture, place, Engine.Picture.Smooth);
            return;
        }
        float pixels = Math.Max(Inner.Width, Inner.Height) * canvas.TotalMatrix.MapRadius(1);
        if (IconSet.Find(_symbol, pixels) is not { } mask)
            return;
        if (_shadow > 0)
            Draw(canvas, mask, Theme.Ink.WithAlpha(200), _shadow * 0.4f, _shadow);
        Draw(canvas, mask, _colour, 0, 0);
    }

    void Draw(SKCanvas canvas, SKImage mask, SKColor colour, float x, float y)
    {
        _tint.Color = colour;
        canvas.DrawImage(mask, SKRect.Create(x, y, Inner.Width, Inner.Height), _linear, _tint);
    }
}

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
