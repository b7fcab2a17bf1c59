using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Staging;

/// <summary>
/// Decides when a move is seen: keeps the two wrestlers in step, holds a basic move until both are free, and turns what
/// their clips do into events that the rules act on.
/// </summary>
public sealed partial class AnimationManager
{
    readonly record struct PendingMove(
        MoveTemplate Move,
        WrestlerType Owner,
        AnimationType Type,
        AnimationType EndType = AnimationType.Default,
        bool HasCombo = false,
        ActionClipType Place = ActionClipType.Default
    );

    readonly BattleContext _context;
    readonly GameplayDataStore _data;
    readonly RingTileController _ring;

    /// <summary>Wrestlers whose clips must end before a waiting move begins, unless both are ready sooner.</summary>
    readonly HashSet<CharacterAnimatorController> _busy = [];
    readonly HashSet<CharacterAnimatorController> _ready = [];
    PendingMove? _next;
    WrestlerType _owner;
    bool _isSpecialActive;
    bool _isPartEndedByOne;

    /// <summary>The move was done outside the ring, and both return to it afterwards.</summary>
    bool _climbsBack;

    public AnimationManager(
        BattleContext context,
        GameplayDataStore data,
        RingTileController ring,
        CharacterAnimatorController player,
        CharacterAnimatorController ai
    )
    {
        _context = context;
        _data = data;
        _ring = ring;
        Player = player;
        AI = ai;
        foreach (var driver in (CharacterAnimatorController[])[player, ai])
        {
            driver.OnFinished += OnClipFinished;
            driver.OnActionSubStateUpdated += OnPartFinished;
            driver.OnIsReadyToShowActionAnimation += OnReady;
            driver.Animator.ClipStarted += () =>
            {
                if (
                    driver.Side == _owner
                    && driver.CurrentAnimationState is AnimationState.Action or AnimationState.SpecialAction
                )
                    OnClipStarted?.Invoke();
            };
            driver.OnEventHappened += OnClipEvent;
            driver.OnUpdateCameraEvent += OnCameraEvent;
            driver.OnPinCameraEvent += () => OnPinAnimationStarted?.Invoke();
        }
    }

    public event Action? OnPresentationFinished;
    public event Action? OnActionStarted;

    /// <summary>Both wrestlers have ended one part of a move, and the next begins.</summary>
    public event Action? OnActionUpdated;
    public event Action? OnActionFinished;

    /// <summary>Both wrestlers could begin another move.</summary>
    public event Action? OnReadyToRequireNewAction;

    /// <summary>The attacker has begun another clip of the move.</summary>
    public event Action? OnClipStarted;
    public event Action? OnSpecialStarted;
    public event Action? OnSpecialFinished;
    public event Action? OnMatchFinished;

    /// <summary>What was shown is about to be broken off.</summary>
    public event Action? OnCancelled;

    /// <summary>The blow lands; the argument owns the move.</summary>
    public event Action<WrestlerType>? OnHitEvent;

    /// <summary>Nothing happens any more but getting up.</summary>
    public event Action? OnRestStarted;
    public event Action? OnPinAnimationStarted;
    public event Action? OnSubmissionMoveBreakOut;
    public event Action? OnTapout;
    public event Action? OnCameraShake;

    /// <summary>Whoever is at the ropes now touches them.</summary>
    public event Action? OnRopeTime;
    public event Action<string>? OnUpdateCameraEvent;

    public CharacterAnimatorController Player { get; }
    public CharacterAnimatorController AI { get; }

    /// <summary>A wrestler is on the way into the ropes. Whoever draws the bodies sees them touch, and clears it then.</summary>
    public bool ChecksRopes { get; set; }

    public bool IsPlayer(CharacterAnimatorController wrestler) => wrestler == Player;

    public CharacterAnimatorController GetDriver(WrestlerType side) => side == WrestlerType.Player ? Player : AI;

    public void StartMatchAnimationSimulation()
    {
        _next = null;
        WaitForBoth();
        Player.ShowGenericAnimation(AnimationState.Presentation);
        AI.ShowGenericAnimation(AnimationState.Presentation);
    }

    /// <summary>Shows a move that is one clip, once both wrestlers are free.</summary>
    public void ShowActionAnimation(MoveTemplate move, WrestlerType owner) =>
        Queue(new(move, owner, AnimationType.Default));

