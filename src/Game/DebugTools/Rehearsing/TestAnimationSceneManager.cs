using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.DebugTools.Rehearsing;

/// <summary>Plays the parts of one move, as the animator's commands choose them, from its text file as it is now.</summary>
sealed class TestAnimationSceneManager
{
    const float ChanceToEndTheMatch = 0.1f;
    const float Step60 = 1 / 60f;

    /// <summary>Every combo is this clip, whatever the blow before it.</summary>
    const string FollowUp = "followup";

    /// <summary>A one-piece move is always shown whole.</summary>
    static readonly Dictionary<string, string[]> _commands = new()
    {
        ["Normal"] = ["start", "hit", "recover"],
        ["Counter"] = ["start", "counter"],
        ["Evasion"] = ["start", "evasion"],
        ["Combo"] = ["start", "hit", FollowUp, FollowUp],
    };

    readonly string _id;
    readonly string _folder;
    readonly BodyShape[] _bodies;
    readonly IRandom _random;
    readonly List<Happening> _happened = [];
    Repertoire _repertoire;
    IReadOnlyList<string> _currentMove = [];
    int _moveStageCounter;
    bool _isHeld;
    bool _isSingle;
    bool _repeats;

    /// <param name="folder">Where the clips lie.</param>
    public TestAnimationSceneManager(string id, string folder, BodyShape attacker, BodyShape defender, IRandom random)
    {
        (_id, _folder, _bodies, _random) = (id, folder, [attacker, defender], random);
        _repertoire = Repertoire.Load(folder);
        Move = Find(_repertoire);
        Duel = Stand();
    }

    public ClipText Move { get; private set; }

    public Duel Duel { get; private set; }

    /// <summary>What is wrong with the text file; meanwhile the last good move stays.</summary>
    public string Trouble { get; private set; } = "";

    /// <summary>Each part waits on its last picture until <see cref="ResumeMove"/>.</summary>
    public bool Pauses { get; set; }

    /// <summary>The part that is played, or none.</summary>
    public string Stage => _currentMove.ElementAtOrDefault(_moveStageCounter) ?? "";

    /// <summary>Blows and landings of the last step.</summary>
    public IReadOnlyList<Happening> Happened => _happened;

    public Take Take => Duel.Clip is { } clip ? Take.Of(clip, Duel.Time - Duel.Approach) : default;

    /// <summary>The parts that a command plays, of those that the move has.</summary>
    public static IReadOnlyList<string> StagesOf(ClipText move, string command) =>
        move.Find("start") == null
            ? [.. move.Phases.Select(phase => phase.Name)]
            : [.. _commands[command].Where(stage => move.Find(stage) != null || stage == FollowUp && !Fells(move))];

    static bool Fells(ClipText move) => move.Find("recover") != null;

    ClipText Find(Repertoire repertoire) =>
        repertoire.Book.Texts.GetValueOrDefault(_id) is { Phases: not [] } move
            ? move
            : throw new FormatException(
                $"There is no file \"{_id}.txt\" among the clips, or nothing is written in it."
            );

    public void LoadMoves()
    {
        try
        {
            var read = Repertoire.Load(_folder);
            (Move, _repertoire, Trouble) = (Find(read), read, "");
            if (_currentMove.Any(stage => stage != FollowUp && Move.Find(stage) == null))
                ResetSystem();
        }
        catch (Exception fault) when (fault is FormatException or IOException)
        {
            Trouble = fault.Message;
        }
    }

    public void Perform(string command)
    {
        if (command == "Counter" && Move.Find("start") != null && Move.Find("counter") == null)
            Logger.LogError("No Counter animations for current move. Playing normal animation.");
        ResetSystem();
        Begin(StagesOf(Move, command));
    }

    public void PerformSinglePairTest(string stage)
    {
        ResetSystem();
        _isSingle = true;
        Begin([stage]);
    }

    /// <summary>Both take turns, until chance ends it.</summary>
    public void PerformAgainAndAgain()
    {
        Perform("Normal");
        _repeats = true;
    }

    public void ResumeMove()
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        ProcessMove(Duel.Attacker);
    }

    public void ResetSystem()
    {
        (_currentMove, _moveStageCounter, _isHeld, _isSingle, _repeats) = ([], 0, false, false, false);
        Duel = Stand();
    }

    Duel Stand()
    {
        var duel = new Duel(_repertoire, _bodies[0], _bodies[1]);
        duel.PlaySolo(_repertoire.Clips["idle"], 0);
        duel.PlaySolo(_repertoire.Clips["idle"], 1);
        duel.Step(Step60, Step60);
        return duel;
    }

    void Begin(IReadOnlyList<string> stages, int attacker = 0)
    {
        (_currentMove, _moveStageCounter) = (stages, 0);
        ProcessMove(attacker);
    }

    Choreography ClipOf(string stage) => _repertoire.Clips[stage == FollowUp ? stage : ClipBook.IdOf(_id, stage)];

    void ProcessMove(int attacker)
    {
        Logger.Log("[Tool] Processing move");
        if (_moveStageCounter >= _currentMove.Count)
        {
            FinishMove(attacker);
            return;
        }
        Logger.Log($"[Tool] Playing move {Stage}");
        var clip = ClipOf(Stage);
        if (clip.IsRest)
            return; // nothing but time to get up
        if (_moveStageCounter > 0 && clip.Begins > 0)
        {
            Duel.GoOn(clip);
            return;
        }
        if (Stage != FollowUp)
            Duel.SetUp(clip, attacker);
        Duel.Play(clip, attacker);
        while (Duel.Time < (clip.Begins > 0 ? clip.Begins + Duel.Approach : 0))
            Duel.Step(Step60, Step60); // what leads to a part that is looked at alone
    }

    void FinishMove(int attacker)
    {
        Logger.Log("[Tool] Move finished.");
        if (!_repeats)
            return;
        if (_random.Next(0, 100) < ChanceToEndTheMatch * 100)
        {
            _repeats = false;
            return;
        }
        Duel = Stand();
        Begin(StagesOf(Move, "Normal"), 1 - attacker);
    }

    public void Step(float seconds)
    {
        _happened.Clear();
        for (; seconds > 0; seconds -= Step60)
            ShortStep(Math.Min(seconds, Step60)); // muscles swing too far in longer ones
    }

    void ShortStep(float seconds)
    {
        Duel.Step(_isHeld ? 0 : seconds, seconds);
        _happened.AddRange(Duel.Happened);
        if (_isHeld || Stage == "" || !IsStageOver())
            return;
        Logger.Log(_isSingle ? $"[Tool] single stage {Stage} finished. Tested!" : $"[Tool] stage {Stage} finished");
        _isHeld = Pauses || _isSingle;
        _moveStageCounter++;
        Logger.Log($"[Tool] increasing move stage counter to {_moveStageCounter}.");
        if (!_isHeld)
            ProcessMove(Duel.Attacker);
    }

    bool IsStageOver() =>
        Stage == "start" ? Duel.Time - Duel.Approach >= Move.Find("start")!.Played : ClipOf(Stage).IsRest || Duel.Done;
}
