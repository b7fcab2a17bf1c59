using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.EarlierCards;

/// <summary>What has to be so for a card to work.</summary>
public enum ECardCondition
{
    Always,
    IsFirstMove,
    IsSecondMove,
    UnlessTakeDamage,
    HeatTokens,
}

/// <summary>What a card does.</summary>
public enum ECardEffect
{
    DecreaseOpponentHealth,
    AddHype,
    Throw,
    DamageUsingHype,
    RestoreWrestlerHealth,
}

/// <summary>One condition of a card: a base, and what the wrestler's strength adds to it.</summary>
public sealed record CardConditionData(ECardCondition CardConditionID, float Base, float Multiplier);

/// <summary>One effect of a card: a base that grows with the card, and what the wrestler's stats add to it.</summary>
public sealed record CardEffectData(ECardEffect CardEffectID, float Base, float Multiplier);

/// <summary>Relics of one kind.</summary>
public sealed record RelicsData(string RelicsID, int Count);

/// <summary>Every card there is.</summary>
public sealed record AllCardData(IReadOnlyList<MoveData> Cards);

/// <summary>Moves that cards are drawn from together.</summary>
public sealed record MovePool(string Id, IReadOnlyList<string> MoveIds);

/// <summary>All pools of moves.</summary>
public sealed record MovePoolData(IReadOnlyList<MovePool> MovePools);
