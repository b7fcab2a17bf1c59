using VexoGame.Base;
using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>One side of a battle: a wrestler with its cards, its meters and whatever it suffers from.</summary>
public sealed class PlayerData
{
    readonly BattleContext _context;
    readonly GameplayDataStore _data;
    readonly GameplayTimerManager _timers;
    readonly List<StatusEffect> _statusEffects = [];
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

    /// <summary>Fills by speed; whoever fills it first acts.</summary>
    public float ActionMeter { get; set; }

    public IReadOnlyList<StatusEffect> StatusEffects => _statusEffects;
    public bool IsStunStatusEffectActive =>
        _statusEffects.Exists(static effect => effect.IsActive && effect.IconId == StatusEffectIconId.STUN);

    /// <summary>The finisher may be tapped now.</summary>
    public bool IsFinisherEnabled { get; private set; }

    /// <summary>The finisher was tapped in time.</summary>
    public bool IsFinisherMoveActivated { get; private set; }
    public bool IsFinisherMissed { get; private set; }

    /// <summary>Sets the health and tells everybody; <paramref name="shown"/> is the number that floats up.</summary>
    public void ChangeHealth(int health, int shown)
    {
        WrestlerTemplate.Health = health;
        _data.OnHealthUpdate?.Invoke(shown, IsAI);
    }

    public bool CanUseSpecialCard(int index) =>
        SpecialCards.ElementAtOrDefault(index) is { IsCoolDownActive: false, IsInitialCoolDownActive: false } move
        && Hype.CurrentLevel >= move.MoveData.CostInHype;

    public void ActivateSpecialMove(int index) => _currentSpecialCardIndex = index;

    public void DeActivateSpecialMove()
    {
        if (!_context.Tuning.DisableSpecialCooldown)
            CurrentSpecialMove?.ActivateCoolDown(_timers, () => _data.OnHypeLevelChange?.Invoke(Hype.CurrentLevel));
        _currentSpecialCardIndex = -1;
    }

    public void StartInitialCooldown()
    {
        foreach (var move in SpecialCards)
            move.ActivateInitialCooldown(_timers);
    }

    public void EnableFinisherMove()
    {
        IsFinisherEnabled = true;
        IsFinisherMissed = false;
        _data.EnableFinisherButton?.Invoke(IsAI);
        _context.Log?.Invoke(
            $"[BattleLog][Pin-Breakout][Finisher] Finisher Enabled for wrestler {WrestlerTemplate.Name}"
        );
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

    public int GetStrength() =>
        MathfUtils.RoundToInt(GetCalculatedValue(EMoveStatModifier.STRENGTH, WrestlerTemplate.Strength));

    public int GetStamina() =>
        MathfUtils.RoundToInt(GetCalculatedValue(EMoveStatModifier.ENDURANCE, WrestlerTemplate.Stamina));

    public float GetCriticalChance() =>
        GetCalculatedValue(EMoveStatModifier.CRITICALCHANCE, WrestlerTemplate.CriticalChance);

    public float GetCriticalDamage() =>
        GetCalculatedValue(EMoveStatModifier.CRITICALDAMAGE, WrestlerTemplate.CriticalDamage);

    public float GetSpeed() => GetCalculatedValue(EMoveStatModifier.SPEED, WrestlerTemplate.Speed);

    /// <summary>A stat with all that changes it now; percentages are of the plain stat.</summary>
    float GetCalculatedValue(EMoveStatModifier stat, float plain)
    {
        float value = plain;
        foreach (var effect in _statusEffects)
            if (
                effect.IsActive
                && effect.Data.StatusEffectType == EStatusEffectType.STAT
                && effect.Data.StatModifier == stat
            )
                value += effect.Data.ScoringType == EMoveScoringType.PERCENT ? effect.Value * plain : effect.Value;
        return value;
    }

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
