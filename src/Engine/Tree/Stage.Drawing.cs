using Raylib_cs;
using SkiaSharp;

namespace VexoGame.Engine;

public sealed partial class Stage
{
    /// <summary>Nodes that were lifted over the others, the lowest first.</summary>
    readonly List<Node> _lifted = [];

    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>Counts whatever looks different. While it stands still, the last picture is still right.</summary>
    public long Changes { get; internal set; }

    /// <summary>Off: everything is drawn anew, which only measurements want.</summary>
    public bool Caching { get; set; } = true;

    /// <summary>Makes a picture of what is drawn: in memory, or where a window can show it fastest.</summary>
    public Func<SKSizeI, Action<SKCanvas>, SKImage> TakePicture { get; set; } = InMemory;

    /// <summary>Between two frames: brings a picture to the graphics card, if there is a window.</summary>
    internal Func<SKImage, SKImage> Upload { get; set; } = picture => picture;

    /// <summary>Lets the tree draw a texture of the window's, which stays the window's.</summary>
    internal Func<Texture2D, SKImage>? Borrow { get; set; }

    /// <summary>Somebody can see it. Without a window nothing 3D is drawn.</summary>
    public bool HasWindow => Borrow != null;

    /// <summary>Otherwise the processor draws all by itself.</summary>
    internal bool HasGraphicsCard { get; set; }

    /// <summary>How large the kept pictures are that this frame has taken.</summary>
    internal int NewPixels { get; set; }

    static SKImage InMemory(SKSizeI size, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>The part of a window that the canvas covers: scaled evenly, perhaps with bars at the sides.</summary>
    public static SKRect Fit(int width, int height)
    {
        float scale = Math.Min(width / Canvas.Width, height / Canvas.Height);
        return SKRect.Create(
            MathF.Round((width - Canvas.Width * scale) / 2),
            MathF.Round((height - Canvas.Height * scale) / 2),
            Canvas.Width * scale,
            Canvas.Height * scale
        );
    }

    public void Paint(SKCanvas canvas, int width, int height)
    {
        var area = Fit(width, height);
        PixelsPerUnit = area.Width / Canvas.Width;
        NewPixels = 0;
        PaintBars(canvas, area);
        int saved = canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(PixelsPerUnit);
        canvas.ClipRect(SKRect.Create(Canvas));
        Root.Draw(canvas);
        foreach (var node in _lifted)
        {
            if (!node.IsActive)
                continue;
            canvas.Save();
            if (node.Parent is { } parent)
                canvas.Concat(parent.ToCanvas);
            node.DrawHere(canvas);
            canvas.Restore();
        }
        canvas.RestoreToCount(saved);
    }

    /// <summary>A 3D scene may have left something beside the canvas.</summary>
    static void PaintBars(SKCanvas canvas, SKRect area)
    {
        canvas.Save();
        canvas.ClipRect(area, SKClipOperation.Difference);
        canvas.Clear(SKColors.Black);
        canvas.Restore();
    }

    /// <summary>The front-most solid node at a point of the canvas. Beside it nothing is drawn, so nothing is hit.</summary>
    public Node? Hit(SKPoint point)
    {
        if (!SKRect.Create(Canvas).Contains(point))
            return null;
        for (int i = _lifted.Count - 1; i >= 0; i--)
            if (
                _lifted[i] is { IsActive: true } node
                && node.HitHere(node.Parent?.FromCanvas(point) ?? point) is { } hit
            )
                return hit;
        return Root.Hit(point);
    }

    internal void Lift(Node node)
    {
        int above = _lifted.FindIndex(other => other.Layer > node.Layer);
        _lifted.Insert(above < 0 ? _lifted.Count : above, node);
    }

    internal void Lower(Node node) => _lifted.Remove(node);
}
