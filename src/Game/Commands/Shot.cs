using System.Globalization;
using SkiaSharp;
using VexoGame.Boot;
using VexoGame.Engine;
using VexoGame.Gallery;

namespace VexoGame.Commands;

/// <summary>Draws pages and pieces to files. Only flat ones can do without a display.</summary>
static class Shot
{
    const int SheetColumns = 4;

    static readonly PictureSize _full = new(1920, 1080);
    static readonly PictureSize _thumbnail = new(640, 360);

    public static async Task<int> Run(string[] args)
    {
        if (args is [.., { Length: 2 } language])
        {
            if (!BootTexts.Speaks(language))
                throw new UsageException($"Nothing is written in '{language}'.");
            SampleHost.Language = language;
            CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo(language);
            args = args[..^1];
        }
        switch (args)
        {
            case ["all", var folder, .. var rest] when rest.Length <= 1:
                await DrawAll(folder, PictureSize.Parse(rest.FirstOrDefault(), _full));
                break;
            case [var name, var file, .. var rest] when rest.Length <= 1:
                await File.WriteAllBytesAsync(file, Draw(name, PictureSize.Parse(rest.FirstOrDefault(), _full)));
                break;
            default:
                throw new UsageException(
                    "Use 'shot NAME FILE.png [WxH] [LANGUAGE]' or 'shot all FOLDER [WxH] [LANGUAGE]'. There are: "
                        + string.Join(", ", Showcase.Names)
                );
        }
        return Command.Success;
    }

    static byte[] Draw(string name, PictureSize size)
    {
        using var showcase = new Showcase();
        showcase.Open(name);
        var stage = showcase.Stage;
        if (stage.Scene == null)
            return stage.Shot(size.Width, size.Height);
        using var window = new Window(stage, name, size.Width, size.Height, hidden: true); // only there 3D is drawn
        return window.Shot();
    }

    /// <summary>Every picture in this size, and one sheet with all of them.</summary>
    static async Task DrawAll(string folder, PictureSize size)
    {
        Directory.CreateDirectory(folder);
        await Figures.Bake([]);
        string[] names = [.. Showcase.Names];
        int rows = (names.Length + SheetColumns - 1) / SheetColumns;
        using var sheet = SKSurface.Create(new SKImageInfo(SheetColumns * _thumbnail.Width, rows * _thumbnail.Height));
        for (int i = 0; i < names.Length; i++)
        {
            byte[] png;
            try
            {
                png = Draw(names[i], size);
            }
            catch (Exception lack) when (lack is not NoDisplayException)
            {
                await Console.Error.WriteLineAsync($"{names[i]} is left out: {lack.Message}"); // a game without duels...
                continue;
            }
            await File.WriteAllBytesAsync(Path.Combine(folder, names[i] + ".png"), png);
            using var picture = SKImage.FromEncodedData(png);
            var place = SKRect.Create(
                i % SheetColumns * _thumbnail.Width,
                i / SheetColumns * _thumbnail.Height,
                _thumbnail.Width,
                _thumbnail.Height
            );
            sheet.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        using var whole = sheet.Snapshot();
        await File.WriteAllBytesAsync(Path.Combine(folder, "sheet.png"), Png(whole));
    }

    static byte[] Png(SKImage picture)
    {
        using var encoded = picture.Encode(SKEncodedImageFormat.Png, 90);
        return encoded.ToArray();
    }
}
