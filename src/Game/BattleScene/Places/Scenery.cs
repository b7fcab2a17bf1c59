using System.Numerics;
using VexoGame.Base;
using VexoGame.Wrestling;
using static System.MathF;

namespace VexoGame.BattleScene.Places;

/// <summary>
/// Collects what stands around the ring. The ring's middle is the origin, its canvas height 0, and cameras look
/// towards negative z.
/// </summary>
sealed class Scenery
{
    readonly Panels _light = new();
    readonly Panels _people = new();
    readonly Paintings _paintings = new();
    readonly Queue<int> _neighbours = new();
    readonly Random _chance = new(7); // the same crowd every night
    Spectator? _locals;

    /// <summary>Things, in plain colours.</summary>
    public Panels Things { get; } = new();

    /// <summary>What hangs over the ring; a camera above it looks through it.</summary>
    public Panels Roof { get; } = new();

    public float RoofHeight { get; private set; } = 100;

    /// <summary>The ring, and all that the venue has around it.</summary>
    public void Furnish(Venue venue)
    {
        _locals = venue.Locals;
        RingPlan.AddSkirt(this, venue);
        venue.Furnish(this);
    }

    /// <summary>One or more of something, each turned by so many degrees.</summary>
    public void Put(Action<Panels> prop, params ReadOnlySpan<(float X, float Z, float Turn)> places)
    {
        foreach (var (x, z, turn) in places)
            Things.AddAt(prop, new(x, RingSize.Floor, z), turn);
    }

    /// <summary>A flat floor all around.</summary>
    public void Ground(Paint paint, float reach = 30) =>
        Things.Add(
            new(-reach, RingSize.Floor - 0.01f, 20),
            new(reach, RingSize.Floor - 0.01f, 20),
            new(reach, RingSize.Floor - 0.01f, -reach),
            new(-reach, RingSize.Floor - 0.01f, -reach),
            paint
        );

    /// <summary>Three walls, from the floor up, and a ceiling on them.</summary>
    public void Room(Painting back, Painting side, float depth, Paint ceiling, float glow = 0)
    {
        const float front = 9;
        float half = back.Width / 2;
        RoofHeight = RingSize.Floor + back.Height;
        Roof.Add(
            new(-half, RoofHeight, front),
            new(half, RoofHeight, front),
            new(half, RoofHeight, -depth),
            new(-half, RoofHeight, -depth),
            ceiling
        );
        Hang(back, new(0, RingSize.Floor, -depth), glow: glow);
        Hang(side, new(-half, RingSize.Floor, side.Width / 2 - depth), 90, glow);
        Hang(side, new(half, RingSize.Floor, side.Width / 2 - depth), -90, glow);
    }

    /// <param name="foot">The middle of the lower edge.</param>
    /// <param name="turn">Degrees; 0 faces the cameras, 90 the right.</param>
    /// <param name="answersCrowd">It lights up with the crowd.</param>
    public void Hang(Painting painting, Vector3 foot, float turn = 0, float glow = 0, bool answersCrowd = false)
    {
        var (sin, cos) = SinCos(turn * PI / 180);
        var right = new Vector3(cos, 0, -sin) * painting.Width;
        var light = new Paint(0xFFFFFF, 0xFFFFFF, glow) { Phase = answersCrowd ? 1 : 0 };
        _paintings.Hang(painting, foot - right / 2, right, Vector3.UnitY * painting.Height, light);
    }

    /// <summary>Somebody who looks at the ring.</summary>
    /// <param name="near">How clearly one sees them: 1 in full colour, 0 as a part of the crowd.</param>
    public void Seat(Spectator kind, Vector3 at, float size = 1, float near = 0.45f)
    {
        var picture = Crowd.PartOf(Choose(kind), mirrored: _chance.Next(2) == 0);
        var way = Vector3.Normalize(at with { Y = 0 } - new Vector3(0, 0, 1.5f));
        var right = Vector3.Cross(way, Vector3.UnitY) * Crowd.Metres * size;
        var up = Vector3.UnitY * Crowd.Metres * size * (0.94f + 0.12f * _chance.NextSingle());
        uint tint = Shade(Crowd.Tints[_chance.Next(Crowd.Tints.Length)], 0.55f + 0.45f * _chance.NextSingle());
        if (near > 0.5f)
            tint = 0xFFFFFF;
        var paint = new Paint(tint, tint, kind == Spectator.Seated ? 0.85f : 0)
        {
            BottomAlpha = near,
            TopAlpha = near,
            Phase = _chance.NextSingle(),
        };
        _people.Add(at - right / 2, at + right / 2, at + right / 2 + up, at - right / 2 + up, paint, picture);
    }

