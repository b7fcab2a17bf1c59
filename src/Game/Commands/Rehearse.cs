using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.DebugTools.Rehearsing;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Rules.Content;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>Opens the window in which animators try a move while they write it.</summary>
static class Rehearse
{
    public static Task<int> Run(string[] args)
    {
        if (args is not [var clip, .. var pair] || pair.Length is not (0 or 2))
            throw new UsageException("Use 'rehearse CLIP [ATTACKER DEFENDER]', such as 'rehearse jab'.");
        Figures.RequireKnown(pair);
        Logger.Threshold = Logger.LogLevel.All;
        var troupe = Troupe.Instance;
        UIHost.Current = new SampleHost { Portraits = troupe.Portraits };
        var (attacker, defender) = pair is [var one, var other] ? (one, other) : ClipCheck.Pairs[0];
        TestAnimationSceneManager rehearsal;
        try
        {
            rehearsal = new(
                clip,
                Path.Combine(ContentFolder.Path, "clips"),
                troupe.Cast[attacker],
                troupe.Cast[defender],
                new SeededRandom(Environment.TickCount)
            );
        }
        catch (FormatException fault)
        {
            throw new UsageException(fault.Message);
        }
        using var stage = new Stage { SurvivesFaults = true };
        using var window = new Window(stage, $"Ruckus: {clip}");
        stage.Root.Add(new RehearsalRoom(rehearsal, troupe));
        window.Run();
        return Task.FromResult(Command.Success);
    }
}
