using System.Numerics;

namespace VexoGame.BattleScene.Places;

enum Spectator
{
    /// <summary>On their feet, seen from the hips up: something has to stand before them.</summary>
    Standing,

    /// <summary>From head to foot, on whatever is 45 cm high.</summary>
    Seated,

    /// <summary>On their feet and dressed up.</summary>
    Masked,

    // Those whom only one place has, among the others there: the first four stand.
    Supporter,
    Drinker,
    Fairgoer,
    Roman,
    Worker,
    Pupil,
}

/// <summary>The sheet of pictures from which every crowd is seated.</summary>
static class Crowd
{
    public const int Columns = 8;

    /// <summary>How many pictures there are of each kind, in the order of the sheet.</summary>
    public static readonly (Spectator Kind, int Count)[] Kinds =
    [
        (Spectator.Standing, 20),
        (Spectator.Supporter, 5),
        (Spectator.Drinker, 5),
        (Spectator.Fairgoer, 5),
        (Spectator.Roman, 5),
        (Spectator.Seated, 16),
        (Spectator.Worker, 4),
        (Spectator.Pupil, 4),
        (Spectator.Masked, 8),
    ];

    public static readonly int Rows = (Kinds.Sum(row => row.Count) + Columns - 1) / Columns;

    /// <summary>What one picture shows from its lower edge to its top.</summary>
    public const float Metres = 1.55f;

    public static readonly uint[] Tints = [0xB8A0FF, 0x8FC8FF, 0xFFA0C8, 0xE8D8FF];

    /// <summary>The first picture of a kind, and how many there are.</summary>
    public static (int First, int Count) PicturesOf(Spectator kind)
    {
        int first = 0;
        foreach (var row in Kinds)
            if (row.Kind == kind)
                return (first, row.Count);
            else
                first += row.Count;
        throw new ArgumentOutOfRangeException(nameof(kind), kind, "There are no pictures of them.");
    }

    /// <summary>Left, bottom, right and top of a picture on the sheet.</summary>
    public static Vector4 PartOf(int picture, bool mirrored)
    {
        var (row, column) = Math.DivRem(picture, Columns);
        const float gap = 0.04f; // of a picture: whoever stands above must not shine through
        var (left, right) = (column / (float)Columns, (column + 1f) / Columns);
        if (mirrored)
            (left, right) = (right, left);
        return new(left, (row + 1f) / Rows, right, (row + gap) / Rows);
    }
}
