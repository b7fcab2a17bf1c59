using System.Globalization;
using VexoGame.BattleScene.Result;
using VexoGame.Engine;

namespace VexoGame.Commands;

/// <summary>Opens the window on a match of any two wrestlers, to be played or to be photographed.</summary>
static class Fight
{
    const float Frame = 1 / 60f;
    const float LongestMatch = 300;
    const float ResultSeconds = 6;

    public static Task<int> Run(string[] args)
    {
        if (args is not [var player, var opponent, .. var rest] || rest.Length > 3)
            throw new UsageException("Use 'fight A B', or 'fight A B FOLDER [EVERY [FROM]]' with times in seconds.");
        using var stage = new Stage();
        using var window = new Window(stage, "Ruckus");
        stage.Root.Add(new ArenaVisit(player, opponent));
        if (rest is [var folder, .. var times])
            TakePictures(stage, window, folder, Seconds(times, 0, 2), Seconds(times, 1, 0));
        else
            window.Run();
        return Task.FromResult(Command.Success);
    }

    static float Seconds(string[] times, int index, float otherwise) =>
        times.Length <= index ? otherwise
        : float.TryParse(times[index], CultureInfo.InvariantCulture, out float seconds) ? seconds
        : throw new UsageException($"'{times[index]}' is not a number of seconds.");

    /// <summary>Somebody who taps whatever can be tapped plays it; frames between the pictures aren't drawn.</summary>
    static void TakePictures(Stage stage, Window window, string folder, float every, float from)
    {
        Directory.CreateDirectory(folder);
        stage.Until(() => ArenaVisit.IsOpen, 600);
        float next = from;
        float end = LongestMatch;
        stage.Root.Add(new EagerPlayer());
        for (float time = 0; time < end; time += Frame)
        {
            if (end == LongestMatch && stage.Root.Find<ResultScreen>() is { IsActive: true })
                end = time + ResultSeconds;
            if (time < next)
            {
                stage.Step(Frame);
                stage.EndFrame();
                continue;
            }
            stage.Step(Frame);
            File.WriteAllBytes(Path.Combine(folder, $"{next:000.0#}.png"), window.Shot());
            stage.EndFrame();
            next += MathF.Max(every, Frame);
        }
    }
}
