using System.Numerics;
using VexoGame.BattleScene.Places;

namespace VexoGame.BattleScene.Arena;

/// <summary>Paints what somebody in the crowd holds up, in metres from the upper left.</summary>
/// <param name="hand">The higher one.</param>
delegate void Keepsake(Brush brush, Vector2 hand, Vector2 other);

/// <summary>What people bring to a fight, each with ink around it.</summary>
static class Keepsakes
{
    const uint Ink = 0x0A0714;
    const float Line = 0.011f;

    public static void Phone(Brush brush, Vector2 hand, Vector2 other)
    {
        Block(brush, hand.X - 0.045f, hand.Y - 0.12f, 0.09f, 0.17f, 0x3A4260);
        brush.Disc(hand.X - 0.02f, hand.Y - 0.095f, 0.012f, 0xF4FAFF);
    }

    /// <summary>Stars for the favourite, which read the same from either side.</summary>
    public static Keepsake Sign(int stars, uint board, uint paint) =>
        (brush, hand, other) =>
        {
            const float width = 0.66f;
            var middle = (hand + other) / 2 - new Vector2(0, 0.02f);
            Block(brush, middle.X - width / 2, middle.Y - 0.14f, width, 0.28f, board);
            for (int star = 0; star < stars; star++)
            {
                float aside = ((star + 0.5f) / stars - 0.5f) * width;
                Star(brush, middle + new Vector2(aside, 0), 0.12f - 0.01f * stars, paint);
            }
        };

    public static void Scarf(Brush brush, Vector2 hand, Vector2 other)
    {
        const int stripes = 7;
        Stroke(brush, other, hand, 0.15f, 0x7A3AE0);
        for (int stripe = 1; stripe < stripes; stripe += 2)
        {
            var (from, to) = (At(stripe), At(stripe + 1));
            brush.Shape(
                0xC89A2E,
                new(from.X, from.Y - 0.075f),
                new(to.X, to.Y - 0.075f),
                new(to.X, to.Y + 0.075f),
                new(from.X, from.Y + 0.075f)
            );
        }

        Vector2 At(int stripe) => Vector2.Lerp(other, hand, stripe / (float)stripes);
    }

    public static void FoamFinger(Brush brush, Vector2 hand, Vector2 other)
    {
        foreach (var (fat, paint) in ((float, uint)[])[(2 * Line, Ink), (0, 0xC89A2E)])
        {
            brush.Line(hand.X, hand.Y + 0.04f, hand.X, hand.Y - 0.04f, 0.19f + fat, paint);
            brush.Line(hand.X - 0.04f, hand.Y, hand.X - 0.04f, hand.Y - 0.22f, 0.08f + fat, paint);
            brush.Line(hand.X + 0.07f, hand.Y, hand.X + 0.13f, hand.Y - 0.07f, 0.06f + fat, paint);
        }
    }

    public static void Mug(Brush brush, Vector2 hand, Vector2 other)
    {
        brush.Circle(hand.X + 0.07f, hand.Y - 0.02f, 0.04f, 0.03f, Ink);
        Block(brush, hand.X - 0.06f, hand.Y - 0.09f, 0.12f, 0.15f, 0xE09A28);
        Stroke(brush, hand + new Vector2(-0.04f, -0.1f), hand + new Vector2(0.04f, -0.1f), 0.05f, 0xC8C0A8);
    }

    public static void Balloon(Brush brush, Vector2 hand, Vector2 other)
    {
        var balloon = hand + new Vector2(MathF.Sign(hand.X - other.X) * 0.08f, -0.85f);
        brush.Line(hand.X, hand.Y, balloon.X, balloon.Y, 0.012f, 0xE8E0D0);
        Ball(brush, balloon, 0.14f, 0xE6384D);
        brush.Disc(balloon.X - 0.05f, balloon.Y - 0.05f, 0.03f, 0xFFC0C8);
    }

    public static void CottonCandy(Brush brush, Vector2 hand, Vector2 other)
    {
        Stroke(brush, hand + new Vector2(0, 0.08f), hand - new Vector2(0, 0.08f), 0.02f, 0xE8E0D0);
        Ball(brush, hand - new Vector2(0, 0.12f), 0.11f, 0xC8709A);
        brush.Disc(hand.X - 0.03f, hand.Y - 0.15f, 0.04f, 0xE89ABC);
    }

    public static void Flag(Brush brush, Vector2 hand, Vector2 other)
    {
        Stroke(brush, hand + new Vector2(0, 0.3f), hand - new Vector2(0, 0.16f), 0.02f, 0xC8962E);
        Block(brush, hand.X, hand.Y - 0.16f, 0.26f, 0.18f, 0xA81E2E);
        brush.Disc(hand.X + 0.13f, hand.Y - 0.07f, 0.045f, 0xC89A2E);
    }

    public static void Pompoms(Brush brush, Vector2 hand, Vector2 other)
    {
        const int tufts = 9;
        foreach (var at in (Vector2[])[hand, other])
        foreach (var (fat, paint) in ((float, uint)[])[(Line, Ink), (0, 0xC02C42)])
            for (int tuft = 0; tuft < tufts; tuft++)
            {
                var (sin, cos) = MathF.SinCos(tuft * MathF.Tau / tufts);
                brush.Line(at.X, at.Y, at.X + sin * 0.11f, at.Y + cos * 0.11f, 0.05f + 2 * fat, paint);
            }
    }

    /// <summary>Cut from a pumpkin.</summary>
    public static void Lantern(Brush brush, Vector2 hand, Vector2 other)
    {
        var middle = hand + new Vector2(0, 0.13f);
        Ball(brush, middle, 0.12f, 0xF07A1E);
        foreach (float side in (float[])[-0.045f, 0.045f])
            brush.Disc(middle.X + side, middle.Y - 0.025f, 0.022f, 0xFFF0A0);
        brush.Line(middle.X - 0.05f, middle.Y + 0.05f, middle.X + 0.05f, middle.Y + 0.05f, 0.025f, 0xFFF0A0);
    }

    static void Block(Brush brush, float x, float y, float width, float height, uint paint)
    {
        brush.Box(x - Line, y - Line, width + 2 * Line, height + 2 * Line, Ink);
        brush.Box(x, y, width, height, paint);
    }

    static void Ball(Brush brush, Vector2 at, float radius, uint paint)
    {
        brush.Disc(at.X, at.Y, radius + Line, Ink);
        brush.Disc(at.X, at.Y, radius, paint);
    }

    static void Stroke(Brush brush, Vector2 from, Vector2 to, float width, uint paint)
    {
        brush.Line(from.X, from.Y, to.X, to.Y, width + 2 * Line, Ink);
        brush.Line(from.X, from.Y, to.X, to.Y, width, paint);
    }

    static void Star(Brush brush, Vector2 at, float radius, uint paint)
    {
        Span<SkiaSharp.SKPoint> corners = stackalloc SkiaSharp.SKPoint[10];
        for (int corner = 0; corner < corners.Length; corner++)
        {
            var (sin, cos) = MathF.SinCos(corner * MathF.Tau / corners.Length);
            float reach = corner % 2 == 0 ? radius : radius * 0.45f;
            corners[corner] = new(at.X + sin * reach, at.Y - cos * reach);
        }
        brush.Shape(paint, corners);
    }
}
