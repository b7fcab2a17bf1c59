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
}

/// <summary>The sheet of pictures from which every crowd is seated.</summary>
static class Crowd
{
    public const int Columns = 8;
    public const int Rows = 5;

    /// <summary>What one picture shows from its lower edge to its top.</summary>
    public const float Metres = 1.55f;

    public static readonly uint[] Tints = [0xB8A0FF, 0x8FC8FF, 0xFFA0C8, 0xE8D8FF];

    /// <summary>The first picture of a kind, and how many there are.</summary>
    public static (int First, int Count) PicturesOf(Spectator kind) =>
        kind switch
        {
            Spectator.Seated => (24, 8),
            Spectator.Masked => (32, 8),
            _ => (0, 24),
        };

    public static Spectator KindOf(int picture) =>
        picture >= 32 ? Spectator.Masked
        : picture >= 24 ? Spectator.Seated
        : Spectator.Standing;

    /// <summary>Left, bottom, right and top of a picture on the sheet.</summary>
    public static Vector4 PartOf(int picture)
    {
        var (row, column) = Math.DivRem(picture, Columns);
        const float gap = 0.04f; // of a picture: whoever stands above must not shine through
        return new(column / (float)Columns, (row + 1f) / Rows, (column + 1f) / Columns, (row + gap) / Rows);
    }
}
