using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>Lets two wrestlers fight in the arena, and keeps pictures of it: as a sheet, or live in a window.</summary>
static class Film
{
    const int Columns = 6;
    const int Rows = 7;
    const int Width = 320;
    const int Height = 180;
    const float Frame = 1 / 60f;

    public static Task<int> Run(string[] args)
    {
        if (args is not [var player, var opponent, .. var rest] || rest.Length > 5)
            throw new UsageException(
                "Use 'film A B', or 'film A B FILE.png [SEED [EVERY [FROM [SCENE]]]]' with times in seconds."
            );
        float Number(int index, float otherwise) =>
            rest.Length <= index ? otherwise
            : float.TryParse(rest[index], System.Globalization.CultureInfo.InvariantCulture, out float number) ? number
            : throw new UsageException($"'{rest[index]}' is not a number.");
        UIHost.Current = new SampleHost(); // knows what the signs say
        using var stage = new Stage();
        using var window = new Window(stage, "Ruckus");
        var fight = new FilmedFight(player, opponent, (int)Number(1, 1));
        if (rest.Length > 4)
            fight.Venue = PlaceSheet.Find(rest[4]);
        stage.Root.Add(fight);
        if (rest is [var file, ..])
            Save(file, window, fight, Number(2, 0.4f), Number(3, 0));
        else
            window.Run();
        return Task.FromResult(Command.Success);
    }

    static void Save(string file, Window window, FilmedFight fight, float every, float from)
    {
        using var sheet = SKSurface.Create(new SKImageInfo(Columns * Width, Rows * Height));
        using var font = new SKFont(SKTypeface.Default, 13);
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.Gold };
        float time = 0;
        for (int shown = 0; shown < Columns * Rows; shown++)
        {
            for (; time < from + shown * every; time += Frame)
                fight.Play(Frame);
            window.Frame(0);
            using var picture = SKImage.FromEncodedData(window.Shot());
            var place = SKRect.Create(shown % Columns * Width, shown / Columns * Height, Width, Height);
            sheet.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKCubicResampler.Mitchell));
            sheet.Canvas.DrawText($"{time:0.0} {fight.Clips}", place.Left + 4, place.Top + 14, font, brush);
        }
        using var whole = sheet.Snapshot();
        Figures.Save(whole, file);
    }
}
