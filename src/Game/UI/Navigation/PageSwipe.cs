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
    const float Jerk = 40;

    AbstractPage? _page;
    AbstractPage? _neighbour;
    EScreenNames? _next;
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
        // The page doesn't jump to the finger, but what a quick one has done within a slow frame counts
        float moved = Stage!.Pointer.At.X - point.X;
        (_from, _way, _since) = (point.X + Math.Clamp(moved, -Jerk, Jerk), 0, Stage.RealNow);
        _page?.Cached = true;
    }

    protected override void OnDrag(SKPoint point)
    {
        _way = point.X - _from;
        if (_page is not { } page)
            return;
        var next = Pages.MainPageBeside(ToTheRight);
        if (next != _next)
        {
            LeaveNeighbour();
            _next = next;
            if (next is { } beside)
                Stage.Run(async () => Meet(await Pages.Peek(beside), beside));
        }
        Pull(page);
    }

    /// <summary>At either end the page only gives way a little.</summary>
    void Pull(AbstractPage page) => PageMotion.Pull(page, _neighbour, _way * (_next == null ? 0.15f : 1));

    void Meet(AbstractPage? neighbour, EScreenNames next)
    {
        if (_page is { } page && _next == next)
        {
            _neighbour = neighbour;
            Pull(page);
        }
        else
            neighbour?.Shown = false;
    }

    void LeaveNeighbour()
    {
        if (_neighbour is not { } neighbour)
            return;
        neighbour.Shown = neighbour == Pages.GetPageBehavior(Pages.GetCurretScreen()); // its tab may have been tapped
        PageMotion.Rest(neighbour);
        _neighbour = null;
    }

    protected override void OnDragEnd()
    {
        if (_page is not { } page)
            return;
        _page = null;
        float enough = Stage!.RealNow - _since < Hurry ? EnoughInAHurry : Enough;
        var next = Math.Abs(_way) >= enough ? _next : null;
        Stage.Run(() => next is { } neighbour ? Leave(page, neighbour) : Return(page));
    }

    /// <summary>The finger pulls to the left what the next page on the right shall replace.</summary>
    bool ToTheRight => _way < 0;

    async Task Leave(AbstractPage page, EScreenNames next)
    {
        UIHost.Current.Play(UISound.Tap);
        bool isThere = await Pages.ShowPage(next) != null;
        (_neighbour, _next) = (isThere ? null : _neighbour, null);
        if (!isThere)
            await Return(page);
    }

    async Task Return(AbstractPage page)
    {
        float from = page.Shift.X;
        await page.Animate(0.2f, t => PageMotion.Pull(page, _neighbour, from * (1 - t)), real: true);
        PageMotion.Rest(page);
        LeaveNeighbour();
        _next = null;
    }
}
