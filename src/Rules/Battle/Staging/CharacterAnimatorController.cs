using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Staging;

/// <summary>
/// Drives one wrestler's animator: puts a move's clips into place, and reports when they end, what they do on the way
/// and when the wrestler is ready for more.
/// </summary>
public sealed class CharacterAnimatorController
{
    /// <summary>A wrestler is ready for the next move before its clip has quite ended.</summary>
    const float ReadyShare = 0.75f;

    const float FinisherLoopDelay = 0.1f;

    readonly GameplayTimerManager _timers;
    readonly RingTileController _ring;
    readonly List<int> _activeTimers = [];
    AnimationType _actionType;

    public CharacterAnimatorController(
        WrestlerType side,
        CommonClips clips,
        GameplayTimerManager timers,
        RingTileController ring
    )
    {
        Side = side;
        Animator = new WrestlerAnimator(clips);
        _timers = timers;
        _ring = ring;
        Animator.EventReached += OnClipEvent;
        Animator.ClipEnded += FinishEvent;
    }

    public event Action<CharacterAnimatorController, AnimationState>? OnStarted;
    public event Action<CharacterAnimatorController, AnimationState>? OnFinished;

    /// <summary>A part of a move has ended and the next one follows.</summary>
    public event Action<CharacterAnimatorController>? OnActionSubStateUpdated;

    public event Action<CharacterAnimatorController>? OnIsReadyToShowActionAnimation;
    public event Action<CharacterAnimatorController, string>? OnEventHappened;
    public event Action<CharacterAnimatorController, string>? OnUpdateCameraEvent;
    public event Action? OnPinCameraEvent;

    /// <summary>The clip asks for slow motion (true) or ends it.</summary>
    public event Action<bool>? OnSlowMotion;

    /// <summary>Whatever the cut move had put on show (props, glows) has to go.</summary>
    public event Action? OnEffectsReset;

    public WrestlerType Side { get; }
    public WrestlerAnimator Animator { get; }
    public AnimationState CurrentAnimationState { get; private set; }
    public ActionState CurrentActionState { get; private set; }

    /// <summary>The part of a move that the running clip shows.</summary>
    public AnimationType CurrentAnimationType =>
        Animator.Node switch
        {
            AnimatorNode.ActionStart => AnimationType.Start,
            AnimatorNode.Action or AnimatorNode.SpecialAction => _actionType,
            AnimatorNode.ActionCombo => AnimationType.Combo,
            AnimatorNode.ActionRecover => AnimationType.ActionRecover,
            _ => AnimationType.Default,
        };

    /// <summary>How this wrestler poses over a beaten foe, and how the foe lies there.</summary>
    public void AssignFinisherClip(BattleClip? attackLoop, BattleClip? defenceLoop)
    {
        Animator[AnimatorNode.FinisherLoopAtk] = attackLoop ?? Animator[AnimatorNode.FinisherLoopAtk];
        Animator[AnimatorNode.FinisherLoopDef] = defenceLoop ?? Animator[AnimatorNode.FinisherLoopDef];
    }

    public void ShowGenericAnimation(AnimationState state, float blendTrigger = 0)
    {
        CancelTimers();
        Animator.BlendTrigger = blendTrigger;
        if (state is AnimationState.CommonCelebration or AnimationState.CommonDefeat or AnimationState.Defeat)
            Animator.ReturnToIdle = false;
        Animator.IsComboSequenceAction = false;
        _ring.UpdateWrestlersPositions();
        ShowAnimation(state, false);
        if (state == AnimationState.Idle)
            CreateOnReadyTimer(Animator.Clip.Length);
    }

    public void ShowActionAnimation(
        ActionState actionState,
        CardMoveClipData moveClip,
        ActionClipType position,
        AnimationType type,
        bool isSequenceMove
    )
    {
        var clips = Take(actionState, moveClip, type);
        var clip = clips.Find(type, position);
        Animator[AnimatorNode.Action] = clip;
        Animator.IsComboSequenceAction = false;
        ShowAnimation(AnimationState.Action, isSequenceMove);
        CreateOnReadyTimer(clip?.Length ?? 0);
    }

    public void ShowChoreography(
        ActionState actionState,
        CardMoveClipData moveClip,
        ActionClipType position,
        AnimationType endType,
        bool hasCombo
    )
    {
        var clips = Take(actionState, moveClip, endType);
        var start = clips.Find(AnimationType.Start, position);
        var end = clips.Find(endType, position);
        var combo = clips.Find(AnimationType.Combo, position);
        // An ending that is made for a place brings its own way of getting up.
        var endsAt = clips.TryGetClip(endType, position, out _) ? position : ActionClipType.Default;
        clips.TryGetClip(AnimationType.ActionRecover, endsAt, out var recover);
        if (endType != AnimationType.Hit)
            recover = null;

        Animator[AnimatorNode.ActionStart] = start ?? Animator[AnimatorNode.ActionStart];
        Animator[AnimatorNode.Action] = end;
        Animator[AnimatorNode.ActionCombo] = combo;
        Animator[AnimatorNode.ActionRecover] = recover;
        Animator.IsComboSequenceAction = hasCombo;
        Animator.HasActionRecover = recover != null;
        Animator.IsSequenceWithoutStartAction = start == null;
        ShowAnimation(AnimationState.Action, true);

        float length = Length(start) + Length(end) + (hasCombo ? Length(combo) : 0) + Length(recover);
        CreateOnReadyTimer(length * ReadyShare);

        static float Length(BattleClip? clip) => clip?.Length ?? 0;
    }

