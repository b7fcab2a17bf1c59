using VexoGame.BattleScene.Match;
using VexoGame.Core.Boot;

namespace VexoGame.Core;

public sealed partial class ReferenceHolder
{
    /// <summary>The match that the player prepares, fights or has just fought.</summary>
    public MatchController MatchControllerInstance
    {
        get => field ??= new(new BackendOffice(), GameCore.Exists ? GameCore.Instance.DebugAttributes : new());
        set;
    }
}
