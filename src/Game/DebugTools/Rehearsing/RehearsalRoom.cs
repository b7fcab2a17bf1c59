using System.Globalization;
using VexoGame.BattleScene;
using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.DebugTools.Rehearsing;

/// <summary>The animator's window: the arena, and beside it every way to look at one move.</summary>
sealed class RehearsalRoom : Node
{
    const float Slowest = 0.05f;
    const float Fastest = 2;

    readonly TestAnimationSceneManager _rehearsal;
    readonly RehearsalArena _arena;
    float _speed = 1;
    string _chosen = "";

    public RehearsalRoom(TestAnimationSceneManager rehearsal, Troupe troupe)
    {
        (_rehearsal, _arena) = (rehearsal, new RehearsalArena(rehearsal, troupe));
        Add(new SceneView(_arena), Commands(), Status());
    }

    /// <summary>The part to try alone: the chosen one as long as the move has it, and otherwise its first.</summary>
    string SinglePart => (_rehearsal.Move.Find(_chosen) ?? _rehearsal.Move.Phases[0]).Name;

    Node Commands() =>
        Column(
                Command("Load Move", _rehearsal.LoadMoves, Theme.Primary),
                Play("Normal"),
                Play("Counter"),
                Play("Evasion"),
                Play("Combo"),
                Command("Again and again", _rehearsal.PerformAgainAndAgain),
                About(() => _rehearsal.Move, move => Words(move.Phases.Select(phase => Part(phase.Name)))),
                Command("Single Pair Test", () => _rehearsal.PerformSinglePairTest(SinglePart)),
                Tick(Text("Pause after each part", Theme.Strong), on => _rehearsal.Pauses = on).High(52),
                Command("Resume", _rehearsal.ResumeMove),
                Command("Reset", _rehearsal.ResetSystem),
                Tick(Text("The move's own cameras", Theme.Strong), on => _arena.HasOwnCameras = on, isOn: true)
                    .High(52),
                Text(() => $"Speed {_speed.ToString("0.00", CultureInfo.InvariantCulture)}", Theme.Strong),
                Slide((_speed - Slowest) / (Fastest - Slowest), share => _speed = Slowest + share * (Fastest - Slowest))
            )
            .Pad(20, 16)
            .On(Theme.Panel)
            .Wide(400)
            .Align(Side.Start, Side.Start)
            .Moved(24, 24);

    Node Part(string stage) => Tab(stage, () => SinglePart == stage, () => _chosen = stage).Named(stage).Pad(14, 6);

    Node Play(string command) => Command(command, () => _rehearsal.Perform(command));

    static Node Command(string text, Action run, Look? look = null) =>
        Press(look ?? Theme.Second, () => Do(run), [Text(text, Theme.Strong).Centred()]).Named(text).High(56);

    Node Status() =>
        Column(
                Text(() => $"{_rehearsal.Move.Id} {_rehearsal.Stage}", Theme.PageTitle).Centred(),
                Text(() => _rehearsal.Trouble, Theme.Strong with { Colour = Theme.Red })
                    .Centred()
                    .Wrapped()
                    .Named("Trouble")
                    .Pad(20, 10)
                    .On(Theme.Badge)
                    .ShownIf(() => _rehearsal.Trouble != "")
            )
            .Wide(900)
            .Align(Side.Middle, Side.Start)
            .Moved(200, 20);

    protected override void OnFrame(float seconds)
    {
        seconds *=
            _speed
            * _rehearsal.Take.Pace switch
            {
                0 => 1,
                var pace => _arena.HasOwnCameras ? pace : 1,
            };
        _rehearsal.Step(seconds);
        _arena.Step(seconds);
    }

    protected override void OnEnd() => _arena.Dispose();
}
