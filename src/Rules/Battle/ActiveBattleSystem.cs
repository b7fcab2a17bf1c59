using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Rules.Battle;

/// <summary>Finds whose turn it is: both wrestlers' meters fill by their speed, and the first full one acts.</summary>
public sealed class ActiveBattleSystem(PlayerData player, PlayerData opponent)
{
    const float ActionMeterThreshold = 1000;

    /// <summary>Empties the winner's meter; the other keeps its value.</summary>
    public PlayerData GetActiveWrestler()
    {
        if (!CanAct(player) && !CanAct(opponent))
        {
            Logger.LogError("Both the wrestlers are stunned. Contact developers.");
            return player;
        }
        do
        {
            player.UpdateActionMeter();
            opponent.UpdateActionMeter();
        } while (!IsReady(player) && !IsReady(opponent));

        var active =
            !IsReady(opponent) ? player
            : !IsReady(player) ? opponent
            : GetWrestlerWithMaxActionValue();
        active.ResetActionMeter();
        return active;
    }

    /// <summary>The player wins a tie.</summary>
    public PlayerData GetWrestlerWithMaxActionValue() =>
        player.GetActionMeterValue() >= opponent.GetActionMeterValue() ? player : opponent;

    /// <summary>Empties whichever meter is full.</summary>
    public void ResetWrestlersActionMeter()
    {
        foreach (var participant in (PlayerData[])[player, opponent])
            if (IsFull(participant))
                participant.ResetActionMeter();
    }

    static bool IsFull(PlayerData participant) => participant.GetActionMeterValue() >= ActionMeterThreshold;

    /// <summary>Whoever is stunned with a full meter keeps it for later.</summary>
    static bool IsReady(PlayerData participant) => CanAct(participant) && IsFull(participant);

    /// <summary>A stunned wrestler's meter stands still; one without any speed could wait for ever.</summary>
    static bool CanAct(PlayerData participant) =>
        !participant.IsStunStatusEffectActive && participant.WrestlerTemplate.Speed > 0;
}
