using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Rules.Battle.EarlierCards;

/// <summary>The numbers of a card's conditions and effects, in the order of <see cref="MoveExecution"/>.</summary>
public sealed record MoveExecutionData(
    IReadOnlyList<CardConditionData> CardConditionData,
    IReadOnlyList<CardEffectData> CardEffectsData
);

/// <summary>How a card is played: what has to be so, and what it does then.</summary>
public sealed record MoveExecution(IReadOnlyList<CardCondition> CardConditions, IReadOnlyList<CardEffect> CardEffects)
{
    /// <summary>True when all conditions agree.</summary>
    public bool ShouldExecute(PlayerData attacker, PlayerData opponent, MoveExecutionData data) =>
        CardConditions
            .Zip(data.CardConditionData)
            .All(card => card.First.ShouldExecute(attacker, opponent, card.Second));
}
