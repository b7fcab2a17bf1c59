using VexoGame.Base;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.EarlierCards;

/// <summary>A move as a card with power of its own, which gathers the hype that it costs.</summary>
public sealed class PowerCard(MoveTemplate move, GameData game)
{
    /// <summary>The power at the first level.</summary>
    public int CardPower { get; init; }

    /// <summary>How much of the wrestler's strength comes on top.</summary>
    public float PowerMultiplier { get; init; }

    public int Hype { get; private set; }
    public int MaxHype => HypeCost + game.GameplayConstants.MOVE_MAX_HYPE_OFFSET;
    public bool HasEnoughHypeToUseMove => Hype >= HypeCost;

    int HypeCost => move.MoveData.CostInHype;

    public void SetHype(int hype) => Hype = hype;

    public void AddHype(int hype) => Hype = Math.Clamp(Hype + hype, 0, MaxHype);

    public void FillHype() => Hype = HypeCost;

    public void SubtractHype() => Hype -= HypeCost;

    /// <summary>Whoever ends the match by this card is left with as much health as it has power.</summary>
    public void ReduceHealthToExecuteFinisher(PlayerData participant) =>
        participant.WrestlerTemplate.Health = CardPower;

    public int GetTotalPower(PlayerData participant) => GetUpdatedPower() + CurrentPowerBonus(participant);

    public int GetUpdatedPower() =>
        Utils.IncreaseStatByLevel(CardPower, move.Level, game.GameConstants.FACTOR_LEVEL_INCREASEMENT);

    public int CurrentPowerBonus(PlayerData participant) =>
        MathfUtils.RoundToInt(
            PowerMultiplier
                * participant.WrestlerTemplate.Strength
                * game.GameplayConstants.WRESTLER_POWER_FACTOR
                / game.GameplayConstants.MOVES_BREAKPOINT
        );
}
