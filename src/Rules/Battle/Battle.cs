using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Flow;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Rules.Battle;

/// <summary>
/// A whole fight in memory. <see cref="Step"/> is its only loop, in the arena, in simulations and in tests alike;
/// whoever watches listens to <see cref="Data"/> and <see cref="Animation"/> and times nothing itself.
/// </summary>
public sealed class Battle
{
    const double PhysicsStep = 1 / 50.0;
    const float LongestStep = 0.1f;

    readonly BattleStateMachine _stateMachine;
    double _unstepped;

    public Battle(BattleContext context, WrestlerTemplate player, WrestlerTemplate opponent)
    {
        Context = context;
        Data = new GameplayDataStore(context, Timers, player, opponent);
        Ring = new RingTileController(context.RingRandom, RingTileController.ArenaWidth, context.Log);
        Chances = new BattleChances(context);
        Turns = new ActiveBattleSystem(Data.PlayerData, Data.OpponentData);
        Resolver = new RoundResolver(context, Data);
        Animation = new AnimationManager(
            context,
            Data,
            Ring,
            CreateDriver(WrestlerType.Player, player, opponent),
            CreateDriver(WrestlerType.AI, opponent, player)
        );
        Animation.OnCancelled += () =>
        {
            if (Data.CurrentAttacker is { } attacker)
                Resolver.AddMoveDataToAnalytics(attacker.CurrentMove, attacker.IsAI, 0);
        };
        Moves = new MovesManager(context, Data, Animation);
        StatusEffects = new StatusEffectManager(Data);
        AI = new AIController(context, this);
        _stateMachine = new BattleStateMachine(this);
        Data.PauseGameEvent += () => Data.IsGamePause = true;
        Data.ResumeGameEvent += () => Data.IsGamePause = false;
    }

    public BattleContext Context { get; }
    public GameplayDataStore Data { get; }
    public AnimationManager Animation { get; }
    public RingTileController Ring { get; }
    public MovesManager Moves { get; }
    public MatchTimer MatchTimer => Data.MatchTimer;
    public GameplayTimerManager Timers { get; } = new();
    public StatusEffectManager StatusEffects { get; }
    public AIController AI { get; }

    internal BattleChances Chances { get; }
    internal ActiveBattleSystem Turns { get; }
    internal RoundResolver Resolver { get; }

    /// <summary>The share of a step's seconds that passes: less than 1 while a clip asks for slow motion.</summary>
    public float TimeScale { get; private set; } = 1;

    /// <summary>The result stands. Steps still move the wrestlers.</summary>
    public bool IsOver { get; private set; }

    /// <summary>
    /// Moves the fight on by a frame. The rules go in steps of their own; then timers and effects, and last the clips,
    /// whose events land the blows.
    /// </summary>
    public void Step(float seconds)
    {
        if (Data.IsGamePause)
            return;
        seconds = Math.Min(seconds, LongestStep) * TimeScale;
        for (_unstepped += seconds; _unstepped >= PhysicsStep; _unstepped -= PhysicsStep)
        {
            Animation.OnUpdate();
            _stateMachine.Process((float)PhysicsStep);
        }
        Timers.OnUpdate(seconds);
        StatusEffects.UpdateStatusEffects(seconds);
        MatchTimer.OnUpdate();
        Animation.Player.Animator.Advance(seconds);
        Animation.AI.Animator.Advance(seconds);
    }

    /// <summary>The player gives up: nobody has won, nobody celebrates, and the rules stop where they are.</summary>
    public void Forfeit()
    {
        if (IsOver)
            return;
        _stateMachine.Stop();
        Data.Winner = null;
        Report();
    }

    internal void Finish()
    {
        Data.OnGameOver?.Invoke();
        StatusEffects.DisableStatusEffectVfx();
        Report();
    }

    void Report()
    {
        IsOver = true;
        Data.IsGameOver = true;
        Context.Reporter?.UpdateGameResult(Data);
    }

    CharacterAnimatorController CreateDriver(WrestlerType side, WrestlerTemplate own, WrestlerTemplate other)
    {
        var driver = new CharacterAnimatorController(
            side,
            Context.Clips.GetCommonClips(own.Data.ModelID),
            Timers,
            Ring
        );
        driver.AssignFinisherClip(
            own.MovesController.FinisherAtkLoopAnimationClip,
            other.MovesController.FinisherDefLoopAnimationClip
        );
        driver.OnSlowMotion += isSlow => TimeScale = isSlow ? Context.Tuning.SlowMotionTimeScale : 1;
        return driver;
    }
}
