using SkiaSharp;
using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>The side of a balloon that its tail comes out of.</summary>
public enum BalloonTail
{
    Top,
    Left,
    Right,
}

/// <summary>What somebody says, with a tail that points to whoever it is.</summary>
public class SpeechBalloon : Node
{
    const float Radius = 34;

    const float SideTail = 62;

    /// <summary>Up to a chin that is above the words.</summary>
    const float TopTail = 104;

    static readonly SKPaint _paper = new() { IsAntialias = true, Color = Theme.White };
    static readonly SKPaint _shade = new() { IsAntialias = true, Color = Theme.Ink.WithAlpha(150) };
    static readonly SKPaint _outline = new()
    {
        IsAntialias = true,
        Color = Theme.Ink,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 7,
        StrokeJoin = SKStrokeJoin.Round,
    };

    readonly BalloonTail _tail;
    readonly float _mouth;
    readonly float _lean;
    SKPath _balloon = new();
    Spring _size = new(0.7f, 420, 22);

    /// <param name="tail">Where the tail comes out.</param>
    /// <param name="mouth">How far along that side, from 0 to 1.</param>
    /// <param name="lean">How far its tip lies beside that.</param>
    /// <param name="hasEnded">The whole line can be read, and waits for a tap.</param>
    public SpeechBalloon(
        BalloonTail tail,
        float mouth,
        float lean,
        Func<string> speaker,
        Func<string> text,
        Func<bool> hasEnded
    )
    {
        (_tail, _mouth, _lean) = (tail, mouth, lean);
        var box = BoxIn(default);
        bool isOnRight = tail == BalloonTail.Right || tail == BalloonTail.Top && mouth < 0.5f;
        Add(
            Text(text, Theme.Spoken)
                .Wrapped()
                .Named("Words")
                .Pad(box.Left + 52, box.Top + 26, 80 - box.Right, 18 - box.Bottom),
            Text(speaker, Theme.Heading)
                .Centred()
                .Pad(30, 6)
                .On(Theme.ChipOn)
                .Named("Speaker")
                .Align(isOnRight ? Side.End : Side.Start, Side.Start)
                .Moved(isOnRight ? box.Right - 32 : box.Left + 32, box.Top - 30)
                .ShownIf(() => speaker() != ""),
            new Nudge(Icon("plain-arrow", 40, Theme.Violet).With(icon => icon.Shadow = 0))
                .Align(Side.End, Side.End)
                .Moved(box.Right - 26, -24)
                .ShownIf(hasEnded)
        );
    }

    /// <summary>It springs up again, for a new line.</summary>
    public void Spring() => _size = new(0.7f, 420, 22) { Target = 1 };

    protected override void OnEnable() => Spring();

    protected override void OnFrame(float seconds) => Scale = _size.Move(Stage!.RealSeconds);

    protected override void OnResize()
    {
        _balloon.Dispose();
        _balloon = Balloon(BoxIn(Inner));
    }

    protected override void Paint(SKCanvas canvas)
    {
        canvas.Translate(6, 11);
        canvas.DrawPath(_balloon, _shade);
        canvas.Translate(-6, -11);
        canvas.DrawPath(_balloon, _paper);
        canvas.DrawPath(_balloon, _outline);
    }

    /// <summary>The balloon without its tail.</summary>
    SKRect BoxIn(SKSize size) =>
        new(
            _tail == BalloonTail.Left ? SideTail : 4,
            _tail == BalloonTail.Top ? TopTail : 4,
            size.Width - (_tail == BalloonTail.Right ? SideTail : 4),
            size.Height - 4
        );

    SKPath Balloon(SKRect box)
    {
        using var room = new SKPath();
        room.AddRoundRect(box, Radius, Radius);
        using var tail = new SKPath();
        tail.AddPoly(
            [At(-30, -8), At(_lean, (_tail == BalloonTail.Top ? TopTail : SideTail) - 4), At(30, -8)],
            close: true
        );
        return room.Op(tail, SKPathOp.Union);

        SKPoint At(float along, float outwards) =>
            _tail switch
            {
                BalloonTail.Top => new(Inner.Width * _mouth + along, box.Top - outwards),
                BalloonTail.Left => new(box.Left - outwards, Inner.Height * _mouth + along),
                _ => new(box.Right + outwards, Inner.Height * _mouth + along),
            };
    }

    /// <summary>Something that asks for a tap by bobbing.</summary>
    sealed class Nudge : Node
    {
        float _time;

        public Nudge(Node content) => Add(content);

        protected override void OnFrame(float seconds) =>
            Children[0].Shift = new(0, -9 * MathF.Abs(MathF.Sin((_time += Stage!.RealSeconds) * 4)));
    }
}
