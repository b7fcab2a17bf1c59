using System.Diagnostics;
using VexoGame.BattleScene;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>
/// How long a player waits between the tap and the first picture of a page, and how smoothly the page then comes in.
/// </summary>
static class BenchPages
{
    const float Frame = 1 / 60f;
    const int Visits = 5;
    const int FramesToSettle = 40;

    /// <summary>Goes back and forth between the menu and every other page.</summary>
    public static Task<int> Run(string[] args)
    {
        var pages = new UIScreenDatabase().Screens.Where(page => page != EScreenNames.MainMenu).Order().ToArray();
        if (args.Except(pages.Select(page => $"{page}")).FirstOrDefault() is { } unknown)
            throw new UsageException($"There is no page '{unknown}', only {string.Join(", ", pages)}");
        using var showcase = new Showcase();
        var stage = showcase.Stage;
        using var window = new Window(stage, "Ruckus");
        window.RunFree();
        // As the game does behind its loading screen
        stage.Root.Add(new FirstStrokes());
        var portraits = Troupe.Instance.Portraits;
        portraits.Expect(UIHost.Current.GameData.Characters.Characters.Keys, []);
        stage.FramePreparing += () => portraits.TakeNext(stage);
        do window.Frame(Frame);
        while (portraits.IsBusy);
        Settle();
        var menu = Samples.All[nameof(EScreenNames.MainMenu)]();
        stage.Root.Add(menu);
        Settle();
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        Console.WriteLine($"{"milliseconds to open a page", -36}{"first", 8}{"again", 8}{"worst", 8}{"coming in", 12}");
        foreach (var page in pages.Where(page => args.Length == 0 || args.Contains($"{page}")))
        {
            var (first, next) = Open(page);
            double[] again = [.. Enumerable.Range(0, Visits).Select(_ => Open(page).First)];
            Console.WriteLine($"{page, -36}{first, 8:0}{again.Min(), 8:0}{again.Max(), 8:0}{next, 12:0}");
        }
        return Task.FromResult(Command.Success);

        (double First, double WorstAfter) Open(EScreenNames page)
        {
            var type = navigator.IsPopup(page) ? EPageOpenType.Popup : EPageOpenType.Screen;
            long begin = Stopwatch.GetTimestamp();
            TaskTools.CheckAndCatchExceptions(navigator.ShowPage(page, type, onShow: opened => opened.Preview()));
            do window.Frame(Frame);
            while (navigator.CurrentPage != page);
            double waited = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            double worst = Settle();
            TaskTools.CheckAndCatchExceptions(navigator.ShowPage(EScreenNames.MainMenu));
            Settle();
            return (waited, worst);
        }

        double Settle()
        {
            double worst = 0;
            for (int i = 0; i < FramesToSettle; i++)
            {
                long begin = Stopwatch.GetTimestamp();
                window.Frame(Frame);
                worst = Math.Max(worst, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
            }
            return worst;
        }
    }
}
