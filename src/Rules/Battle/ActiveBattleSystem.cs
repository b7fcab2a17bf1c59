using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Rules.Battle;

/// <summary>Finds whose turn it is: both wrestlers' meters fill by their speed, and the first full one acts.</summary>
public sealed class ActiveBattleSystem(PlayerData player, PlayerData opponent)
{
    const float ActionMeterThreshold = 1000;

    /// <summary>Empties the winner's meter; the other keeps its value. The player wins a tie.</summary>
    public PlayerData GetActiveWrestler()
    {
        float playerSpeed = SpeedOf(player);
        float opponentSpeed = SpeedOf(opponent);
        if (playerSpeed <= 0 && opponentSpeed <= 0)
        {
            Logger.LogError("Both the wrestlers are stunned. Contact developers.");
            return player;
        }
        do
        {
            player.ActionMeter += playerSpeed;
            opponent.ActionMeter += opponentSpeed;
        } while (player.ActionMeter < ActionMeterThreshold && opponent.ActionMeter < ActionMeterThreshold);

        var active = player.ActionMeter >= opponent.ActionMeter ? player : opponent;
        active.ActionMeter = 0;
        return active;
    }

    /// <summary>A stunned wrestler's meter stands still; one without any speed could wait for ever.</summary>
    static float SpeedOf(PlayerData participant) =>
        participant.IsStunStatusEffectActive ? 0 : Math.Max(0, participant.WrestlerTemplate.Speed);
}
