using System.Numerics;

namespace VexoGame.Rules.Battle.Ring;

/// <summary>
/// The ring's floor: nine tiles, each with spots on a circle where two wrestlers face each other, and a tile beyond each
/// of the ropes. Tiles and spots share their names, so a spot also tells the tile that lies that way.
/// </summary>
static class RingPlan
{
    /// <summary>The outer tiles lean on the ropes, so that their wrestlers do too.</summary>
    const float RopesOffset = 0.54f;

    const float CornerOffset = RopesOffset / 2.5f;

    const float OutsideOffset = 0.32f;

    /// <summary>The strip before the ropes where nobody stands.</summary>
    const float Margin = 2.15f;

    /// <summary>The spots by their angle, in steps of 45 degrees.</summary>
    static readonly ESpotType[] _circle =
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

    static readonly ETileType[] _tiles =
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

    /// <summary>In the order of the tiles beyond them.</summary>
    static readonly ETileType[] _ropesTiles = [ETileType.Top, ETileType.Right, ETileType.Left, ETileType.Bottom];

    public static ESpotType Opposite(ESpotType spot) => ESpotType.CornerBottomRight - (int)spot;

    public static ETileType TileTowards(ESpotType spot) => _tiles[(int)spot];

    /// <summary>The spot of an outer tile that lies against the ropes or in the corner.</summary>
    public static ESpotType OuterSpot(ETileType tile) => (ESpotType)Array.IndexOf(_tiles, tile);

    public static ESpotType Turn(ESpotType spot, int steps) => _circle[(Array.IndexOf(_circle, spot) + steps) & 7];

    public static bool IsCorner(ETileType tile) =>
        tile
            is ETileType.CornerTopLeft
                or ETileType.CornerTopRight
                or ETileType.CornerBottomLeft
                or ETileType.CornerBottomRight;

    public static bool IsRopes(ETileType tile) => _ropesTiles.Contains(tile);

    public static bool IsOutside(ETileType tile) => tile is >= ETileType.TopOut and <= ETileType.BottomOut;

    /// <summary>Where a pair lands that goes over the ropes.</summary>
    public static ETileType Beyond(ETileType ropes) => ETileType.TopOut + Array.IndexOf(_ropesTiles, ropes);

    /// <summary>Of the two spots beyond the ropes, the one of whoever pushed the other out.</summary>
    public static ESpotType FirstSpotOutside(ETileType tile) => Turn(Opposite(OuterSpot(Before(tile))), 2);

    /// <summary>Metres from the middle of the ring; x grows to the left, z towards the bottom.</summary>
    public static Vector3 Point(ETileType tile, ESpotType spot, float ringWidth)
    {
        float size = (ringWidth - Margin) / 3;
        var inner = IsOutside(tile) ? Before(tile) : tile;
        int row = (int)inner / 3 - 1;
        int column = (int)inner % 3 - 1;
        float distance =
            IsOutside(tile) ? size * 3 + OutsideOffset
            : row != 0 && column != 0 ? size + CornerOffset
            : size + RopesOffset;
        float angle = Array.IndexOf(_circle, spot) * MathF.PI / 4;
        return new Vector3(
            column * distance + size / 3 * MathF.Cos(angle),
            IsOutside(tile) ? -RingTileController.Drop : 0,
            row * distance - size / 3 * MathF.Sin(angle)
        );
    }

    static ETileType Before(ETileType outside) => _ropesTiles[outside - ETileType.TopOut];
}
