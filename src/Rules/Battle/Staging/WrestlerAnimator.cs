namespace VexoGame.Rules.Battle.Staging;

/// <summary>Every clip slot of a wrestler, and so every place in its animation graph.</summary>
public enum AnimatorNode
{
    Presentation,
    Idle,
    Action,
    ActionStart,
    ActionCombo,
    ActionRecover,
    SpecialAction,
    FinisherLoopAtk,
    FinisherLoopDef,
    CommonCelebration,
    CommonDefeat,
    EnterStage,
}

/// <summary>
/// Plays one wrestler's clips by the clock: fires their events in time and finds the next clip when one ends.
/// It knows nothing of how a clip looks.
/// </summary>
public sealed class WrestlerAnimator
{
    readonly BattleClip?[] _clips = new BattleClip?[Enum.GetValues<AnimatorNode>().Length];
    int _nextEvent;
    bool _ended;

    public WrestlerAnimator(CommonClips clips)
    {
        this[AnimatorNode.Presentation] = clips.Presentation;
        this[AnimatorNode.Idle] = clips.Idle;
        this[AnimatorNode.CommonCelebration] = clips.CommonCelebration;
        this[AnimatorNode.CommonDefeat] = clips.CommonDefeat;
        this[AnimatorNode.EnterStage] = clips.EnterStage;
        Clip = clips.Idle;
        Node = AnimatorNode.Idle;
    }

    /// <summary>A clip has begun, from its start.</summary>
    public event Action? ClipStarted;

    public event Action<ClipEvent>? EventReached;
    public event Action? ClipEnded;

    public AnimatorNode Node { get; private set; }
    public BattleClip Clip { get; private set; }

    /// <summary>Seconds into the clip; a clip that is neither looped nor followed holds its last moment.</summary>
    public float Time { get; private set; }

    /// <summary>Counts the clips begun, so that the same clip played twice can be told apart.</summary>
    public int ClipsPlayed { get; private set; }

    public bool ReturnToIdle { get; set; } = true;
    public bool IsSequenceAction { get; set; }
    public bool IsComboSequenceAction { get; set; }
    public bool HasActionRecover { get; set; }
    public bool IsSequenceWithoutStartAction { get; set; }
    public bool IsWinner { get; set; }

    /// <summary>Chooses between variants of a state's clip, from 0 to 1.</summary>
    public float BlendTrigger { get; set; }

    public BattleClip? this[AnimatorNode node]
    {
        get => _clips[(int)node];
        set => _clips[(int)node] = value;
    }

    /// <summary>Asks for a state; a wrestler that won't return to idle stays in what it plays.</summary>
    public void SetTrigger(AnimationState state)
    {
        switch (state)
        {
            case AnimationState.Idle when !ReturnToIdle:
                break;
            case AnimationState.Action when IsSequenceAction && !IsSequenceWithoutStartAction:
                Play(AnimatorNode.ActionStart);
                break;
            default:
                Play(NodeOf(state));
                break;
        }
    }

    /// <summary>Begins a node's clip now. A node without a clip plays nothing and ends at once.</summary>
    public void Play(AnimatorNode node, float from = 0)
    {
        Node = node;
        Clip = this[node] ?? BattleClip.Nothing;
        Begin(from);
        ClipsPlayed++;
        ClipStarted?.Invoke();
    }

    public void Advance(float seconds)
    {
        if (_ended)
            return;
        Time += seconds;
        int playing = ClipsPlayed;
        while (_nextEvent < Clip.Events.Count && Clip.Events[_nextEvent].Time <= Time)
        {
            EventReached?.Invoke(Clip.Events[_nextEvent++]);
            if (ClipsPlayed != playing)
                return;
        }
        if (Time < Clip.Length)
            return;
        float left = Time - Clip.Length;
        Time = Clip.Length;
        _ended = true;
        ClipEnded?.Invoke();
        if (ClipsPlayed != playing)
            return;
        if (Node is AnimatorNode.Idle or AnimatorNode.FinisherLoopAtk or AnimatorNode.FinisherLoopDef)
            Begin(left);
        else if (Following() is { } next)
            Play(next, left);
    }

    void Begin(float from)
    {
        Time = from;
        _nextEvent = 0;
        _ended = false;
    }

    AnimatorNode? Following() =>
        Node switch
        {
            AnimatorNode.ActionStart => AnimatorNode.Action,
            AnimatorNode.Action or AnimatorNode.ActionCombo when IsComboSequenceAction => AnimatorNode.ActionCombo,
            AnimatorNode.Action or AnimatorNode.ActionCombo when HasActionRecover => AnimatorNode.ActionRecover,
            AnimatorNode.SpecialAction when ReturnToIdle => AnimatorNode.Idle,
            AnimatorNode.SpecialAction => IsWinner ? AnimatorNode.FinisherLoopAtk : AnimatorNode.FinisherLoopDef,
            _ => null,
        };

    static AnimatorNode NodeOf(AnimationState state) =>
        state switch
        {
            AnimationState.Presentation => AnimatorNode.Presentation,
            AnimationState.Idle => AnimatorNode.Idle,
            AnimationState.Action => AnimatorNode.Action,
            AnimationState.CommonCelebration => AnimatorNode.CommonCelebration,
            AnimationState.CommonDefeat or AnimationState.Defeat => AnimatorNode.CommonDefeat,
            AnimationState.SpecialAction => AnimatorNode.SpecialAction,
            AnimationState.EnterStage => AnimatorNode.EnterStage,
            _ => throw new ArgumentOutOfRangeException(
                nameof(state),
                state,
                "[CharacterAnimationController] Wrong State Name"
            ),
        };
}
