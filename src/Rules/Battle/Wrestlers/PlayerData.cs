using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>One side of a battle: a wrestler with its cards, its meters and whatever it suffers from.</summary>
public sealed partial class PlayerData
{
    readonly BattleContext _context;
    readonly GameplayDataStore _data;
    readonly GameplayTimerManager _timers;
    readonly List<StatusEffect> _statusEffects = [];
    readonly ABSActionMeter _actionMeter;
    int _currentSpecialCardIndex = -1;

    public PlayerData(
        bool isAI,
        WrestlerTemplate wrestler,
        BattleContext context,
        GameplayDataStore data,
        GameplayTimerManager timers
    )
    {
        IsAI = isAI;
        WrestlerTemplate = wrestler;
        _context = context;
        _data = data;
        _timers = timers;
        _actionMeter = new ABSActionMeter(wrestler);
        _consumableUseCount = context.Constants.CONSUMABLE_USE_COUNT;
        Hype = new CharacterHype(this, data, timers);
        if (!isAI)
            data.OnClickFillBtn += Hype.IncreaseHype;
        wrestler.PrepareForBattle(context.Clips, context.Tuning.DisableSynergyForBasicMoves);
    }

    public bool IsAI { get; }
    public WrestlerType Side => IsAI ? WrestlerType.AI : WrestlerType.Player;
    public WrestlerTemplate WrestlerTemplate { get; }
    public CharacterHype Hype { get; }
    public int HypeUsed => Hype.ConsumedHype;

    /// <summary>The card of the current turn.</summary>
    public MoveTemplate? CurrentMove { get; set; }
    public IReadOnlyList<MoveTemplate> SpecialCards => WrestlerTemplate.MovesController.SpecialMoves;
    public MoveTemplate? FinisherCard => WrestlerTemplate.MovesController.FinisherMove;
    public MoveTemplate? CurrentSpecialMove => SpecialCards.ElementAtOrDefault(_currentSpecialCardIndex);

    /// <summary>A special of this wrestler waits for its turn, or is being done.</summary>
    public bool IsSpecialMoveActivated => CurrentSpecialMove != null;

    public IReadOnlyList<StatusEffect> StatusEffects => _statusEffects;
    public bool IsStunStatusEffectActive =>
        _statusEffects.Exists(static effect =>
            effect
                is {
                    IsActive: true,
                    Data: { StatusEffectType: EStatusEffectType.STUN, StatModifier: EMoveStatModifier.NONE },
                }
        );

    /// <summary>The finisher may be tapped now.</summary>
    public bool IsFinisherEnabled { get; private set; }

    /// <summary>The finisher was tapped in time.</summary>
    public bool IsFinisherMoveActivated { get; private set; }
    public bool IsFinisherMissed { get; private set; }

    /// <summary>Takes the battle's diary, if anybody keeps one.</summary>
    internal Action<string>? Log => _context.Log;

    /// <summary>Remembers the health at the start of a move.</summary>
    public void InitializeRoundStats() => WrestlerTemplate.UpdateInitialHeath();

    public float GetActionMeterValue() => _actionMeter.ActionMeter;

    public void ResetActionMeter() => _actionMeter.ResetMeter();

    public void UpdateActionMeter()
    {
        if (IsStunStatusEffectActive)
            Log?.Invoke(
                $"<color=blue>[PlayerData] {WrestlerTemplate.Name} Cannot update Action meter. "
                    + "Stun Status Effect is active!</color>"
            );
        else
            _actionMeter.UpateMeter();
    }

    /// <summary>Sets the health and tells everybody; <paramref name="shown"/> is the number that floats up.</summary>
    public void ChangeHealth(int health, int shown)
    {
        WrestlerTemplate.Health = health;
        _data.OnDebugHealthChange?.Invoke(IsAI);
        _data.OnHealthUpdate?.Invoke(shown, IsAI);
    }

