using SkiaSharp;
using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>
/// Graphics drivers translate each way of drawing when it is first needed, and a page would stop for it. So all of them
/// are used once, a few in a frame, by this node that lies behind whatever is seen while the game loads.
/// </summary>
public sealed class FirstStrokes : Node
{
    static readonly SKPaint _line = new()
    {
        IsAntialias = true,
        Color = Theme.Gold,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 12,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    static readonly SKPaint _fill = new() { IsAntialias = true, Color = Theme.Gold };

    const int AtOnce = 4; // the game starts in some twenty frames

    readonly Texture _portrait = new(() => Draw(450, 640)); // larger than it is shown, as the real ones
    int _next;

    public FirstStrokes()
    {
        var colours = new Look
        {
            Top = Theme.Red,
            Bottom = Theme.Violet,
            Right = Theme.Cyan,
        };
        Add(
            Stack().On(Theme.Glowing),
            Stack().On(Theme.Card(Theme.Red) with { Glow = Theme.Gold }),
            Stack().On(Theme.Card(Theme.Red) with { Glow = Theme.Gold }).With(pressed => pressed.Scale = 0.93f),
            Stack().On(Theme.Fade(Theme.Ink, 18)),
            Stack().On(Theme.Fade(Theme.Ink)),
            Stack().On(colours),
            Stack().On(colours with { Radius = 0 }),
            Stack().On(colours with { Slant = 0.1f }),
            Stack().On(Theme.Aside),
            Text("Ruckus", Theme.Name),
            Text("3", Theme.Giant with { Size = 400 }), // a pin's count as it falls into the picture
            Text("Ruckus", Theme.Strong with { Bottom = Theme.Gold }),
            Clipped(new Art()),
            Clipped(new Art { Opacity = 0.5f }),
            Clipped(Icon("info", 80)),
            new Picture(_portrait) { Tint = Theme.Ghost },
            Clipped(new Picture(_portrait)),
            Clipped(new Picture(_portrait) { Part = new(0, 0, 1, 0.5f), Tint = Theme.Ghost }),
            Clipped(new Stars(2, 30) { Lit = 1 }),
            Clipped(Stack().On(Theme.Card(Theme.Red))),
            Clipped(Stack().On(Theme.Fade(Theme.Ink, 18))),
            Clipped(Stack().On(Theme.Fade(Theme.Ink))),
            Stack().On(Theme.Veil),
            Turned(Stack().On(Theme.Fade(Theme.Ink, 18))),
            Turned(new Art()),
            Turned(Text("Ruckus", Theme.Name)),
            Turned(Stack().On(Theme.Card(Theme.Red))),
            new ChestPicture("tour_trunk"),
            new Strokes(),
            new Wedge()
        );
        foreach (var piece in Children)
            (piece.Shown, piece.Cached, piece.Width, piece.Height) = (false, true, 320, 200);
        Add(Fading(Fading(Stack().On(Theme.Veil))).With(pages => pages.Shown = false));
    }

    /// <summary>As pages do that come and go.</summary>
    static Node Fading(Node content) => Stack(content).With(page => (page.Opacity, page.Cached) = (0.5f, true));

    static Node Clipped(Node content) => Stack(content).With(box => box.Clip = 18);

    static Node Turned(Node content) => Clipped(content).With(box => box.Angle = 1);

    /// <summary>Each stays until it was drawn straight, and then into a kept picture.</summary>
    protected override void OnFrame(float seconds)
    {
        const int frames = 3;
        if (_next == 0)
            _portrait.MoveTo(Stage!);
        for (int place = 0; place < Children.Count; place++)
            Children[place].Shown = _next - place / AtOnce is >= 0 and < frames;
        if (_next++ > Children.Count / AtOnce + frames - 2)
            Destroy();
    }

    protected override void OnEnd() => _portrait.Release();

    static SKImage Draw(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(Theme.Red);
        return surface.Snapshot();
    }

    sealed class Art : Node
    {
        static readonly SKImage _image = Draw(90, 130); // no powers of two, which drivers treat apart

        protected override void Paint(SKCanvas canvas) =>
            canvas.DrawImage(_image, SKRect.Create(Inner), Engine.Picture.Smooth);
    }

    sealed class Strokes : Node
    {
        protected override void Paint(SKCanvas canvas)
        {
            canvas.DrawLine(20, 20, 200, 120, _line);
            using var head = new SKPath();
            head.AddPoly([new(20, 20), new(90, 60), new(30, 120)], close: true);
            canvas.DrawPath(head, _line);
            canvas.DrawPath(head, _fill);
            using var leaf = new SKPath();
            leaf.MoveTo(100, 20);
            leaf.QuadTo(200, 60, 100, 100);
            leaf.Close();
            canvas.DrawPath(leaf, _fill);
        }
    }

    /// <summary>Round meters and cool-downs cut out a piece of the cake.</summary>
    sealed class Wedge : Node
    {
        protected override void Paint(SKCanvas canvas)
        {
            new Filling(FillMethod.Radial360, 0.4f).Clip(canvas, Inner);
            Theme.Card(Theme.Red).Paint(canvas, Inner);
            (Theme.Card(Theme.Red) with { Slant = 0.1f }).Paint(canvas, Inner);
            Theme.ChipOn.Paint(canvas, Inner);
        }
    }
}
