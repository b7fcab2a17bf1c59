namespace VexoGame.Rules.Sheets;

/// <summary>
/// How often the AI takes its chances, in percent. It thinks of one card at a time and often can't pay for that one, so
/// it does far fewer specials than the number says.
/// </summary>
public sealed class AIConfiguration(Row row)
{
    public float SpecialChance { get; } = row.Float("aiSpecialChance", 75);
    public float FinisherChance { get; } = row.Float("aiFinisherChance", 60);
}

/// <summary>The battle's tuning, and a few limits.</summary>
public sealed class GameplayConstants(Row row)
{
    /// <summary>Seconds between two ticks of a status effect.</summary>
    public const float STATUS_EFFECT_INTERVAL = 1;
    public const int MAX_YELLOW_STARS = 5;

    public int MIN_DAMAGE_OUTPUT { get; } = row.Int("minDamageOutput", 50);
    public float ATTACKER_EVASION_MULT { get; } = row.Int("Attacker_Evasion_Mult", 1);

    /// <summary>Percentage points that each chained combo takes off the chance of the next.</summary>
    public float DECAY_COMBO_CHANCE { get; } = row.Int("Decay_Combo_Chance", 10);
    public float STRONG_AFFINITY_COMBO_MULT { get; } = row.Float("StrongAffinity_Combo_Mult", 1.5f);
    public float NORMAL_AFFINITY_COMBO_MULT { get; } = row.Int("NormalAffinity_Combo_Mult", 1);
    public float WEAK_AFFINITY_COMBO_MULT { get; } = row.Float("WeakAffinity_Combo_Mult", 0.5f);
    public int USERNAME_MAX_CHARS { get; } = row.Int("usernameMaxChars", 25);
    public int WRESTLERS_SHOWN_IN_PROFILE { get; } = row.Int("profile_wrestlersShowAmount", 3);

    public AIConfiguration AIConfiguration { get; } = new(row);

    // No battle asks for these.
    public int CONSUMABLE_USE_COUNT { get; } = row.Idle.Int("consumableLimit", 1);
    public float WRESTLER_POWER_FACTOR { get; } = row.Idle.Float("wrestlerPowerFactor", 0.2f);
    public float MOVES_BREAKPOINT { get; } = row.Idle.Float("movesBreakpoint", 12);
    public float MOVES_TO_SIGNATURE { get; } = row.Idle.Float("movesToSignature", 6);
    public int MOVE_MAX_HYPE_OFFSET { get; } = row.Idle.Int("maxHypeOffset", 50);

    /// <summary>Percent of the opponent's health below which a finisher is allowed.</summary>
    public int FINISHER_HEALTH_LIMIT { get; } = row.Idle.Int("finisherHealthLimit", 25);
    public float FINISHER_COOLDOWN_TIME { get; } = row.Idle.Float("finisherCooldown", 30);
    public int MAX_HEAT_TOKENS { get; } = row.Idle.Int("maxHeatTokens", 3);
    public int FINISHER_PLACEMENT_IN_STREAK { get; } = row.Idle.Int("finisherPlacementInStreak", 3);
    public int MAX_RELICS_SLOTS { get; } = row.Idle.Int("maxRelicsSlots", 2);
    public int TIME_OUT_IN_MILISECONDS { get; } = row.Idle.Int("timeOut_orvix_request", 20000);
}
