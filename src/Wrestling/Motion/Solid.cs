using System.Numerics;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>A part of a body as a capsule, to tell whether two wrestlers are in the same place.</summary>
public readonly record struct Solid(Vector3 From, Vector3 To, float Radius, string Name)
{
    /// <summary>The deepest that the two are in each other, in metres, and with which parts.</summary>
    public static (float Depth, string Where) Overlap(Duel duel) =>
        Overlap(Of(duel.Performers[0]), Of(duel.Performers[1]));

    /// <summary>The deepest that anything of the other is in somebody's trunk or head.</summary>
    public static (float Depth, string Where) OverlapInTrunk(Performer performer) =>
        Overlap(TrunkOf(performer), Of(performer.Other));

    /// <summary>The deepest that a rope is in somebody who crosses them, on the way out of the ring or back.</summary>
    public static (float Depth, string Where) OverlapWithRopes(Performer performer)
    {
        var worst = (Depth: 0f, Where: "");
        foreach (var solid in Of(performer))
        {
            var (from, to) = (solid.From + performer.Stand.Ground, solid.To + performer.Stand.Ground);
            if (from.Z < RingSize.Ropes == to.Z < RingSize.Ropes)
                continue;
            var crossing = Vector3.Lerp(from, to, (RingSize.Ropes - from.Z) / (to.Z - from.Z));
            float depth = solid.Radius - RingSize.RopeHeights.Min(height => Abs(crossing.Y - height));
            if (depth > worst.Depth)
                worst = (depth, solid.Name);
        }
        return worst;
    }

    static (float Depth, string Where) Overlap(IEnumerable<Solid> one, IEnumerable<Solid> other)
    {
        var others = other.ToList();
        return one.SelectMany(_ => others, (mine, theirs) => (mine, theirs))
            .Select(pair =>
                (
                    pair.mine.Radius + pair.theirs.Radius - pair.mine.DistanceTo(pair.theirs),
                    $"{pair.mine.Name} and {pair.theirs.Name}"
                )
            )
            .MaxBy(pair => pair.Item1);
    }

    static IEnumerable<Solid> Of(Performer performer) => TrunkOf(performer).Concat(LimbsOf(performer));

    static IEnumerable<Solid> TrunkOf(Performer performer)
    {
        var (figure, at) = (performer.Figure, performer.Figure.At);
        float trunk = figure.Spots.Chest * 0.9f;
        yield return new(at[Bone.Hips], at[Bone.Chest], trunk, "trunk");
        yield return new(at[Bone.Chest], at[Bone.Neck], trunk, "chest");
        yield return new(figure.HeadCentre, figure.HeadCentre, figure.Spots.Head, "head");
    }

    static IEnumerable<Solid> LimbsOf(Performer performer)
    {
        var (figure, at) = (performer.Figure, performer.Figure.At);
        for (int bone = 0; bone < Bone.Count; bone++)
            if (figure.Spots.LimbRadii[bone] > 0)
                yield return new(at[bone], at[bone + 1], figure.Spots.LimbRadii[bone], Bone.Names[bone]);
    }

    float DistanceTo(in Solid other)
    {
        const int pieces = 6;
        float least = float.MaxValue;
        var way = other.To - other.From;
        for (int piece = 0; piece <= pieces; piece++)
        {
            var at = Vector3.Lerp(From, To, piece / (float)pieces) - other.From;
            float length = way.LengthSquared();
            float share = length < 1e-6f ? 0 : Math.Clamp(Vector3.Dot(at, way) / length, 0, 1);
            least = Min(least, (at - way * share).Length());
        }
        return least;
    }
}
