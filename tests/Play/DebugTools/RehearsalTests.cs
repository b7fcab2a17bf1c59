using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.Core;
using VexoGame.DebugTools.Rehearsing;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Rules.Content;
using VexoGame.UI;

namespace VexoGame.Tests.Play.DebugTools;

/// <summary>An animator changes a move's file while the window is open.</summary>
public sealed class RehearsalTests : IDisposable
{
    const string Start = "start\nA\n0 guard at=-.65,0\n.2 coil\nB\n0 guard at=.65,0\n";
    const string Ending = "\nA\n3 guard\nB\n3 guard\n";

    readonly string _folder = Directory.CreateTempSubdirectory("clips").FullName;
    readonly Stage _stage = new();
    readonly TestAnimationSceneManager _rehearsal;

    public RehearsalTests()
    {
        UIHost.Current = new SampleHost();
        foreach (string file in (string[])["poses.txt", "idle.txt", "followup.txt"])
            File.Copy(Path.Combine(ContentFolder.Path, "clips", file), Path.Combine(_folder, file));
        Write($"{Start}hit{Ending}counter{Ending}");
        var troupe = Troupe.Instance;
        _rehearsal = new("move", _folder, troupe.Cast["rook_bastion"], troupe.Cast["el_voltaje"], new SeededRandom(1));
        _stage.Root.Add(new RehearsalRoom(_rehearsal, troupe));
        _stage.Run(0.1);
    }

    public void Dispose()
    {
        _stage.Dispose();
        SingletonObjects.Clear();
        Directory.Delete(_folder, true);
    }

    void Write(string move) => File.WriteAllText(Path.Combine(_folder, "move.txt"), move);

    void Tap(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            _stage.Tap(button);
            _stage.Run(0.5);
        }
    }

    [Fact]
    public void The_parts_on_offer_are_those_of_the_move_as_it_was_last_loaded()
    {
        Tap("counter", "SinglePairTest");
        Assert.Equal("counter", _rehearsal.Stage);

        Write($"{Start}hit{Ending}evasion{Ending}");
        Tap("LoadMove", "SinglePairTest");
        Assert.Null(_stage.Root.TryAt("counter"));

        Tap("evasion", "SinglePairTest");
        Assert.Equal("evasion", _rehearsal.Stage);
    }

    [Fact]
    public void A_combo_strikes_twice_more()
    {
        Tap("Combo");
        int struck = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            _stage.Run(1 / 60.0);
            struck += _rehearsal.Happened.Count(happening => happening.Beat.Name == "hit");
        }
        Assert.Equal((2, ""), (struck, _rehearsal.Stage));
    }

    [Fact]
    public void What_a_clip_asks_of_a_body_shows_at_once()
    {
        Write($"{Start}hit{Ending}".Replace("coil", "coil !ShowPropEvent=mallet"));
        Tap("LoadMove", "Normal");
        Assert.Equal("mallet", _rehearsal.Duel.Performers[0].Prop);
    }

    [Theory]
    [InlineData("3 guard", "3 gaurd", "move.txt, line 9: No pose")]
    [InlineData("3 guard", "0 guard", "move.txt, line 9: Its first key")]
    [InlineData("coil", "coal", "move.txt, line 4: No pose")]
    public void A_mistake_is_named_with_its_line(string right, string wrong, string trouble)
    {
        Write($"{Start}hit{Ending}".Replace(right, wrong));
        Tap("LoadMove");
        Assert.StartsWith(trouble, _rehearsal.Trouble);
    }
}
