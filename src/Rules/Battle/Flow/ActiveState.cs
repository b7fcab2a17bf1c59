using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Flow;

/// <summary>
/// Plays the attacker's move. A basic move is first decided (hit, evaded or countered) and then followed part by part;
/// any other move is one clip. What the move does happens when its clip says that the blow lands.
/// </summary>
public sealed class ActiveState(Battle battle, PlayerData attacker, MoveTemplate move)
    : BattleStateBase(battle, EBattleStates.ActiveState)
{
    /// <summary>Seconds from the beginning of a move that leads over the ropes until both are seen on the floor.</summary>
    const float WayOut = 3;

    readonly PlayerData _defender = battle.Data.GetOpponentOf(attacker);

    /// <summary>The part of the move that is being shown.</summary>
    AnimationType _part;
    AnimationType _endType;
    bool _isEffectApplied;
    bool _hasCombo;
    int _comboCount;
    float? _untilAIAnswers;

    AnimationManager Animation => Battle.Animation;

    public override void StateEnter()
    {
        if (Battle.Moves.IsTurnTaken)
        {
            Stage = EBattleStateStages.Exit;
            return;
        }
        Animation.OnActionUpdated += UpdateActionSubState;
        Animation.OnHitEvent += OnHitEvent;
        Animation.OnRestStarted += OnRestStarted;
        Data.OnSignatureMoveActivated += OnSignatureMoveActivated;
        Stage = EBattleStateStages.Update;
        if (Context.Tuning.FadeDefender)
            Data.OnFadeDefender?.Invoke(_defender.IsAI);

        Battle.Ring.HasWaysOut = false;
        Battle.Ring.PlaceFor(attacker.Side, move);
        Log("<color=green>[ActiveState] UpdateWrestlersPositions");
        if (move.IsSpecialCard)
        {
            Animation.OnSpecialStarted += OnActionAnimationStarted;
            Animation.OnSpecialFinished += OnActionAnimationFinished;
            Animation.ShowSpecialAnimation(move, attacker.Side);
        }
        else
        {
            Animation.OnActionStarted += OnActionAnimationStarted;
            Animation.OnActionFinished += OnActionAnimationFinished;
            if (move.IsOldMove)
                Animation.ShowActionAnimation(move, attacker.Side);
            else
                PlayChoreography();
        }

        if (move.MoveClip.AttackClipData.TryGetSpecialCameraClip(out var camera))
            Context.View.ShowCameraAnimation(attacker.IsAI, camera);
        else
            Context.View.SetRandomCamera(false);
        BeginPart(_part);
        if (!attacker.IsAI && move.MoveClip.AttackClipData.TryGetClip(_part, ActionClipType.Default, out var clip))
            _untilAIAnswers = clip.Length * Context.Tuning.AIInterruptionSimulationTime / 100;
    }

    public override void Update(float seconds)
    {
        _untilAIAnswers -= seconds;
        if (!(_untilAIAnswers <= 0))
            return;
        _untilAIAnswers = null;
        CheckAISignatureMove();
    }

    public override void StateExit()
    {
        Log($"<color=red>[ActiveState] Current State {_part}: EXIT</color>");
        StopListening();
    }

    void StopListening()
    {
        Animation.OnActionUpdated -= UpdateActionSubState;
        Animation.OnHitEvent -= OnHitEvent;
        Animation.OnRestStarted -= OnRestStarted;
        Animation.OnSpecialStarted -= OnActionAnimationStarted;
        Animation.OnSpecialFinished -= OnActionAnimationFinished;
        Animation.OnActionStarted -= OnActionAnimationStarted;
        Animation.OnActionFinished -= OnActionAnimationFinished;
        Data.OnSignatureMoveActivated -= OnSignatureMoveActivated;
    }

    void CheckAISignatureMove()
    {
        if (!Context.Tuning.DisableAiSignature)
            Data.CheckAISpecialMove?.Invoke();
    }

    /// <summary>Every outcome draws its chance, also where the move has no clip to show it.</summary>
    void PlayChoreography()
    {
        _endType =
            Battle.Chances.CanDefenderEvade(attacker, _defender) && move.MoveClip.HasClip(AnimationType.Evasion)
                ? AnimationType.Evasion
            : Battle.Chances.CanPerformCounter(attacker, _defender) && move.MoveClip.HasClip(AnimationType.Counter)
                ? AnimationType.Counter
            : AnimationType.Hit;
        UpdateComboState();
        bool hasStart = move.MoveClip.HasClip(AnimationType.Start);
        _hasCombo &= hasStart && _endType == AnimationType.Hit && move.MoveClip.HasClip(AnimationType.Combo);
        // A special would take both back at once, so nobody goes out if the player could tap one before they are down
        // there. A tutorial stops the fight to explain it, and that must not be in the air above the ropes.
        bool leavesRing =
            _endType == AnimationType.Hit
            && !_hasCombo
            && !Context.IsTutorialRunning()
            && !Data.PlayerData.HasSpecialIn(WayOut)
            && Battle.Ring.ChooseWayOut(attacker.Side, move);
        Animation.ShowChoreography(
            move,
            attacker.Side,
            _endType,
            _hasCombo,
            leavesRing ? ActionClipType.Ropes : ActionClipType.Default
        );
        _part = hasStart ? AnimationType.Start : _endType;
        if (_part == AnimationType.Hit)
            Data.OnMoveStateChange?.Invoke("Hit");
    }

    void UpdateComboState() =>
        _hasCombo =
            Battle.Chances.CanPerformComboAttack(attacker, _defender)
            && Context.Tuning.EnableComboAttacks
            && ++_comboCount <= Context.Tuning.MaxComboAttacks;

    /// <summary>Both wrestlers have finished a part.</summary>
    void UpdateActionSubState()
    {
        Log($"<color=green>[ActiveState] Current State {_part}</color>");
        Battle.Ring.UpdateWrestlersPositions();
        switch (_part)
        {
            case AnimationType.Start:
                BeginPart(_endType);
                break;
            case AnimationType.Hit or AnimationType.Combo when _hasCombo:
                BeginPart(AnimationType.Combo);
                break;
            case AnimationType.Hit or AnimationType.Combo when move.MoveClip.HasClip(AnimationType.ActionRecover):
                BeginPart(AnimationType.ActionRecover);
                break;
            default:
                // That leads out of the state, once both are in the ring.
                Animation.EndChoreography();
                break;
        }
    }

    void BeginPart(AnimationType part)
    {
        _part = part;
        _isEffectApplied &= part == AnimationType.ActionRecover;
        Data.MoveStats.ToggleCurrentMoveAnalyticSentBool(false);
        Data.MoveStats.ToggleCurrentMoveBool(part, true);
        if (part == AnimationType.Evasion)
            Battle.Resolver.AddMoveDataToAnalytics(move, attacker.IsAI, 0);
        Battle.Ring.ProcessMove(attacker.Side, move, part);
        FireMoveStateChangeAction();
    }

    void FireMoveStateChangeAction()
    {
        string? banner = _part switch
        {
            AnimationType.Counter => "Counter",
            AnimationType.Combo => "Combo",
            AnimationType.Evasion => "Evade",
            _ => null,
        };
        if (banner != null)
            Data.OnMoveStateChange?.Invoke(banner);
    }

    /// <summary>A part's effect is applied once, however many blows its clip shows.</summary>
    void OnHitEvent(WrestlerType owner)
    {
        if (_isEffectApplied || _part is AnimationType.Start or AnimationType.Evasion)
            return;
        _isEffectApplied = true;
        if (_part == AnimationType.Combo)
        {
            UpdateComboState();
            if (!_hasCombo)
                Animation.EndComboFromChoreagraphy();
        }
        if (_part == AnimationType.Counter)
        {
            _defender.CurrentMove = move;
            Battle.Resolver.ExecuteCurrentMove(_defender, attacker);
        }
        else
            Battle.Resolver.ExecuteCurrentMove(attacker, _defender);
    }

    /// <summary>Nobody waits for a beaten wrestler to get up: the pin comes at once.</summary>
    void OnRestStarted()
    {
        if (Data.IsWrestlerDead)
            Animation.EndChoreography();
    }

    void OnActionAnimationStarted()
    {
        if (move.IsBasicCard)
            return;
        if (move.IsSpecialCard)
            Data.OnSpecialMoveAnimationStarted?.Invoke();
        Data.OnSignatureMoveAnimatinStarted?.Invoke();
    }

    void OnActionAnimationFinished() => GoToExitState();

    /// <summary>Whoever taps a special ends the running move; a blow that hasn't landed is lost.</summary>
    void OnSignatureMoveActivated(bool isAI)
    {
        GoToExitState();
        Log("[ActiveState] Resetting substate on OnSignatureMoveActivated!");
    }

    /// <summary>Ending the choreography reports its end, which nobody shall hear any more.</summary>
    void GoToExitState()
    {
        StopListening();
        Stage = EBattleStateStages.Exit;
        _untilAIAnswers = null;
        Animation.EndChoreography(isBrokenOff: true);
        if (move.IsSpecialCard)
            Data.OnSpecialMoveAnimationFinished?.Invoke();
        if (!move.IsBasicCard || Data.IsWrestlerDead)
            Data.OnSignatureMoveAnimatinFinished?.Invoke();
    }

    void Log(string line) => Context.Log?.Invoke(line);
}
