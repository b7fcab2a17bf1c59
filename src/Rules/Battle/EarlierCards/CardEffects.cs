using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.EarlierCards;

/// <summary>Does one of the things that a card does, and notes it in the battle's texts.</summary>
public abstract class CardEffect(GameData game, GameplayDataStore store)
{
    public abstract ECardEffect CardEffectType { get; }

    protected GameplayDataStore Store => store;

    /// <param name="effect">Which of the card's effects this one is.</param>
    public virtual void Execute(PlayerData attacker, PlayerData defender, MoveExecutionData data, int effect) { }

    public int GetPower(PlayerData participant, CardEffectData data) =>
        Grow(participant, data, participant.WrestlerTemplate.Strength, game.GameplayConstants.MOVES_BREAKPOINT);

    public int GetHype(PlayerData participant, CardEffectData data) =>
        Grow(
            participant,
            data,
            participant.WrestlerTemplate.Charisma,
            game.GameplayConstants.MOVES_BREAKPOINT * game.GameplayConstants.MOVES_TO_SIGNATURE
        );

    /// <summary>The base grows with the card's level, the rest with the wrestler's stat.</summary>
    int Grow(PlayerData participant, CardEffectData data, int stat, float divisor) =>
        MathfUtils.RoundToInt(
            data.Multiplier * stat * game.GameplayConstants.WRESTLER_POWER_FACTOR / divisor
                + Utils.IncreaseStatByLevel(
                    (int)data.Base,
                    participant.CurrentMove?.Level ?? 1,
                    game.GameConstants.FACTOR_LEVEL_INCREASEMENT
                )
        );
}

/// <summary>Hurts the opponent, down to nothing at most.</summary>
public sealed class DamageCardEffect(GameData game, GameplayDataStore store) : CardEffect(game, store)
{
    public override ECardEffect CardEffectType => ECardEffect.DecreaseOpponentHealth;

    public override void Execute(PlayerData attacker, PlayerData defender, MoveExecutionData data, int effect)
    {
        int damage = GetPower(attacker, data.CardEffectsData[effect]);
        Store.MoveStats.IncreaseDamage(damage);
        var wrestler = defender.WrestlerTemplate;
        wrestler.Health = Math.Max(0, wrestler.Health - damage);
        Store.ExecutionTexts.Add(
            damage == 0
                ? $"{wrestler.Name} didn't take any damage"
                : $"<color=red>{wrestler.Name} takes {damage} damage</color>\n"
                    + $"it's health was reduced to {wrestler.Health}"
        );
    }
}

/// <summary>Throws the opponent, who may fall below nothing.</summary>
public sealed class ThrowCardEffect(GameData game, GameplayDataStore store) : CardEffect(game, store)
{
    public override ECardEffect CardEffectType => ECardEffect.Throw;

    public override void Execute(PlayerData attacker, PlayerData defender, MoveExecutionData data, int effect)
    {
        int damage = GetPower(attacker, data.CardEffectsData[effect]);
        Store.MoveStats.IncreaseDamage(damage);
        var wrestler = defender.WrestlerTemplate;
        wrestler.Health -= damage;
        Store.ExecutionTexts.Add(
            $"<color=red>{attacker.WrestlerTemplate.Name}</color> throws <color=red>{wrestler.Name}</color> and deals "
                + $"{damage} damage\nit's health was reduced to {wrestler.Health}"
        );
    }
}

/// <summary>Heals whoever plays the card, completely.</summary>
public sealed class RestoreHealthCardEffect(GameData game, GameplayDataStore store) : CardEffect(game, store)
{
    public override ECardEffect CardEffectType => ECardEffect.RestoreWrestlerHealth;

    public override void Execute(PlayerData attacker, PlayerData defender, MoveExecutionData data, int effect)
    {
        var wrestler = attacker.WrestlerTemplate;
        wrestler.Health = wrestler.MaxHealth;
        Store.ExecutionTexts.Add($"Restoring {wrestler.Name}'s health to {wrestler.Health}");
    }
}
