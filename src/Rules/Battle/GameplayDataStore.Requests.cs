namespace VexoGame.Rules.Battle;

/// <summary>What the player and the AI ask of the rules.</summary>
public sealed partial class GameplayDataStore
{
    public Action<bool, int>? OnSpecialCardClicked;
    public Action<bool>? OnFinisherCardClicked;
    public Action<bool>? OnConsumableCardClicked;

    /// <summary>The AI may answer the player's move with a special now.</summary>
    public Action? CheckAISpecialMove;
}