    public void ShowSpecialAnimation(
        ActionState actionState,
        CardMoveClipData moveClip,
        bool isFinisher,
        ActionClipType position,
        AnimationType type
    )
    {
        var clip = Take(actionState, moveClip, type).Find(type, position);
        Animator.ReturnToIdle = true;
        if (isFinisher)
            CreateTimer(FinisherLoopDelay, () =>
            {
                Animator.ReturnToIdle = false;
                Animator.IsWinner = actionState == ActionState.Attack;
            });
        Animator[AnimatorNode.SpecialAction] = clip;
        Animator.IsComboSequenceAction = false;
        Animator.HasActionRecover = false;
        ShowAnimation(AnimationState.SpecialAction, false);
        CreateOnReadyTimer(clip?.Length ?? 0);
    }

    public void EndComboFromChoreagraphy() => Animator.IsComboSequenceAction = false;

    public void EndChoreography()
    {
        ClearSequence();
        FinishEvent();
    }

    /// <summary>Back to idle whatever plays.</summary>
    public void ForceIdleAnimation()
    {
        CancelTimers();
        OnEffectsReset?.Invoke();
        OnSlowMotion?.Invoke(false);
        CurrentActionState = ActionState.None;
        CurrentAnimationState = AnimationState.Idle;
        ClearSequence();
        Animator.ReturnToIdle = true;
        Animator.IsWinner = false;
        if (Animator.Node != AnimatorNode.Idle)
            Animator.Play(AnimatorNode.Idle);
        OnStarted?.Invoke(this, AnimationState.Idle);
    }

    AnimationClipData Take(ActionState actionState, CardMoveClipData moveClip, AnimationType type)
    {
        CancelTimers();
        _actionType = type;
        CurrentActionState = actionState;
        return actionState == ActionState.Attack ? moveClip.AttackClipData : moveClip.ReceiveAttackClipData;
    }

    /// <summary>
    /// Only a change of state begins a clip. The presentation always does: wrestlers enter the arena in that state.
    /// </summary>
    void ShowAnimation(AnimationState state, bool isSequenceMove)
    {
        if (state == CurrentAnimationState && state != AnimationState.Presentation)
            return;
        CurrentAnimationState = state;
        Animator.IsSequenceAction = isSequenceMove;
        Animator.SetTrigger(state);
        OnStarted?.Invoke(this, state);
    }

    void ClearSequence()
    {
        Animator.IsComboSequenceAction = false;
        Animator.IsSequenceAction = false;
        Animator.IsSequenceWithoutStartAction = false;
        Animator.HasActionRecover = false;
    }

    void FinishEvent()
    {
        if (Animator.IsComboSequenceAction || Animator.IsSequenceAction || Animator.HasActionRecover)
        {
            OnActionSubStateUpdated?.Invoke(this);
            Animator.IsSequenceAction = false;
            return;
        }
        int playing = Animator.ClipsPlayed;
        OnFinished?.Invoke(this, CurrentAnimationState);
        if (Animator.ClipsPlayed == playing)
            CurrentAnimationState = AnimationState.Idle;
    }

    void OnClipEvent(ClipEvent happened)
    {
        switch (happened.Function)
        {
            case "UpdateEvent":
                OnEventHappened?.Invoke(this, happened.Text);
                break;
            case "UpdateCameraEvent":
                OnUpdateCameraEvent?.Invoke(this, happened.Text);
                break;
            case "PinCameraEvent":
                OnPinCameraEvent?.Invoke();
                break;
            case "StartSlowMotion":
                OnSlowMotion?.Invoke(true);
                break;
            case "StopSlowMotion":
                OnSlowMotion?.Invoke(false);
                break;
        }
    }

    void CreateOnReadyTimer(float length) =>
        CreateTimer(length * ReadyShare, () => OnIsReadyToShowActionAnimation?.Invoke(this));

    void CreateTimer(float seconds, Action onTick)
    {
        _activeTimers.Add(_timers.CreateTimer(seconds, false, Tick));

        void Tick(int id)
        {
            _activeTimers.Remove(id);
            onTick();
        }
    }

    void CancelTimers()
    {
        foreach (int id in _activeTimers)
            _timers.CancelTimer(id);
        _activeTimers.Clear();
    }
}
