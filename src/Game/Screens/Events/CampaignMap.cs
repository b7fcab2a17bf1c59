using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Screens.Events;

/// <summary>The battles of a chapter in a zigzag from the bottom up; the way is gold as far as it is won.</summary>
sealed class CampaignMap : Node
{
    const float Step = 134;
    const float Margin = 26;

    static readonly SKSize _tile = new(418, 224);
    static readonly SKPaint _way = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 12,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    static readonly SKPaint _head = new() { IsAntialias = true };
    static readonly SKPaint _rim = new()
    {
        IsAntialias = true,
        Color = Theme.Ink,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 8,
        StrokeJoin = SKStrokeJoin.Round,
    };

    readonly IReadOnlyList<CampaignBattle> _battles;
    readonly Func<CampaignBattle?> _chosen;

    /// <param name="chosen">The battle that the player looks at.</param>
    public CampaignMap(
        IReadOnlyList<CampaignBattle> battles,
        Func<CampaignBattle?> chosen,
        Action<CampaignBattle> choose
    )
    {
        (_battles, _chosen) = (battles, chosen);
        Add(battles.Select(battle => new CampaignChapterElement(battle, () => battle == chosen(), choose)));
    }

    /// <summary>Long chapters begin where the player is.</summary>
    protected override void OnStart() => Engine.Stage.Run(ShowChosen);

    async Task ShowChosen()
    {
        await NextFrame();
        if (_chosen() is { } battle && Above<Scroll>() is { End: > 0 } scroll)
            await scroll.ScrollToChild(Children[battle.Place]);
    }

    protected override SKSize Measure(SKSize room) => new(room.Width, Step * (_battles.Count - 1) + _tile.Height);

    protected override void Arrange(SKRect inner)
    {
        for (int i = 0; i < Children.Count; i++)
        {
            float left = i % 2 == 0 ? inner.Left + Margin : inner.Right - Margin - _tile.Width;
            Children[i].Place(SKRect.Create(new(left, inner.Bottom - _tile.Height - i * Step), _tile));
        }
    }

    protected override void Paint(SKCanvas canvas)
    {
        for (int i = 1; i < Children.Count; i++)
        {
            var (from, to) = (Children[i - 1].Box, Children[i].Box);
            _way.Color = _battles[i].IsUnlocked ? Theme.Gold : Theme.Line;
            canvas.DrawLine(from.MidX, from.MidY, to.MidX, to.MidY, _way);
            PointTo(canvas, new((from.MidX + to.MidX) / 2, (from.MidY + to.MidY) / 2), to.MidX > from.MidX ? 1 : -1);
        }
    }

    /// <summary>An arrowhead in the gap between two tiles, upwards along the way.</summary>
    static void PointTo(SKCanvas canvas, SKPoint middle, float way)
    {
        const float size = 21;
        using var head = new SKPath();
        head.MoveTo(middle.X + way * size, middle.Y - size * 0.4f);
        head.LineTo(middle.X - way * size * 0.9f, middle.Y - size * 0.95f);
        head.LineTo(middle.X - way * size * 0.35f, middle.Y + size);
        head.Close();
        _head.Color = _way.Color;
        canvas.DrawPath(head, _rim);
        canvas.DrawPath(head, _head);
    }
}
