using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Flow;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle;

/// <summary>
/// The shared record of a running battle. The rules announce here what happens, for the arena to show; taps of the
/// player and the AI come in the same way. A flag named isAI tells whose wrestler is meant.
/// </summary>
public sealed partial class GameplayDataStore
{
    bool _fightStarted;

    public GameplayDataStore(
        BattleContext context,
        GameplayTimerManager timers,
        WrestlerTemplate player,
        WrestlerTemplate opponent
    )
    {
        PlayerData = new PlayerData(false, player, context, this, timers);
        OpponentData = new PlayerData(true, opponent, context, this, timers);
        MatchTimer = new MatchTimer(context, this, timers);
    }

    public PlayerData PlayerData { get; }
    public PlayerData OpponentData { get; }
    public MatchTimer MatchTimer { get; }

    /// <summary>True from the first turn on.</summary>
    public bool FightStarted
    {
        get => _fightStarted;
        set
        {
            if (value && !_fightStarted)
                OnFightStarted?.Invoke();
            _fightStarted = value;
        }
    }

    public PlayerData? CurrentAttacker { get; set; }
    public PlayerData? CurrentDefender { get; set; }
    public PlayerData? Winner { get; set; }
    public PlayerData? Loser { get; set; }
    public bool IsGameOver { get; set; }
    public EVictoryConditionType MatchFinishCondition { get; set; }
    public EBattleStates LastState { get; set; }
    public bool IsGamePause { get; set; }

    /// <summary>A pinned wrestler has got free and play goes on.</summary>
    public bool BreakOut { get; set; }
    public int BreakoutCount { get; set; }
    public bool FinisherSuccess { get; set; }

    /// <summary>A special has cut another one since the last ordinary turn.</summary>
    public bool IsSpecialInterrupted { get; set; }

    /// <summary>How often the AI takes its chances, in percent.</summary>
    public float AiSpecialUseChances { get; set; }

    /// <inheritdoc cref="AiSpecialUseChances"/>
    public float AiFinisherUseChances { get; set; }

    /// <inheritdoc cref="AiSpecialUseChances"/>
    public float AiConsumableUseChances { get; set; }

    /// <summary>The AI keeps its hands off its buttons.</summary>
    public bool IsAiAutoClickDisable { get; set; }

    public MoveStats MoveStats { get; } = new();

    /// <summary>How often each move was used; the opponent's begin with "adv_".</summary>
    public Dictionary<string, int> MovesUsed { get; } = [];

    /// <summary>What each move did: by its number in the battle, the move and its damage.</summary>
    public Dictionary<string, Dictionary<string, int>> DamageByMoves { get; } = [];

    /// <summary>What the moves have done, told line by line.</summary>
    public List<string> ExecutionTexts { get; } = [];

    /// <summary>"ko" once a wrestler has gone down.</summary>
    public string FinishType { get; set; } = "";

    /// <summary>Either of the two is down.</summary>
    public bool IsWrestlerDead => PlayerData.WrestlerTemplate.IsDead || OpponentData.WrestlerTemplate.IsDead;

    public PlayerData GetParticipant(bool isAI) => isAI ? OpponentData : PlayerData;

    public PlayerData GetOpponentOf(PlayerData participant) => GetParticipant(!participant.IsAI);
}

/// <summary>What the current move has done so far, and what its record will say.</summary>
public sealed class MoveStats
{
    readonly List<StatusEffect> _recentEffects = [];

    /// <summary>The attacker has got hold of the defender, and keeps it from move to move.</summary>
    public bool IsHeld { get; private set; }
    public PlayerData? Attacker { get; private set; }
    public PlayerData? Defender { get; private set; }

    public int Damage { get; private set; }
    public bool IsCurrentMoveCounter { get; private set; }
    public bool IsCurrentMoveEvasion { get; private set; }

    /// <summary>Each part of a move is recorded once at most.</summary>
    public bool IsCurrentMoveAnalyticsSent { get; private set; }
    public IReadOnlyList<StatusEffect> RecentActivatedStatusEffects => _recentEffects;

    /// <summary>A part that was cut off before its blow has left its mark, which isn't the next move's.</summary>
    public void Reset() => (IsHeld, Damage, IsCurrentMoveCounter, IsCurrentMoveEvasion) = (false, 0, false, false);

    public void IncreaseDamage(int damage) => Damage += damage;

    public void SetHold(PlayerData attacker, PlayerData defender) =>
        (Attacker, Defender, IsHeld) = (attacker, defender, true);

    /// <summary>Marks a counter or an evasion; other parts need no mark.</summary>
    public void ToggleCurrentMoveBool(AnimationType type, bool value)
    {
        if (type == AnimationType.Counter)
            IsCurrentMoveCounter = value;
        else if (type == AnimationType.Evasion)
            IsCurrentMoveEvasion = value;
    }

    public void ToggleCurrentMoveAnalyticSentBool(bool value) => IsCurrentMoveAnalyticsSent = value;

    public void UpdateActivatedStatusEffectList(StatusEffect effect) => _recentEffects.Add(effect);

    public void ClearRecentlyActivatedStatusEffectsList() => _recentEffects.Clear();
}