    /// <summary>Shows a move part by part, once both wrestlers are free.</summary>
    /// <param name="place">Parts that have a clip of their own for it show that one.</param>
    public void ShowChoreography(
        MoveTemplate move,
        WrestlerType owner,
        AnimationType endType,
        bool hasCombo,
        ActionClipType place = ActionClipType.Default
    ) => Queue(new(move, owner, AnimationType.Start, endType, hasCombo, place));

    /// <summary>Shows a special or a finisher now, whatever the wrestlers are doing.</summary>
    public void ShowSpecialAnimation(MoveTemplate move, WrestlerType owner)
    {
        if (_isSpecialActive)
            return;
        _isSpecialActive = true;
        _next = null;
        _owner = owner;
        _ready.Clear();
        _isPartEndedByOne = false;
        ShowTransition(4);
        var position = _ring.DefineAttackerClipType(owner);
        foreach (var (driver, state) in Roles(owner))
            driver.ShowSpecialAnimation(state, move.MoveClip, move.IsFinisherCard, position, AnimationType.Default);
        WaitForBoth();
        OnSpecialStarted?.Invoke();
    }

    /// <summary>Each physics step: a waiting move begins when both wrestlers are ready, or both have ended.</summary>
    public void OnUpdate()
    {
        if (!_isSpecialActive && _next is { } next && (_ready.Count > 1 || _busy.Count == 0))
            StartAction(next);
    }

    public void EndComboFromChoreagraphy()
    {
        Player.EndComboFromChoreagraphy();
        AI.EndComboFromChoreagraphy();
    }

    /// <param name="isBrokenOff">Something else begins at once, wherever the two are.</param>
    public void EndChoreography(bool isBrokenOff = false)
    {
        _next = null;
        _climbsBack &= !isBrokenOff;
        Player.EndChoreography();
        AI.EndChoreography();
    }

    /// <summary>Breaks off whatever is shown; both wrestlers are free at once.</summary>
    public void CancelActionAnimation()
    {
        OnCancelled?.Invoke();
        _next = null;
        _busy.Clear();
        _isSpecialActive = false;
        _isPartEndedByOne = false;
        ChecksRopes = false;
        Player.ForceIdleAnimation();
        AI.ForceIdleAnimation();
        _context.View.InterruptCameraAnimation();
        OnActionFinished?.Invoke();
        OnSpecialFinished?.Invoke();
    }

    /// <summary>The winner pins the loser in the middle of the ring.</summary>
    public void FinishMatchAnimationSimulation(WrestlerType winner)
    {
        _ring.UpdateWrestlersPositions(winner, EMovePositionType.ForceCenter);
        GetDriver(Other(winner)).ShowGenericAnimation(AnimationState.CommonDefeat);
        GetDriver(winner).ShowGenericAnimation(AnimationState.CommonCelebration);
    }

    void Queue(PendingMove move)
    {
        _next = move;
        _climbsBack = _ring.IsOutside;
        if (_busy.Count == 0)
            StartAction(move);
    }

    void StartAction(PendingMove move)
    {
        _next = null;
        _owner = move.Owner;
        _isPartEndedByOne = false;
        _ready.Clear();
        foreach (var (driver, state) in Roles(move.Owner))
            if (move.Type == AnimationType.Default)
                driver.ShowActionAnimation(state, move.Move.MoveClip, ActionClipType.Default, move.Type, false);
            else
                driver.ShowChoreography(state, move.Move.MoveClip, move.Place, move.EndType, move.HasCombo);
        WaitForBoth();
        OnActionStarted?.Invoke();
    }

    void WaitForBoth()
    {
        _busy.Add(AI);
        _busy.Add(Player);
    }

    (CharacterAnimatorController Driver, ActionState State)[] Roles(WrestlerType owner) =>
        [(GetDriver(owner), ActionState.Attack), (GetDriver(Other(owner)), ActionState.ReceiveAttack)];

    static WrestlerType Other(WrestlerType side) => side == WrestlerType.Player ? WrestlerType.AI : WrestlerType.Player;

    void ShowTransition(float speed)
    {
        if (_context.Tuning.EnableSpecialCameraTransitionEffect)
            _context.View.ShowSpecialCameraTransition(speed);
    }
}
