using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules;

namespace VexoGame.UI;

/// <summary>Holds the pages. A finger that moves sideways over a main page pulls it away, and its neighbour follows.</summary>
sealed class PageSwipe : Node
{
    const float Enough = 260;
    const float EnoughInAHurry = 90;
    const float Hurry = 0.25f;

    AbstractPage? _page;
    float _from;
    float _way;
    double _since;

    static UIManager Pages => ReferenceHolder.Instance.UIManagerInstance;

    protected override bool TakesDrag(SKPoint way) =>
        Math.Abs(way.X) > 2 * Math.Abs(way.Y)
        && Pages is { IsBusy: false }
        && Pages.MainPages().Contains(Pages.CurrentPage)
        && !UIHost.Current.IsTutorialRunning;

    protected override void OnDragStart(SKPoint point)
    {
        _page = Pages.GetPageBehavior(Pages.CurrentPage);
        (_from, _way, _since) = (Stage!.Pointer.At.X, 0, Stage.RealNow);
        _page?.Cached = true;
    }

    protected override void OnDrag(SKPoint point)
    {
        _way = point.X - _from;
        bool isEnd = Pages.MainPageBeside(ToTheRight) == null;
        _page?.Shift = new(_way * (isEnd ? 0.15f : 0.6f), 0);
    }

    protected override void OnDragEnd()
    {
        if (_page is not { } page)
            return;
        _page = null;
        float enough = Stage!.RealNow - _since < Hurry ? EnoughInAHurry : Enough;
        var next = Math.Abs(_way) >= enough ? Pages.MainPageBeside(ToTheRight) : null;
        Stage.Run(() => next is { } neighbour ? Leave(page, neighbour) : Return(page));
    }

    /// <summary>The finger pulls to the left what the next page on the right shall replace.</summary>
    bool ToTheRight => _way < 0;

    static async Task Leave(AbstractPage page, EScreenNames next)
    {
        UIHost.Current.Play(UISound.Tap);
        if (await Pages.ShowPage(next) == null)
            await Return(page);
    }

    static async Task Return(AbstractPage page)
    {
        float from = page.Shift.X;
        await page.Animate(0.2f, t => page.Shift = new(from * (1 - t), 0), real: true);
        page.Cached = false;
    }
}
