using System.Globalization;
using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>Opens the window and plays.</summary>
static class Play
{
    public static Task<int> Run(string[] args) => Task.FromResult(Start(args));

    /// <summary>Without awaiting anything: the stage takes over this thread, and ends with its last frame.</summary>
    static int Start(string[] args)
    {
        using var stage = new Stage();
        using var window = new Window(stage, "Ruckus");
        stage.CodeChanged += () =>
        {
            foreach (var page in stage.Root.All().OfType<AbstractPage>().ToArray())
                page.Rebuild();
        };
        Opening.Start(stage);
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
                throw new UsageException("Use 'play', or 'play SECONDS FILE.png' to see what the window shows by then.");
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
