using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle;

/// <summary>
/// Everything that a battle takes from outside. Whatever it isn't told, it does as the shipped game; nothing in it
/// reads a clock, a static or a chance of its own.
/// </summary>
public sealed record BattleContext
{
    /// <summary>Draws of the rules: evasions, critical hits, break-outs.</summary>
    public required IRandom RulesRandom { get; init; }

    /// <summary>Decisions of the AI.</summary>
    public required IRandom AiRandom { get; init; }

    /// <summary>Whatever only looks different: spots and variants of clips.</summary>
    public required IRandom ViewRandom { get; init; }

    /// <summary>Which of the ropes and corners: they are all alike, and the choice shall not turn a fight's luck.</summary>
    public IRandom RingRandom { get; init; } = new SeededRandom(0);

    public required GameplayConstants Constants { get; init; }
    public required ClipLibrary Clips { get; init; }
    public DebugAttributes Tuning { get; init; } = new();
    public IBattleView View { get; init; } = new NoView();

    /// <summary>Who hears of moves and results; simulations tell nobody.</summary>
    public IBattleReporter? Reporter { get; init; }

    public Func<bool> IsTutorialRunning { get; init; } = () => false;

    public IReadOnlyList<EVictoryConditionType> VictoryConditions { get; init; } = [];

    /// <summary>Seconds for conditions with a time limit; 0 is none.</summary>
    public float TimeLimit { get; init; }

    /// <summary>Takes the battle's diary, if anybody keeps one.</summary>
    public Action<string>? Log { get; init; }
}

/// <summary>Who carries news of the battle out of it.</summary>
public interface IBattleReporter
{
    /// <summary>A move has done what it does; the data's move statistics tell of it.</summary>
    void MoveUsed(GameplayDataStore data, int damage);

    /// <summary>The battle is over. The rules don't wait for the answer.</summary>
    void UpdateGameResult(GameplayDataStore data);
}
