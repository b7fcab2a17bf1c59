using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Screens.Events;

/// <summary>The battles of a chapter in a zigzag from the bottom up; the way is gold as far as it is won.</summary>
sealed class CampaignMap : Node
{
    const float Step = 134;
    const float Rim = 26;

    static readonly SKSize Tile = new(418, 224);
    static readonly SKPaint Way = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 13,
        StrokeCap = SKStrokeCap.Round,
        PathEffect = SKPathEffect.CreateDash([1, 26], 0),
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

    protected override SKSize Measure(SKSize room) => new(room.Width, Step * (_battles.Count - 1) + Tile.Height);

    protected override void Arrange(SKRect inner)
    {
        for (int i = 0; i < Children.Count; i++)
        {
            float left = i % 2 == 0 ? inner.Left + Rim : inner.Right - Rim - Tile.Width;
            Children[i].Place(SKRect.Create(new(left, inner.Bottom - Tile.Height - i * Step), Tile));
        }
    }

    protected override void Paint(SKCanvas canvas)
    {
        for (int i = 1; i < Children.Count; i++)
        {
            var (from, to) = (Children[i - 1].Box, Children[i].Box);
            Way.Color = _battles[i].IsUnlocked ? Theme.Gold : Theme.Line;
            canvas.DrawLine(from.MidX, from.MidY, to.MidX, to.MidY, Way);
        }
    }
}
