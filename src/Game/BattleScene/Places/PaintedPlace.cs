using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.BattleScene.Places;

/// <summary>The pictures of a place: its canvas, and whatever hangs around, with signs in the player's language.</summary>
sealed record PaintedPlace(Venue Venue, string Language, Pixels Canvas, Pixels Paintings)
{
    static readonly Lock _turn = new();
    static PaintedPlace? _latest;

    /// <summary>Ahead of time, in the background, if there is a window to show it.</summary>
    public static Task Prepare(Venue venue, Stage stage) =>
        stage.HasWindow ? Task.Run(() => Of(venue)) : Task.CompletedTask;

    /// <summary>Takes a third of a second for another place than the last one.</summary>
    public static PaintedPlace Of(Venue venue)
    {
        string language = Kit.Language;
        lock (_turn)
            return _latest is { } latest && ReferenceEquals(latest.Venue, venue) && latest.Language == language
                ? latest
                : _latest = Paint(venue, language);
    }

    static PaintedPlace Paint(Venue venue, string language)
    {
        var scenery = new Scenery();
        scenery.Furnish(venue);
        return new(
            venue,
            language,
            Textures.Paint(CanvasPicture.Size, CanvasPicture.Size, canvas => CanvasPicture.Paint(canvas, venue)),
            scenery.PaintPaintings()
        );
    }
}
