using System.Globalization;
using SkiaSharp;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>One frame of the same fight in every arena, on one sheet.</summary>
static class PlaceSheet
{
    const int Columns = 2;
    const int Width = 960;
    const int Height = 540;
    const float Frame = 1 / 60f;

    public static Task<int> Run(string[] args)
    {
        if (args is not [var file, .. var rest])
            throw new UsageException("Use 'places FILE.png [SECONDS [SCENE...]]'.");
        float moment = 15.9f; // a body in the air, over the middle of the ring
        if (rest is [var seconds, ..] && !float.TryParse(seconds, CultureInfo.InvariantCulture, out moment))
            throw new UsageException($"'{seconds}' is not a number of seconds.");
        string[] scenes = rest.Length > 1 ? rest[1..] : [.. Venue.Scenes];
        Venue[] venues = [.. scenes.Select(Find)];
        int rows = (scenes.Length + Columns - 1) / Columns;
        using var sheet = SKSurface.Create(new SKImageInfo(Columns * Width, rows * Height));
        UIHost.Current = new SampleHost(); // knows what the signs say
        using var stage = new Stage();
        using var window = new Window(stage, "Ruckus", Width, Height);
        foreach (var (index, venue) in venues.Index())
        {
            var fight = new FilmedFight("rook_bastion", "el_voltaje", 1) { Venue = venue };
            stage.Root.Add(fight);
            for (float time = 0; time < moment; time += Frame)
                fight.Play(Frame);
            window.Frame(0);
            using var picture = SKImage.FromEncodedData(window.Shot());
            sheet.Canvas.DrawImage(picture, index % Columns * Width, index / Columns * Height);
            fight.Destroy();
        }
        using var whole = sheet.Snapshot();
        Figures.Save(whole, file);
        return Task.FromResult(Command.Success);
    }

    public static Venue Find(string scene) =>
        Venue.Scenes.Contains(scene)
            ? Venue.Of(scene)
            : throw new UsageException($"There is no scene '{scene}', only {string.Join(", ", Venue.Scenes)}");
}
