using System.Diagnostics;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Commands;

/// <summary>What a frame costs. Every row is a page, and perhaps what happens to it in each frame.</summary>
static class Bench
{
    const float Frame = 1 / 60f;

    sealed record Row(string Name, Func<Node> Page, Action<Node>? EachFrame = null)
    {
        public int Frames { get; init; } = 200;

        /// <summary>For what has to load first.</summary>
        public Func<bool> IsReady { get; init; } = () => true;
    }

    static readonly Row[] _rows =
    [
        new("nothing", () => new Node()),
        new("60 cards, unchanged", Cards),
        new("60 cards, scrolling", Cards, page => page.Find<Scroll>()!.Offset += 7) { Frames = 400 }, // to the end
        new("buttons over a 3D scene", () => Stack(new SceneView(new BenchScene()), BasicSamples.Buttons())),
        new("half a minute of a match", () => Stack(new ArenaVisit("rook_bastion", "big_tundra"), new EagerPlayer()))
        {
            Frames = 1800,
            IsReady = () => ArenaVisit.HasBegun,
        },
    ];

    static Node Cards()
    {
        var data = UIHost.Current.GameData;
        var all = data.Characters.Characters.Values.ToArray();
        var cards = Enumerable
            .Range(0, 60)
            .Select(i => new WrestlerTemplate(data, all[i % all.Length], 1 + i, 1 + i % 6))
            .Select(one => new WrestlerSelectableCard(one, _ => Task.CompletedTask).High(370));
        return Stack(new Backdrop(), Scroll(Grid(6, cards)).Pad(Theme.Edge, Theme.TopBar, Theme.Edge, 0)).Kept();
    }

    /// <summary>Frames first: a processor that has just worked hard is slower for a while.</summary>
    public static Task<int> Run(string[] args)
    {
        MeasureFrames(PictureSize.Parse(args.FirstOrDefault(), new(1280, 720)));
        Console.WriteLine(BenchDocument.Measure());
        Console.WriteLine($"whole fights a second, on one core: {Simulate.MeasureSpeed():0}");
        return BenchActions.Run([]);
    }

    static void MeasureFrames(PictureSize size)
    {
        using var showcase = new Showcase();
        var stage = showcase.Stage;
        stage.FocusChanged += focused =>
        {
            if (!focused)
                stage.TellFocus(true); // or the match would wait for whoever works on meanwhile
        };
        using var window = new Window(stage, "Ruckus", size.Width, size.Height);
        window.RunFree();
        Console.WriteLine(
            $"{"milliseconds a frame", -36}{"best", 8}{"median", 8}{"99 %", 8}{"worst", 8}{"garbage", 12}"
        );
        foreach (var row in _rows)
        {
            var (times, garbage) = Measure(stage, window, row);
            double At(double share) => times[(int)((times.Length - 1) * share)];
            Console.WriteLine(
                $"{row.Name, -36}{At(0), 8:0.0}{At(0.5), 8:0.0}{At(0.99), 8:0.0}{At(1), 8:0.0}{garbage, 9:0} KB"
            );
        }
        Console.WriteLine($"memory at its most: {Process.GetCurrentProcess().PeakWorkingSet64 >> 20} MB");
    }

    /// <summary>
    /// The times of many frames, shortest first: the best ones tell most on a busy machine. And what a frame leaves to
    /// the garbage collector.
    /// </summary>
    static (double[] Times, double Kilobytes) Measure(Stage stage, Window window, Row row)
    {
        const int warmUp = 30;
        var page = row.Page();
        stage.Root.Add(page);
        while (!row.IsReady())
            window.Frame(Frame);
        double[] times = new double[row.Frames];
        long allocated = 0;
        for (int i = -warmUp; i < times.Length; i++)
        {
            if (i == 0)
                allocated = GC.GetTotalAllocatedBytes();
            long begin = Stopwatch.GetTimestamp();
            row.EachFrame?.Invoke(page);
            window.Frame(Frame);
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        double kilobytes = (GC.GetTotalAllocatedBytes() - allocated) / 1024.0 / times.Length;
        page.Destroy();
        Array.Sort(times);
        return (times, kilobytes);
    }
}
