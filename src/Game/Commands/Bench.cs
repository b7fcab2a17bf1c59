using System.Diagnostics;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using VexoGame.UI.Gallery;
using static VexoGame.UI.Kit;

namespace VexoGame.Commands;

/// <summary>What a frame costs. Every row is a page, and perhaps what happens to it in each frame.</summary>
static class Bench
{
    sealed record Row(string Name, Func<Node> Page, Action<Node>? EachFrame = null);

    static readonly Row[] Rows =
    [
        new("nothing", () => new Node()),
        new("60 cards, unchanged", Cards),
        new("60 cards, scrolling", Cards, page => page.Find<Scroll>()!.Offset += 7),
        new("buttons over a 3D scene", () => Stack(new SceneView(new BenchScene()), BasicSamples.Buttons())),
        new("a fight in the arena", () => new FilmedFight("rook_bastion", "big_tundra", 1)),
    ];

    static Node Cards()
    {
        var data = UIHost.Current.GameData;
        var all = data.Characters.Characters.Values.ToArray();
        var wrestlers = Enumerable.Range(0, 60).Select(i => new WrestlerTemplate(data, all[i % all.Length], 1 + i, 1 + i % 6));
        var cards = Grid(6, wrestlers.Select(one => new WrestlerSelectableCard(one, _ => Task.CompletedTask).High(370)));
        return Stack(new Backdrop(), Scroll(cards).Pad(Theme.Edge, Theme.TopBar, Theme.Edge, 0)).Kept();
    }

    public static Task<int> Run(string[] args)
    {
        Console.WriteLine($"whole fights a second, on one core: {Simulate.MeasureSpeed():0}");
        var size = PictureSize.Parse(args.FirstOrDefault(), new(1280, 720));
        using var stage = new Stage();
        UIHost.Current = new SampleHost();
        using var window = new Window(stage, "Ruckus", size.Width, size.Height);
        window.RunFree();
        Console.WriteLine($"{"milliseconds a frame", -36}{"best", 8}{"median", 8}{"worst", 8}{"processor", 11}");
        foreach (var row in Rows)
        {
            var (times, processor) = Measure(stage, window, row);
            Console.WriteLine(
                $"{row.Name, -36}{times[0], 8:0.0}{times[times.Length / 2], 8:0.0}{times[^1], 8:0.0}{processor, 11:0.0}"
            );
        }
        return Task.FromResult(Command.Success);
    }

    /// <summary>
    /// The times of many frames, shortest first, and what one costs all cores together: that and the best ones tell
    /// most on a busy machine.
    /// </summary>
    static (double[] Times, double Processor) Measure(Stage stage, Window window, Row row)
    {
        const int warmUp = 30;
        const int frames = 200;
        var page = row.Page();
        stage.Root.Add(page);
        double[] times = new double[frames];
        var used = TimeSpan.Zero;
        for (int i = -warmUp; i < frames; i++)
        {
            if (i == 0)
                used = Environment.CpuUsage.TotalTime;
            long begin = Stopwatch.GetTimestamp();
            row.EachFrame?.Invoke(page);
            window.Frame(1 / 60f);
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        double processor = (Environment.CpuUsage.TotalTime - used).TotalMilliseconds / frames;
        page.Destroy();
        Array.Sort(times);
        return (times, processor);
    }
}
