using VexoGame.Rules.Battle.Ring;

namespace VexoGame.Wrestling;

/// <summary>The ring in metres, which measures the same everywhere. The canvas lies at height 0.</summary>
public static class RingSize
{
    public const float HalfRing = RingTileController.ArenaWidth / 2;
    public const float Ropes = 2.75f;
    public const float Floor = -RingTileController.Drop;
}
