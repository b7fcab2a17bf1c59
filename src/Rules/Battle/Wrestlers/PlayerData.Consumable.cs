using VexoGame.Rules.Battle.Moves;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>The card that a wrestler may bring into the ring and that is used up there.</summary>
public sealed partial class PlayerData
{
    int _consumableUseCount;

    public MoveTemplate? ConsumableCard { get; private set; }

    /// <summary>The card is being played.</summary>
    public bool IsConsumableMoveActivated { get; private set; }

    public bool CanUseConsumableCard => ConsumableCard != null && _consumableUseCount > 0 && !IsConsumableMoveActivated;

    /// <summary>A fresh supply; without a new card, of the old one.</summary>
    public void SetConsumableCard(MoveTemplate? card)
    {
        _consumableUseCount = _context.Constants.CONSUMABLE_USE_COUNT;
        ConsumableCard = card ?? ConsumableCard;
    }

    public void ActivateConsumable() => IsConsumableMoveActivated = true;

    public void MarkConsumableCardUsed()
    {
        IsConsumableMoveActivated = false;
        _consumableUseCount--;
    }

    public int GetRemainingConsumableCount() => _consumableUseCount;

    public string? GetConsumableID() => ConsumableCard?.Id;
}
