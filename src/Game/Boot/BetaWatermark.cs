using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Boot;

/// <summary>Says that this is no finished game, where the settings want it said.</summary>
sealed class BetaWatermark : Node
{
    public BetaWatermark(GameCore game)
    {
        (Layer, Touchable) = (UILayer.System, false);
        Bind(() => Shown = game.Config?.DebugConfig.ShowWatermark == true);
        Add(
            Kit.Text("Beta test", Theme.Heading)
                .Align(Side.Middle, Side.Start)
                .Moved(0, 6)
                .With(text => text.Opacity = 0.5f)
        );
    }
}

/// <summary>
/// The player's id drifts across the whole picture, so that whoever shows a closed test to others also shows who they
/// are.
/// </summary>
sealed class BetaWatermarkCanvas : Node
{
    const float ALPHA = 0.25f;
    const float FadeSeconds = 0.7f;
    const int Rows = 8;
    const float Sway = 200;

    public BetaWatermarkCanvas(GameCore game)
    {
        (Layer, Touchable, Opacity) = (UILayer.System, false, 0);
        Bind(() => Shown = game is { User: not null, Config.DebugConfig.ShowProfileIdWatermark: true });
        for (int row = 0; row < Rows; row++)
            Add(Row(game, row));
    }

    /// <summary>Neighbours slide in opposite directions, and name the player and the test in turn.</summary>
    static Node Row(GameCore game, int row)
    {
        float way = row % 2 == 0 ? -Sway : Sway;
        float height = Stage.Canvas.Height / Rows;
        string Words()
        {
            var (one, other) = (game.User?.PublicId, game.Config?.DebugConfig.ProfileIdWatermarkText);
            if (row % 2 == 1)
                (one, other) = (other, one);
            return $"{one}   {other}   -   {one}   -   {other}".ToUpperInvariant();
        }
        return Kit.Text(Words, Theme.Tab with { Size = 64 })
            .Centred()
            .Size(Stage.Canvas.Width, height)
            .Align(Side.Start, Side.Start)
            .With(text =>
                text.Bind(() => text.Shift = new(way * MathF.Sin((float)(game.Stage!.RealNow / 7)), row * height))
            );
    }

    protected override void OnFrame(float seconds)
    {
        if (Shown && Opacity < ALPHA)
            Opacity = MathF.Min(ALPHA, Opacity + ALPHA / FadeSeconds * Stage!.RealSeconds);
    }
}
