using VexoGame.BattleScene.Match;

namespace VexoGame.UI;

public sealed partial class ReferenceHolder
{
    /// <summary>The match that the player prepares, fights or has just fought.</summary>
    public MatchController MatchControllerInstance
    {
        get => field ?? throw new InvalidOperationException("Whoever starts the game has to set the match first.");
        set;
    }
}
