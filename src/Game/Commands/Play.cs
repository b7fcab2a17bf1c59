using System.Globalization;
using System.Reflection;
using SkiaSharp;
using VexoGame.Base;
using VexoGame.Boot;
using VexoGame.Core.PersistentData;
using VexoGame.DebugTools;
using VexoGame.Engine;
using VexoGame.Integrations.Platform;
using VexoGame.Rules.Content;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>Opens the window and plays.</summary>
static class Play
{
    public static async Task<int> Run(string[] args)
    {
        Logger.Listener += new LogFiles(Path.Combine(Preferences.Current.Folder, "logs")).Write;
        var build = typeof(Play).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>();
        Logger.Log($"[Play] {build?.InformationalVersion}"); // with the commit: many builds share a version
        try
        {
            _ = ContentFolder.Path; // before anybody relies on it
            if (BootTexts.FindFor(CultureInfo.CurrentUICulture) is { } language)
                PlayerPrefsUtils.SuggestLanguage(language);
            await using var platform = new DesktopPlatform(Preferences.Current.Folder);
            return Start(args, stage => Launcher.Start(stage, platform.Services));
        }
        catch (DamagedGameException damage)
        {
            Logger.LogError($"[Play] {damage.Message}");
            Tell(damage.Message);
            throw;
        }
    }

    /// <summary>For players without a game: they have no console to read.</summary>
    static void Tell(string trouble)
    {
        using var stage = new Stage();
        using var window = OpenWindow(stage);
        stage.Root.Add(
            new Backdrop(),
            Kit.Column(new Logo(200), Kit.Text(trouble).Centred().Wrapped()).Gap(60).Wide(1000).Middle()
        );
        window.Run();
    }

    /// <summary>Testers reset, enrich and ruin their player, so it must never be the one who plays here.</summary>
    public static async Task<int> Debug(string[] args)
    {
        Logger.Threshold = Logger.LogLevel.All;
        Preferences.Current = new(Preferences.DefaultFolder + " Debug");
        await using var platform = new DesktopPlatform(Preferences.Current.Folder, allowsDebugging: true);
        return Start(args, stage => stage.Root.Add(new QANoticeUI(() => Launcher.Start(stage, platform.Services))));
    }

    /// <summary>Awaits nothing: the stage takes over this thread, and with its last frame nothing would go on.</summary>
    static int Start(string[] args, Action<Stage> open)
    {
        using var stage = new Stage { SurvivesFaults = true };
        using var window = OpenWindow(stage);
        window.SuitMonitor();
        stage.CodeChanged += () =>
        {
            foreach (var page in stage.Root.All().OfType<AbstractPage>().ToArray())
                page.Rebuild();
        };
        open(stage);
        switch (args)
        {
            case []:
                window.Run();
                return Command.Success;
            case [var seconds, var file] when float.TryParse(seconds, CultureInfo.InvariantCulture, out float length):
                Stage.Run(async () =>
                {
                    await stage.Root.WaitReal(length);
                    stage.Quit();
                });
                window.Run();
                byte[] png = window.Shot();
                File.WriteAllBytes(file, png);
                return IsEmpty(png) ? Command.Failure : Command.Success;
            default:
                throw new UsageException("Add nothing, or 'SECONDS FILE.png' to see what the window shows by then.");
        }
    }

    static Window OpenWindow(Stage stage)
    {
        try
        {
            NoDisplayException.ThrowIfMissing("libSkiaSharp", "libHarfBuzzSharp", "e_sqlite3");
            var window = new Window(stage, "Ruckus");
            using var icon = Logo.Icon(128);
            window.SetIcon(icon);
            return window;
        }
        catch (NoDisplayException trouble)
        {
            GlWindow.ShowMessage("Ruckus", trouble.Message);
            throw;
        }
    }

    static bool IsEmpty(byte[] png)
    {
        const int fewColours = 16;
        using var picture = SKBitmap.Decode(png);
        bool empty = picture.Pixels.Distinct().Take(fewColours).Count() < fewColours;
        if (empty)
            Console.Error.WriteLine("The window stayed empty.");
        return empty;
    }
}