    public bool CanUseSpecialCard(int index) => SpecialCards.ElementAtOrDefault(index) is { } move && CanUseCard(move);

    public bool CanUseCard(MoveTemplate move) =>
        move is { IsCoolDownActive: false, IsInitialCoolDownActive: false }
        && Hype.CurrentLevel >= move.MoveData.CostInHype;

    /// <summary>Whether there will be a special to use by then.</summary>
    public bool HasSpecialIn(float seconds) =>
        SpecialCards.Any(move =>
            move.SecondsOfRestLeft <= seconds && Hype.LevelIn(seconds) >= move.MoveData.CostInHype
        );

    public void ActivateSpecialMove(int index) => _currentSpecialCardIndex = index;

    /// <summary>Cards look again at what they may do when a rest ends; the level they hear is always the player's.</summary>
    public void DeActivateSpecialMove()
    {
        if (!_context.Tuning.DisableSpecialCooldown)
            CurrentSpecialMove?.ActivateCoolDown(_timers, () =>
                _data.OnHypeLevelChange?.Invoke(_data.PlayerData.Hype.CurrentLevel)
            );
        _currentSpecialCardIndex = -1;
    }

    public void StartInitialCooldown()
    {
        foreach (var move in SpecialCards)
            move.ActivateInitialCooldown(_timers);
    }

    public void EnableFinisherMove()
    {
        if (IsFinisherEnabled)
        {
            Log?.Invoke(
                "[BattleLog][Pin-Breakout][Finisher] Finisher is already enabled for wrestler " + WrestlerTemplate.Name
            );
            return;
        }
        IsFinisherEnabled = true;
        IsFinisherMissed = false;
        _data.EnableFinisherButton?.Invoke(IsAI);
        Log?.Invoke($"[BattleLog][Pin-Breakout][Finisher] Finisher Enabled for wrestler {WrestlerTemplate.Name}");
    }

    public void ActivateFinisherMove()
    {
        IsFinisherEnabled = false;
        IsFinisherMoveActivated = true;
    }

    public void OnFinisherMissed()
    {
        IsFinisherEnabled = false;
        IsFinisherMissed = true;
    }

    public void DeactivateFinisherMove()
    {
        IsFinisherEnabled = false;
        IsFinisherMissed = false;
        IsFinisherMoveActivated = false;
    }

    public void AddStatusEffect(StatusEffect effect)
    {
        _statusEffects.Add(effect);
        _data.OnStatusEffectActivated?.Invoke(effect, IsAI);
    }

    public void CheckAndStartStatusEffects()
    {
        foreach (var effect in _statusEffects)
        {
            if (effect.IsStarted)
                continue;
            effect.StartEffect();
            _data.OnStatusEffectStarted?.Invoke(effect, IsAI);
        }
    }

    public void UpdateStatusEffects(float seconds)
    {
        foreach (var effect in _statusEffects)
            if (effect.IsActive)
                effect.UpdateEffect(seconds);
    }

    public void RemoveExpiredStatusEffects() => RemoveStatusEffects(static effect => effect.IsExpired);

    public void DisableStatusEffectVfxOnGameOver() => RemoveStatusEffects(static _ => true);

    /// <summary>The effects that change something now.</summary>
    public IEnumerable<StatusEffect> GetStatusEffects(EStatusEffectType type, EMoveStatModifier stat) =>
        _statusEffects.Where(effect =>
            effect.IsActive && effect.Data.StatusEffectType == type && effect.Data.StatModifier == stat
        );

    void RemoveStatusEffects(Predicate<StatusEffect> isOver)
    {
        for (int i = _statusEffects.Count - 1; i >= 0; i--)
        {
            var effect = _statusEffects[i];
            if (!isOver(effect))
                continue;
            _data.OnStatusEffectExpired?.Invoke(effect, IsAI);
            _statusEffects.RemoveAt(i);
        }
    }
}
