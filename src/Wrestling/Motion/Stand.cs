using System.Numerics;
using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Battle.Staging;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>
/// Where the rules have the pair, as the picture shows it. All sides of a ring are alike, so their spots are turned and
/// mirrored until the two stand across the picture and away from the open front, with the least walking.
/// </summary>
/// <param name="View">Which of the eight ways to turn and mirror a square.</param>
public readonly record struct Stand(Vector3 Middle, float Yaw, bool FirstIsLeft, int View)
{
    /// <summary>A diagonal is shown flatter than it is, or one would stand before the other.</summary>
    const float Slant = 0.6f;

    const float Forward = 0.15f;

    /// <summary>From a clip's origin to the ropes behind the foe.</summary>
    const float ToRopes = 0.89f;

    /// <summary>
    /// Where in the hall these two have their origin, and the floor under them: the middle of the canvas, or a place
    /// before the ring.
    /// </summary>
    public Vector3 Ground { get; init; }

    public bool IsOutside => Ground.Y < 0;

    public bool IsInMiddle => Abs(Middle.X) < 0.1f;

    /// <summary>Where the ring's skirt is for somebody outside.</summary>
    float Skirt => RingSize.HalfRing - Ground.Z;

    internal RingRoom Room => IsOutside ? RingRoom.Before(Skirt) : RingRoom.Between;

    /// <summary>How high the floor is there: whoever is outside has the canvas above him.</summary>
    public float HeightAt(Vector3 point) => IsOutside && point.Z < Skirt ? -Ground.Y : 0;

    /// <summary>
    /// For clips that lead over the ropes: from the ring straight to the camera, with the ropes where they are for all
    /// clips that need them, and the canvas at height 0.
    /// </summary>
    public Placement OverRopes(float aside, bool flipped) =>
        new(
            new Vector3(aside, 0, RingSize.Ropes - ToRopes) - Ground with { X = 0 },
            flipped ? PI / 2 : -PI / 2,
            flipped
        );

    /// <summary>Degrees that the camera goes round: along a slant, and to stay clear of the ropes at the side.</summary>
    public float Sight => Yaw != 0 ? 0.4f * Yaw / Turns.Degrees : -7.5f * Middle.X;

    /// <summary>Without the slant of the middle, which would miss the ropes that a clip runs into.</summary>
    public Stand Squared() => IsInMiddle ? this with { Yaw = 0 } : this;

    /// <summary>Where one of the two stands, if they are that many metres apart.</summary>
    public Vector3 Spot(int who, float apart) =>
        Middle + Vector3.Transform(Vector3.UnitX, Turns.About(Yaw)) * (who == 0 == FirstIsLeft ? -apart : apart) / 2;

    /// <summary>The way from the middle to the ropes that the rules call so.</summary>
    public Vector3 Towards(ERingAnimationState ropes) =>
        Seen(
            ropes switch
            {
                ERingAnimationState.Top => -Vector3.UnitZ,
                ERingAnimationState.Bottom => Vector3.UnitZ,
                ERingAnimationState.Left => Vector3.UnitX,
                ERingAnimationState.Right => -Vector3.UnitX,
                _ => default,
            },
            View
        );

    public static (Vector3 First, Vector3 Second) SpotsOf(RingTileController ring) =>
        (ring.GetStandingPoint(WrestlerType.Player), ring.GetStandingPoint(WrestlerType.AI));

    /// <param name="spots">Of both wrestlers, in metres from the middle of the ring.</param>
    /// <param name="now">Where they are.</param>
    public static Stand Nearest((Vector3 First, Vector3 Second) spots, (Vector3 First, Vector3 Second) now)
    {
        if (spots.First.Y < 0)
        {
            float away = (((spots.First + spots.Second) / 2) with { Y = 0 }).Length();
            return new(Vector3.UnitZ * Forward, 0, now.First.X < now.Second.X, 0)
            {
                Ground = new(0, spots.First.Y, away),
            };
        }
        var (first, second, view) = Enumerable
            .Range(0, 8)
            .Select(view => (First: Seen(spots.First, view), Second: Seen(spots.Second, view), View: view))
            .Where(seen => Abs(seen.First.X - seen.Second.X) > 0.1f && seen.First.Z + seen.Second.Z < 0.1f)
            .MinBy(seen => (seen.First - now.First).LengthSquared() + (seen.Second - now.Second).LengthSquared());
        var middle = (first + second) / 2;
        var across = first.X < second.X ? second - first : first - second;
        float yaw = Abs(across.Z) < 0.1f ? 0 : Slant * Atan2(-across.Z, across.X);
        if (yaw == 0 || middle.Length() < 0.1f)
            return new(middle + Vector3.UnitZ * Forward, yaw, first.X < second.X, view);
        // The flatter line still ends at the post.
        var post = new Vector3(Sign(middle.X), 0, -1) * RingSize.Ropes;
        var outward = Vector3.Transform(Vector3.UnitX * Sign(middle.X), Turns.About(yaw));
        return new(post - outward * (post - middle).Length(), yaw, first.X < second.X, view);
    }

    static Vector3 Seen(Vector3 spot, int view)
    {
        var (x, z) = view < 4 ? (spot.X, spot.Z) : (spot.Z, spot.X);
        return new(view % 2 == 0 ? x : -x, 0, view / 2 % 2 == 0 ? z : -z);
    }
}