    /// <summary>Nobody sits near their own twin. Each of the locals comes twice as often as anybody else.</summary>
    int Choose(Spectator kind)
    {
        var (first, count) = Crowd.PicturesOf(kind);
        var (firstLocal, locals) = _locals is { } own ? Crowd.PicturesOf(own) : default;
        while (_neighbours.Count > (count + locals) * 2 / 3)
            _neighbours.Dequeue();
        int picture;
        do
        {
            int choice = _chance.Next(count + 2 * locals);
            picture = choice < count ? first + choice : firstLocal + (choice - count) / 2;
        } while (_neighbours.Contains(picture));
        _neighbours.Enqueue(picture);
        return picture;
    }

    /// <summary>Rows of people one above the other, from the front.</summary>
    /// <param name="from">The feet of whoever stands at the left end of the first row.</param>
    /// <param name="back">From one row to the next, upwards as well.</param>
    public void Stand(
        Spectator kind,
        Vector3 from,
        Vector3 to,
        int rows,
        Vector3 back,
        float gap = 0.62f,
        float size = 0.8f,
        float near = 0.45f
    )
    {
        var along = to - from;
        int seats = (int)(along.Length() / gap);
        for (int row = 0; row < rows; row++)
        for (int seat = 0; seat <= seats; seat++)
        {
            float share = (seat + 0.4f * _chance.NextSingle()) / Math.Max(1, seats);
            Seat(kind, from + along * share + back * row, size, near);
        }
    }

    /// <summary>A round shine in the air.</summary>
    public void Glow(Vector3 at, float radius, uint colour, float strength = 0.6f, bool flickers = false)
    {
        const int sides = 8;
        var paint = new Paint(colour, colour, flickers ? 2 : 1)
        {
            BottomAlpha = strength,
            TopAlpha = 0,
            Phase = flickers ? at.X * 0.37f % 1 : 0,
        };
        Vector3 Rim(int side) => at + new Vector3(Cos(side * 2 * PI / sides), Sin(side * 2 * PI / sides), 0) * radius;
        for (int side = 0; side < sides; side++)
            _light.Add(at, at, Rim(side + 1), Rim(side), paint, new(0.5f, 0, 0.5f, 0));
    }

    /// <summary>A beam of light; its ends are as wide and as strong as told.</summary>
    public void Beam(
        Vector3 from,
        Vector3 to,
        (float Half, float Strength) start,
        (float Half, float Strength) end,
        uint colour,
        float sway = 0
    )
    {
        var paint = new Paint(colour, colour, 1)
        {
            BottomAlpha = end.Strength,
            TopAlpha = start.Strength,
            Phase = sway,
        };
        var (near, far) = (Vector3.UnitX * end.Half, Vector3.UnitX * start.Half);
        _light.Add(to - near, to + near, from + far, from - far, paint);
    }

    /// <summary>A fire that is never still.</summary>
    public void Flame(Vector3 at, float size)
    {
        (uint Colour, float Wide, float Tall, float Strength)[] tongues =
        [
            (0xFF5A1E, 0.5f, 1.0f, 0.9f),
            (0xFFA030, 0.34f, 0.78f, 0.9f),
            (0xFFE9A0, 0.2f, 0.5f, 1),
        ];
        foreach (var (colour, wide, tall, strength) in tongues)
        {
            var paint = new Paint(colour, colour, 2)
            {
                BottomAlpha = strength,
                TopAlpha = 0,
                Phase = at.X * 0.37f % 1,
            };
            var half = Vector3.UnitX * wide * size / 2;
            _light.Add(
                at - half,
                at + half,
                at + half * 0.2f + Vector3.UnitY * tall * size,
                at - half * 0.2f + Vector3.UnitY * tall * size,
                paint
            );
        }
        Glow(at + Vector3.UnitY * 0.3f * size, size * 1.7f, 0xFF7A2E, 0.38f, flickers: true);
    }

    public static uint Shade(uint rgb, float by)
    {
        uint Channel(int shift) => (uint)Min(255, (rgb >> shift & 255) * by) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }

    public (PanelMesh Things, PanelMesh Roof, PanelMesh People, PanelMesh Light) Upload()
    {
        _people.Shuffle(new SeededRandom(1)); // a thin crowd has gaps everywhere, not one empty stand
        return (Things.Upload(), Roof.Upload(), _people.Upload(), _light.Upload());
    }

    public PanelMesh UploadPaintings() => _paintings.Upload();

    public Pixels PaintPaintings() => _paintings.Paint();
}
