using VexoGame.Engine;

namespace VexoGame.BattleScene.Arena;

/// <summary>Draw the ring and all around it, but no wrestlers.</summary>
static class ArenaShaders
{
    /// <param name="kind">What is drawn, if it isn't solid: "CANVAS", "CROWD", "BEAM" or "PAINTING".</param>
    public static GlProgram Load(params string[] kind) => new(typeof(ArenaShaders).Assembly, "arena", kind);
}
