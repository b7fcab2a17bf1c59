using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.EarlierCards;

/// <summary>Decides whether a card works. One that nobody has written a rule for never does.</summary>
public abstract class CardCondition(GameplayConstants constants)
{
    public abstract ECardCondition CardConditionType { get; }

    public virtual bool ShouldExecute(PlayerData participant, PlayerData opponent, CardConditionData data) => false;

    /// <summary>The number that a condition asks for.</summary>
    public int ConditionValue(PlayerData participant, CardConditionData data) =>
        MathfUtils.RoundToInt(
            data.Base
                + data.Multiplier
                    * participant.WrestlerTemplate.Strength
                    * constants.WRESTLER_POWER_FACTOR
                    / constants.MOVES_BREAKPOINT
        );
}

/// <summary>The card always works.</summary>
public sealed class AlwaysCardCondition(GameplayConstants constants) : CardCondition(constants)
{
    public override ECardCondition CardConditionType => ECardCondition.Always;

    public override bool ShouldExecute(PlayerData participant, PlayerData opponent, CardConditionData data) => true;
}

/// <summary>The card waits for heat, which no wrestler gathers.</summary>
public sealed class HeatTokenCardCondition(GameplayConstants constants) : CardCondition(constants)
{
    public override ECardCondition CardConditionType => ECardCondition.HeatTokens;
}
