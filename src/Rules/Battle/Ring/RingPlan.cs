using System.Numerics;

namespace VexoGame.Rules.Battle.Ring;

/// <summary>
/// The ring's floor: nine tiles, each with spots on a circle where two wrestlers face each other. Tiles and spots share
/// their names, so a spot also tells the tile that lies that way.
/// </summary>
static class RingPlan
{
    /// <summary>The outer tiles lean on the ropes, so that their wrestlers do too.</summary>
    const float RopesOffset = 0.54f;

    const float CornerOffset = RopesOffset / 2.5f;

    /// <summary>The strip before the ropes where nobody stands.</summary>
    const float Margin = 2.15f;

    /// <summary>The spots by their angle, in steps of 45 degrees.</summary>
    static readonly ESpotType[] Circle =
    [
        ESpotType.Left,
        ESpotType.CornerTopLeft,
        ESpotType.Top,
        ESpotType.CornerTopRight,
        ESpotType.Right,
        ESpotType.CornerBottomRight,
        ESpotType.Bottom,
        ESpotType.CornerBottomLeft,
    ];

    static readonly ETileType[] Tiles =
    [
        ETileType.CornerTopLeft,
        ETileType.Top,
        ETileType.CornerTopRight,
        ETileType.Left,
        ETileType.Right,
        ETileType.CornerBottomLeft,
        ETileType.Bottom,
        ETileType.CornerBottomRight,
    ];

    public static ESpotType Opposite(ESpotType spot) => ESpotType.CornerBottomRight - (int)spot;

    public static ETileType TileTowards(ESpotType spot) => Tiles[(int)spot];

    /// <summary>The spot of an outer tile that lies against the ropes or in the corner.</summary>
    public static ESpotType OuterSpot(ETileType tile) => (ESpotType)Array.IndexOf(Tiles, tile);

    public static ESpotType Turn(ESpotType spot, int steps) => Circle[(Array.IndexOf(Circle, spot) + steps) & 7];

    public static bool IsCorner(ETileType tile) =>
        tile
            is ETileType.CornerTopLeft
                or ETileType.CornerTopRight
                or ETileType.CornerBottomLeft
                or ETileType.CornerBottomRight;

    public static bool IsRopes(ETileType tile) =>
        tile is ETileType.Left or ETileType.Right or ETileType.Top or ETileType.Bottom;

    /// <summary>Metres from the middle of the ring; x grows to the left, z towards the bottom.</summary>
    public static Vector3 Point(ETileType tile, ESpotType spot, float ringWidth)
    {
        float size = (ringWidth - Margin) / 3;
        int row = (int)tile / 3 - 1;
        int column = (int)tile % 3 - 1;
        float offset = row != 0 && column != 0 ? CornerOffset : RopesOffset;
        float angle = Array.IndexOf(Circle, spot) * MathF.PI / 4;
        return new Vector3(
            column * (size + offset) + size / 3 * MathF.Cos(angle),
            0,
            row * (size + offset) - size / 3 * MathF.Sin(angle)
        );
    }
}
