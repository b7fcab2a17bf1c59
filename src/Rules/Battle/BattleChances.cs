using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle;

/// <summary>Whether an attack is evaded, countered or followed up: speed, charisma and affinity decide.</summary>
public sealed class BattleChances(BattleContext context)
{
    int _decayComboCounter;

    /// <summary>A fast defender evades more often.</summary>
    public bool CanDefenderEvade(PlayerData attacker, PlayerData defender)
    {
        float attack = attacker.WrestlerTemplate.Speed;
        float defence = defender.WrestlerTemplate.Speed;
        float threshold = attack * 100 / (attack + defence) * context.Constants.ATTACKER_EVASION_MULT;
        return threshold <= Draw();
    }

    /// <summary>Who can't follow up is countered.</summary>
    public bool CanPerformCounter(PlayerData attacker, PlayerData defender) =>
        !CanPerformComboAttack(attacker, defender);

    /// <summary>Each combo in a row makes the next one less likely.</summary>
    public bool CanPerformComboAttack(PlayerData attacker, PlayerData defender)
    {
        int attack = attacker.WrestlerTemplate.Charisma;
        int both = attack + defender.WrestlerTemplate.Charisma;
        int share = both == 0 ? 0 : attack * 100 / both;
        float chance =
            GetAffinityComboMultiplier(attacker, defender) * share
            - context.Constants.DECAY_COMBO_CHANCE * _decayComboCounter;
        bool succeeds = chance >= Draw() && chance > 0;
        _decayComboCounter = succeeds ? _decayComboCounter + 1 : 0;
        return succeeds;
    }

    public float GetAffinityComboMultiplier(PlayerData attacker, PlayerData defender)
    {
        var constants = context.Constants;
        var attack = attacker.WrestlerTemplate.Data.Affinity;
        var defence = defender.WrestlerTemplate.Data.Affinity;
        return attack.Beats(defence) ? constants.STRONG_AFFINITY_COMBO_MULT
            : defence.Beats(attack) ? constants.WEAK_AFFINITY_COMBO_MULT
            : constants.NORMAL_AFFINITY_COMBO_MULT;
    }

    int Draw() => context.RulesRandom.Next(0, 100);
}
