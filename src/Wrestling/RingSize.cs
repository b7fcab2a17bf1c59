using VexoGame.Rules.Battle.Ring;

namespace VexoGame.Wrestling;

/// <summary>The ring in metres, which measures the same everywhere. The canvas lies at height 0.</summary>
public static class RingSize
{
    public const float HalfRing = RingTileController.ArenaWidth / 2;
    public const float Ropes = 2.75f;

    /// <summary>Above the canvas, from the lowest to the highest.</summary>
    public static readonly float[] RopeHeights = [0.45f, 0.85f, 1.25f];

    /// <summary>The hall's floor.</summary>
    public const float Floor = -RingTileController.Drop;
}
