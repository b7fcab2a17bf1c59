using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Rules.Battle;

/// <summary>Fills by its wrestler's plain speed; whoever fills it first acts.</summary>
public sealed class ABSActionMeter(WrestlerTemplate wrestler)
{
    public float ActionMeter { get; private set; }

    public void UpateMeter() => ActionMeter += wrestler.Speed;

    public void ResetMeter() => ActionMeter = 0;
}
