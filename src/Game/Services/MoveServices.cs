using VexoGame.Base;

namespace VexoGame.Services;

/// <summary>The moves that wrestlers train.</summary>
public sealed class MoveServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    /// <summary>Gives the new level.</summary>
    public Task<Outcome<int>> LevelUpMove(string moveId, string characterId) =>
        Post(
            "move-level-up",
            "LevelUpMove",
            new { moveId, characterId },
            reply => reply.Body.Int("newLevel"),
            Refresh.Awaited
        );
}
