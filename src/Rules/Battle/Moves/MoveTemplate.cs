using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Moves;

/// <summary>What a card plays: a move of some level, and its pauses.</summary>
public sealed class MoveTemplate(MoveData moveData)
{
    GameplayTimerManager? _clock;
    float _restStart;

    public string Id => moveData.Id;
    public MoveData MoveData => moveData;
    public int MaxLevel { get; } = moveData.MoveDefinitionData.MoveProgression?.MaxLevel ?? 0;
    public int Level { get; private set; } = 1;

    public string IconName => moveData.IconId;

    /// <summary>The clips of both wrestlers, from the moment a battle has loaded them.</summary>
    public CardMoveClipData MoveClip { get; private set; } = CardMoveClipData.None;

    /// <summary>Seconds of rest after use.</summary>
    public int Cooldown => moveData.MoveDefinitionData.Cooldown;

    /// <summary>Seconds of rest at the start of a battle.</summary>
    public int InitialCooldown => moveData.MoveDefinitionData.InitialCooldown;

    public bool IsCoolDownActive { get; private set; }
    public bool IsInitialCoolDownActive { get; private set; }

    /// <summary>How much of the current rest is still to come, from 1 down to 0.</summary>
    public float RestLeft =>
        IsCoolDownActive ? GetLeft(Cooldown)
        : IsInitialCoolDownActive ? GetLeft(InitialCooldown)
        : 0;

    public float SecondsOfRestLeft => RestLeft * (IsCoolDownActive ? Cooldown : InitialCooldown);

    /// <summary>The rest after use begins (true) or ends.</summary>
    public event Action<bool>? OnCoolDownActivated;

    public EMoveType MoveType => moveData.MoveType;
    public bool IsBasicCard => moveData.MoveType == EMoveType.Basic;
    public bool IsSpecialCard => moveData.MoveType == EMoveType.Special;
    public bool IsConsumableMove => moveData.MoveType == EMoveType.Consumable;
    public bool IsFinisherCard => moveData.MoveType == EMoveType.Finisher;

    /// <summary>The move is one clip, and not a choreography that can be evaded or countered.</summary>
    public bool IsOldMove => MoveClip.HasClip(AnimationType.Default);

    /// <summary>What the move leaves on somebody, if anything: the last effect that its level has unlocked.</summary>
    public MoveActionDetailsData? Effect =>
        moveData
            .GetAbilities(EMoveAction.APPLYSTATUSEFFECTABILITY)
            .LastOrDefault(ability =>
                !ability.HasRequirements
                || ability.MoveRequirements.Any(group => group.Entries.Any(entry => entry.MeetsTheRequirement(Level)))
            );

    public void SetLevel(int level) => Level = Math.Max(1, Math.Min(level, MaxLevel));

    /// <summary>Loads the clips, and forgets the rests of an earlier battle, whose timers went with it.</summary>
    public void PrepareForBattle(ClipLibrary clips)
    {
        MoveClip = clips.GetMoveClips(moveData.AnimationData);
        IsCoolDownActive = false;
        IsInitialCoolDownActive = false;
    }

    /// <summary>A move grows no further than its wrestler's rank, and each level costs move cards.</summary>
    public bool CanLevelUpMove(int wrestlerRank, IPlayerView player) =>
        Level < MaxLevel
        && wrestlerRank > Level
        && moveData.MoveDefinitionData.MoveProgression?.MoveProgressionDetails.FirstOrDefault(IsNextLevel) is { } next
        && next.MoveProgressionItems.FirstOrDefault() is { } price
        && player.GetItemCount(price.ItemMoveId) >= price.Amount;

    public void ActivateCoolDown(GameplayTimerManager timers, Action onEnd)
    {
        IsCoolDownActive = true;
        BeginRest(timers);
        timers.CreateTimer(Cooldown, false, _ =>
        {
            IsCoolDownActive = false;
            OnCoolDownActivated?.Invoke(false);
            onEnd();
        });
        OnCoolDownActivated?.Invoke(true);
    }

    public void ActivateInitialCooldown(GameplayTimerManager timers)
    {
        IsInitialCoolDownActive = InitialCooldown != 0;
        if (!IsInitialCoolDownActive)
            return;
        BeginRest(timers);
        timers.CreateTimer(InitialCooldown, false, _ => IsInitialCoolDownActive = false);
    }

    public JsonMap Serialize() =>
        new()
        {
            ["id"] = Id,
            ["CurrentLevel"] = (long)Level,
            ["MaxLevel"] = (long)MaxLevel,
        };

    void BeginRest(GameplayTimerManager clock)
    {
        _clock = clock;
        _restStart = clock.Time;
    }

    float GetLeft(float seconds) =>
        _clock == null || seconds <= 0 ? 0 : Math.Clamp(1 - (_clock.Time - _restStart) / seconds, 0, 1);

    bool IsNextLevel(MoveProgressionDetailsData detail) => detail.Level == Level + 1;
}
