namespace VexoGame.Rules.Battle;

/// <summary>What the player and the AI ask of the rules.</summary>
public sealed partial class GameplayDataStore
{
    public Action<bool, int>? OnSpecialCardClicked;
    public Action<bool>? OnFinisherCardClicked;

    /// <summary>Gives the player hype for nothing, for tests and tools.</summary>
    public Action<int>? OnClickFillBtn;

    /// <summary>The AI may answer the player's move with a special now.</summary>
    public Action? CheckAISpecialMove;
}
