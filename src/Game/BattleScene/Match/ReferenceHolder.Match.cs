using VexoGame.BattleScene.Match;
using VexoGame.Boot;
using VexoGame.Core;

namespace VexoGame.UI;

public sealed partial class ReferenceHolder
{
    /// <summary>The match that the player prepares, fights or has just fought.</summary>
    public MatchController MatchControllerInstance
    {
        get => field ??= new(new BackendOffice(), GameCore.Exists ? GameCore.Instance.DebugAttributes : new());
        set;
    }
}
