using VexoGame.Engine;

namespace VexoGame.BattleScene.Places;

/// <summary>The pictures of a place: its canvas, and whatever hangs around.</summary>
sealed record PaintedPlace(Venue Venue, Pixels Canvas, Pixels Paintings)
{
    static readonly Lock _turn = new();
    static PaintedPlace? _latest;

    /// <summary>Ahead of time, in the background, if there is a window to show it.</summary>
    public static Task Prepare(Venue venue, Stage stage) =>
        stage.HasWindow ? Task.Run(() => Of(venue)) : Task.CompletedTask;

    /// <summary>Takes a third of a second for another place than the last one.</summary>
    public static PaintedPlace Of(Venue venue)
    {
        lock (_turn)
            return ReferenceEquals(_latest?.Venue, venue) ? _latest! : _latest = Paint(venue);
    }

    static PaintedPlace Paint(Venue venue)
    {
        var scenery = new Scenery();
        venue.Furnish(scenery);
        return new(
            venue,
            Textures.Paint(CanvasPicture.Size, CanvasPicture.Size, canvas => CanvasPicture.Paint(canvas, venue)),
            scenery.PaintPaintings()
        );
    }
}
