using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Flow;

/// <summary>
/// The winner pins the loser, with a finisher if one is taken in time. At the third count the match is over, unless the
/// loser gets free: that is decided beforehand, and happens where the third count would be.
/// </summary>
public sealed class PinState(Battle battle, PlayerData attacker) : BattleStateBase(battle, EBattleStates.PinState)
{
    public const int Counts = 3;
    const float RevivedShare = 0.25f;

    /// <summary>The AI knows at once what it wants, but lets its victim fall first.</summary>
    const float AIPatience = 1.2f;

    /// <summary>From the first count to the last.</summary>
    public static float CountLength(DebugAttributes tuning) => (Counts - 1) * tuning.PinAnimationDifference;

    readonly PlayerData _loser = battle.Data.GetOpponentOf(attacker);
    float? _finisherWindow;
    bool _breakOut;
    bool _isFinisherRunning;
    int? _pinTimer;
    int _pinCount;

    AnimationManager Animation => Battle.Animation;

    public override void StateEnter()
    {
        Data.CurrentAttacker = attacker;
        Data.CurrentDefender = _loser;
        Data.OnFinisherMoveActivated += OnFinisherMoveActivated;
        Animation.OnPinAnimationStarted += OnPinAnimationStarted;
        Animation.OnSubmissionMoveBreakOut += BreakOut;
        Animation.OnSpecialFinished += OnFinisherFinished;
        Stage = EBattleStateStages.Update;
        Log("Pin state enter");
        Log($"Attacker is: {attacker.WrestlerTemplate.Name}");

        if (!attacker.IsAI)
        {
            Battle.Ring.SetWrestlersToCenter(attacker.Side);
            Battle.Ring.UpdateWrestlersPositions();
            Log("Starting timer for Player to click Finisher button");
            _finisherWindow = Context.Tuning.FinisherButtonTimer;
            Log($"Started timer for user with target time of {_finisherWindow} seconds");
        }
        else
            _finisherWindow = AIPatience;
        attacker.EnableFinisherMove();
    }

    public override void Update(float seconds)
    {
        _finisherWindow -= seconds;
        if (!(_finisherWindow <= 0))
            return;
        _finisherWindow = null;
        if (attacker.IsAI && Battle.AI.TryEnableFinisher())
            return;
        Log(
            attacker.IsAI
                ? "Invoking normal pin for AI"
                : "Finisher missed by user. stopping timer -> Playing normal pin animation"
        );
        PlayNormalPinAnimation();
    }

    public override void StateExit()
    {
        Data.OnFinisherMoveActivated -= OnFinisherMoveActivated;
        Animation.OnPinAnimationStarted -= OnPinAnimationStarted;
        Animation.OnSubmissionMoveBreakOut -= BreakOut;
        Animation.OnSpecialFinished -= OnFinisherFinished;
        StopCount();
        Log("Exiting pin state");
    }

    void PlayNormalPinAnimation()
    {
        _finisherWindow = null;
        attacker.OnFinisherMissed();
        _breakOut = DecideBreakOut(Context.Tuning.NormalBreakOutChance);
        Log($"Playing normal pin animation with break out value of {_breakOut}");
        Animation.FinishMatchAnimationSimulation(attacker.Side);
    }

    void OnFinisherMoveActivated()
    {
        if (Battle.Moves.GetNextFinisherMove() is not { Move: var move })
            return;
        if (_finisherWindow != null)
            Log("Finisher invoked by user. timer stopped");
        _finisherWindow = null;
        _isFinisherRunning = true;
        _breakOut = DecideBreakOut(Context.Tuning.FinisherBreakOutChance);
        LogFinisher($" Finisher break out calculated with value {_breakOut}");

        attacker.CurrentMove = move;
        LogFinisher("Finisher move activated.");
        Battle.Ring.PlaceFor(attacker.Side, move);
        Animation.ShowSpecialAnimation(move, attacker.Side);
        if (!_breakOut)
        {
            Data.FinisherSuccess = true;
            Data.OnFinisherMoveAnimationStarted?.Invoke();
            LogFinisher("Finisher move started ");
        }
        if (move.MoveClip.AttackClipData.TryGetSpecialCameraClip(out var camera))
            Context.View.ShowFinisherCamera(
                attacker.IsAI,
                camera,
                attacker.WrestlerTemplate.MovesController.FinisherCameraLoopAnimationClip,
                !_breakOut
            );
    }

