using SkiaSharp;

namespace VexoGame.UI;

/// <summary>
/// How pages come and go: screens slide, pop-ups spring up. They travel as pictures, so heavy ones are smooth.
/// </summary>
sealed class PageMotion(bool isBack, bool fromLeft)
{
    const float Seconds = 0.24f;
    const float PopupSeconds = 0.16f;
    const float Way = 260;

    readonly List<(AbstractPage Page, bool IsPopup, float From)> _leaving = [];
    (AbstractPage Page, bool IsPopup)? _entering;

    public bool IsBack => isBack;

    float Direction => fromLeft ? -1 : 1;

    public void Leave(AbstractPage page, bool isPopup)
    {
        page.Touchable = false;
        _leaving.Add((page, isPopup, page.Shift.X)); // a finger may have pulled it already
    }

    public void Enter(AbstractPage page, bool isPopup) => _entering = (page, isPopup);

    /// <summary>Ends when everything stands still and what left is hidden.</summary>
    public async Task Play()
    {
        if (_entering is not { } entering)
            return;
        // Under a closing pop-up the screen never went away
        bool staysBehind = !entering.IsPopup && _leaving.Any(left => left.IsPopup);
        bool isFirst = !entering.IsPopup && _leaving.Count == 0;
        var page = entering.Page;
        foreach (var (left, _, _) in _leaving)
            left.Cached = true;
        page.Cached = true;
        try
        {
            await page.Animate(
                entering.IsPopup || staysBehind ? PopupSeconds : Seconds,
                t =>
                {
                    if (!staysBehind && !isFirst)
                        Pose(page, entering.IsPopup, t, Direction);
                    foreach (var (left, isPopup, from) in _leaving)
                        Pose(left, isPopup, 1 - t, -Direction, from);
                },
                real: true
            );
        }
        finally
        {
            Rest(page);
            foreach (var (left, _, _) in _leaving)
            {
                left.Shown = false;
                Rest(left);
            }
        }
    }

    /// <summary>From 0, away, to 1, in place.</summary>
    static void Pose(AbstractPage page, bool isPopup, float t, float side, float rest = 0)
    {
        page.Opacity = t;
        if (isPopup)
            page.Scale = 0.9f + 0.1f * t;
        else
            page.Shift = new(side * Way * (1 - t) + rest * t, 0);
    }

    static void Rest(AbstractPage page) =>
        (page.Opacity, page.Scale, page.Shift, page.Cached, page.Touchable) = (1, 1, SKPoint.Empty, false, true);
}
