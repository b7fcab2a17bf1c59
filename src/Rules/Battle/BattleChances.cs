using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle;

/// <summary>Whether an attack is evaded, countered or followed by another: speed, charisma and affinity decide.</summary>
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
    public bool CanPerformCounter(PlayerData attacker, PlayerData defender) => !CanPerformComboAttack(attacker, defender);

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

    /// <summary>Affinities beat each other in a ring: 1 beats 3, 3 beats 2, 2 beats 1.</summary>
    public float GetAffinityComboMultiplier(PlayerData attacker, PlayerData defender) =>
        (attacker.WrestlerTemplate.Data.Affinity, defender.WrestlerTemplate.Data.Affinity) switch
        {
            (EAffinityType.AFFINITY1, EAffinityType.AFFINITY3)
            or (EAffinityType.AFFINITY2, EAffinityType.AFFINITY1)
            or (EAffinityType.AFFINITY3, EAffinityType.AFFINITY2) => context.Constants.STRONG_AFFINITY_COMBO_MULT,
            (EAffinityType.AFFINITY3, EAffinityType.AFFINITY1)
            or (EAffinityType.AFFINITY1, EAffinityType.AFFINITY2)
            or (EAffinityType.AFFINITY2, EAffinityType.AFFINITY3) => context.Constants.WEAK_AFFINITY_COMBO_MULT,
            _ => context.Constants.NORMAL_AFFINITY_COMBO_MULT,
        };

    int Draw() => context.RulesRandom.Next(0, 100);
}