    /// <summary>In a tutorial the player always gets free, and the AI never.</summary>
    bool DecideBreakOut(float chance) =>
        Context.IsTutorialRunning()
            ? attacker.IsAI
            : _loser.WrestlerTemplate.IsDead
                && Data.BreakoutCount < Context.Tuning.MaxBreakout
                && Context.RulesRandom.Next01() * 100 < chance;

    void OnPinAnimationStarted()
    {
        if (_pinCount > 0)
            return;
        _pinTimer = Battle.Timers.CreateTimer(Context.Tuning.PinAnimationDifference, true, _ => OnPin());
        OnPin();
        Log(
            $"pinning starts in animation. Timer created with ID {_pinTimer} and time difference of "
                + Context.Tuning.PinAnimationDifference
        );
    }

    void OnPin()
    {
        if (_breakOut && _pinCount == Counts - 1)
        {
            Log("On Pin: 3 pins completed");
            BreakOut();
            return;
        }
        Context.View.PlayCountdownSound(_pinCount);
        _pinCount++;
        Data.OnPinCount?.Invoke($"{_pinCount}");
        Log($"On Pin: {_pinCount}");
        if (_pinCount < Counts)
            return;
        StopCount();
        Log("On Pin: 3 pins completed");
        if (!_isFinisherRunning)
            Stage = EBattleStateStages.Exit;
    }

    /// <summary>A finisher that ends before the count does leaves the rest to the count.</summary>
    void OnFinisherFinished()
    {
        if (!_isFinisherRunning)
            return;
        _isFinisherRunning = false;
        Data.OnFinisherMoveAnimationFinished?.Invoke();
        Data.OnSignatureMoveAnimatinFinished?.Invoke();
        LogFinisher("Finisher move finished. Exiting of pin state....");
        if (_pinTimer != null)
            return;
        if (_breakOut)
            BreakOut();
        else if (!Data.BreakOut)
            Stage = EBattleStateStages.Exit;
    }

    void BreakOut()
    {
        if (!_breakOut)
            return;
        _breakOut = false;
        StopCount();
        Data.OnMoveStateChange?.Invoke("Break_Out");
        ReviveGame();
        Animation.CancelActionAnimation();
        Log("On Pin: break out case -> Reviving game -> cancelling animation");
        Battle.Timers.CreateTimer(Context.Tuning.AfterBreakoutDelay, false, _ => Stage = EBattleStateStages.Exit);
    }

    void ReviveGame()
    {
        Data.MatchFinishCondition = EVictoryConditionType.DefeatAllEnemies;
        Data.BreakOut = true;
        Data.IsGameOver = false;
        Data.Winner = null;
        Data.BreakoutCount++;
        int health = (int)(_loser.WrestlerTemplate.MaxHealth * RevivedShare);
        _loser.ChangeHealth(health, health);
        Data.OnBreakOutEventHappen?.Invoke();
        attacker.DeactivateFinisherMove();
        Battle.Ring.SetWrestlersToCenter(attacker.Side);
        Battle.Ring.UpdateWrestlersPositions();
        Log($"Revive game: health given. new defender health {health}");
    }

    void StopCount()
    {
        if (_pinTimer is { } timer)
            Battle.Timers.CancelTimer(timer);
        _pinTimer = null;
    }

    void Log(string line) => Context.Log?.Invoke($"[BattleLog][Pin-Breakout] {line}");

    void LogFinisher(string line) => Context.Log?.Invoke($"[BattleLog][Pin-Breakout][Finisher]{line}");
}
