/*
 * Draws a gloved hand that taps a point of the canvas in a steady beat. The highlight that owns it
 * calls PointAt in each late frame while its element is lit, and that sets place, size and angle;
 * Paint only draws the shapes built once for the class. Showing the hand restarts the beat and
 * fades it in. AreaAt gives the room it needs beforehand, so that the coach can stand elsewhere,
 * and shares the choice of side with PointAt.
 */
using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Tutorial.Widgets;

/// <summary>A glove that taps something from below, again and again, and never hurries.</summary>
sealed class TutorialHandElement : Node
{
    const float Beat = 2.25f;
    const float TapSeconds = 0.4f;
    const float Way = 30;

    static readonly SKSize _size = new(120, 190);
    /// <summary>
    /// A share of the size: 0.36 of 120 is about 43, the middle of the first finger in Glove. As
    /// the pivot it keeps the tip in place while the hand turns and shrinks.
    /// </summary>
    static readonly SKPoint _fingertip = new(0.36f, 0);

    static readonly SKPaint _leather = new() { IsAntialias = true, Color = Theme.White };
    static readonly SKPaint _cuff = new() { IsAntialias = true, Color = Theme.Gold };
    static readonly SKPaint _shade = new() { IsAntialias = true, Color = Theme.Ink.WithAlpha(150) };
    static readonly SKPaint _outline = new()
    {
        IsAntialias = true,
        Color = Theme.Ink,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 7,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };
    static readonly SKPath _glove = Glove();
    static readonly SKPath _creases = SKPath.ParseSvgPathData("M58 66V98 M79 74V100 M99 82V102 M30 112Q40 116 42 126");
    static readonly SKRect _wrist = new(28, 150, 104, 186);

    double _since;
    Spring _nod = new(0, 300, 9);

    /// <summary>
    /// It lies one layer above the lit element, so it must not take the tap meant for that.
    /// </summary>
    public TutorialHandElement()
    {
        (Layer, Name, Touchable, Pivot) = (UILayer.Tutorial + 2, "Hand", false, _fingertip);
        this.Size(_size.Width, _size.Height).Align(Side.Start, Side.Start);
    }

    /// <summary>Says no, kindly: the player has tapped beside it.</summary>
    public void Nod() => _nod.Speed = 300;

    /// <summary>All that the hand may cover while it taps this point of the canvas.</summary>
    public static SKRect AreaAt(SKPoint point) =>
        SKRect.Create(
            point.X - _size.Width / 2,
            ComesFromAbove(point) ? point.Y - _size.Height - Way : point.Y,
            _size.Width,
            _size.Height + Way
        );

    /// <summary>At the lower edge there is no room for it.</summary>
    static bool ComesFromAbove(SKPoint point) => point.Y + _size.Height > Stage.Canvas.Height;

    /// <summary>The fingertip meets this point of the canvas.</summary>
    public void PointAt(SKPoint point)
    {
        // Half a sine wave in the first 0.4 seconds of each beat: 0 at the start, 1 after 0.2,
        // then 0 until 2.25 have passed. At 1 the fingertip is on the point, at 0 it rests 30
        // away.
        float tap = MathF.Sin(Math.Clamp((float)((Stage!.RealNow - _since) % Beat) / TapSeconds, 0, 1) * MathF.PI);
        bool isFromAbove = ComesFromAbove(point);
        float way = Way * (1 - tap) * (isFromAbove ? -1 : 1);
        Shift = new(point.X - _size.Width * _fingertip.X, point.Y + way);
        Scale = 1 - 0.08f * tap;
        Angle = _nod.Move(Stage.RealSeconds) + (isFromAbove ? 210 : -8);
    }

    protected override void OnEnable()
    {
        _since = Stage!.RealNow;
        Stage.Run(() => Animate(0.25f, t => Opacity = t, real: true));
    }

    protected override void Paint(SKCanvas canvas)
    {
        canvas.Translate(5, 9);
        canvas.DrawPath(_glove, _shade);
        canvas.Translate(-5, -9);
        // The cuff comes before the glove, whose palm reaches down to 158 and hides the cuff's
        // upper edge at 150.
        canvas.DrawRoundRect(_wrist, 10, 10, _cuff);
        canvas.DrawRoundRect(_wrist, 10, 10, _outline);
        canvas.DrawPath(_glove, _leather);
        canvas.DrawPath(_glove, _outline);
        canvas.DrawPath(_creases, _outline);
    }

    /// <summary>The first finger points up, the others are closed, and the thumb stands off.</summary>
    static SKPath Glove()
    {
        (SKRect Part, float Radius)[] parts =
        [
            (new(28, 2, 58, 110), 15),
            (new(56, 58, 80, 120), 12),
            (new(77, 64, 100, 120), 12),
            (new(96, 72, 116, 120), 10),
            (new(28, 84, 116, 158), 24),
            (new(6, 84, 44, 130), 18),
        ];
        var glove = new SKPath();
        foreach (var (part, radius) in parts)
        {
            using var piece = new SKPath();
            piece.AddRoundRect(part, radius, radius);
            // United into one shape, the parts get a single outline with no lines where they
            // overlap.
            glove.Op(piece, SKPathOp.Union, glove);
        }
        return glove;
    }
}
