using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Player.Progress;
using VexoGame.UI;

namespace VexoGame.Screens.Season;

/// <summary>
/// Steps along a line that fills: those for everybody below it, those for ticket holders above. Both sides move up as
/// far as they find room, so neighbours stand offset like seats.
/// </summary>
sealed class SeasonTrack : Node
{
    const float Line = 46;
    const float Gap = 16;

    readonly IReadOnlyList<BattlePassProgressRewardsDetail> _all;
    readonly List<(Node Card, bool IsAbove)> _steps = [];
    float _reached = -1;

    public SeasonTrack(
        IReadOnlyList<BattlePassProgressRewardsDetail> steps,
        Func<BattlePassProgressRewardsDetail, BattlePassCardElement> makeCard
    )
    {
        _all = steps;
        foreach (var step in steps)
        {
            var card = makeCard(step);
            _steps.Add((card, card.IsForTickets));
            Add(card);
        }
    }

    protected override void OnFrame(float seconds) => Change(ref _reached, Reached(_all));

    /// <summary>How many steps the player has reached, with the way to the next one as a fraction.</summary>
    public static float Reached(IReadOnlyList<BattlePassProgressRewardsDetail> steps)
    {
        int points = BattlePassCardElement.Points;
        int reached = steps.Count(step => step.StepPoints <= points);
        if (reached == steps.Count)
            return reached;
        int from = reached == 0 ? 0 : steps[reached - 1].StepPoints;
        return reached + (float)(points - from) / Math.Max(1, steps[reached].StepPoints - from);
    }

    protected override SKSize Measure(SKSize room) =>
        new(Places(room.Height).Select(place => place.Right).DefaultIfEmpty(0).Max(), room.Height);

    protected override void Arrange(SKRect inner)
    {
        foreach (var ((card, _), place) in _steps.Zip(Places(inner.Height)))
            card.Place(place);
    }

    IEnumerable<SKRect> Places(float height)
    {
        float high = (height - Line) / 2;
        float above = 0;
        float below = 0;
        float last = 0;
        foreach (var (card, isAbove) in _steps)
        {
            float width = card.Wish(new(0, high)).Width;
            float left = Math.Max(isAbove ? above : below, last);
            yield return SKRect.Create(left, isAbove ? 0 : high + Line, width, high);
            last = left + width / 2 + Gap / 2;
            (above, below) = isAbove ? (left + width + Gap, below) : (above, left + width + Gap);
        }
    }

    /// <summary>The line, filled up to between the steps where the player stands, and a knot for each.</summary>
    protected override void Paint(SKCanvas canvas)
    {
        float y = Inner.Height / 2;
        float[] knots = [.. Places(Inner.Height).Select(place => place.MidX)];
        if (knots.Length == 0)
            return;
        Bar(canvas, y, Inner.Width, Theme.Deep);
        float step = Math.Clamp(_reached, 0, knots.Length);
        float before = step < 1 ? 0 : knots[(int)step - 1];
        float next = knots[Math.Min((int)step, knots.Length - 1)];
        Bar(canvas, y, before + (next - before) * (step % 1), Theme.Gold);
        using var paint = new SKPaint { IsAntialias = true };
        for (int i = 0; i < knots.Length; i++)
        {
            paint.Color = Theme.Ink;
            canvas.DrawCircle(knots[i], y, 17, paint);
            paint.Color = i < (int)step ? Theme.Gold : Theme.Line;
            canvas.DrawCircle(knots[i], y, 12, paint);
        }
    }

    static void Bar(SKCanvas canvas, float y, float width, SKColor colour)
    {
        canvas.Save();
        canvas.Translate(0, y - 8);
        (Theme.Plain(colour, 8) with { Border = Theme.Ink, BorderWidth = 3 }).Paint(canvas, new(width, 16));
        canvas.Restore();
    }
}
