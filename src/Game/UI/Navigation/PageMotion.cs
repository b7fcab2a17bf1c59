using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>
/// How pages come and go: screens slide, pop-ups spring up. They travel as pictures, so heavy ones are smooth.
/// </summary>
sealed class PageMotion(bool isBack, bool fromLeft)
{
    const float Seconds = 0.24f;
    const float PopupSeconds = 0.16f;
    const float Way = 260;

    readonly List<(AbstractPage Page, bool IsPopup, Posture From)> _leaving = [];
    (AbstractPage Page, bool IsPopup, Posture From)? _entering;
    bool _isPulled;
    bool _isThere;

    /// <summary>Where a page stands and how much of it can be seen: a finger may have pulled it already.</summary>
    readonly record struct Posture(float X, float Opacity)
    {
        public static Posture Of(AbstractPage page) => new(page.Shift.X, page.Opacity);
    }

    public bool IsBack => isBack;

    float Direction => fromLeft ? -1 : 1;

    public void Leave(AbstractPage page, bool isPopup)
    {
        page.Touchable = false;
        _leaving.Add((page, isPopup, Posture.Of(page)));
    }

    /// <param name="isThere">It could be seen all the time, behind what leaves.</param>
    public void Enter(AbstractPage page, bool isPopup, bool isThere)
    {
        (_isPulled, _isThere) = (page.Shift.X != 0, isThere);
        _entering = (page, isPopup, _isPulled ? Posture.Of(page) : Away(Direction));
    }

    /// <summary>Ends when everything stands still and what left is hidden.</summary>
    public async Task Play()
    {
        if (_entering is not { } entering)
            return;
        // Under a closing pop-up the screen never went away, nor did a pop-up that another one lay on
        bool staysBehind = (_isThere || !entering.IsPopup) && _leaving.Any(left => left.IsPopup);
        bool isFirst = !entering.IsPopup && _leaving.Count == 0;
        var page = entering.Page;
        foreach (var (left, _, _) in _leaving)
            (left.Cached, left.Frozen) = (true, true);
        page.Cached = true;
        try
        {
            float seconds = entering.IsPopup || staysBehind ? PopupSeconds : Seconds;
            double? begin = null; // one picture a frame: the first takes that of what leaves, the second the page's
            Step(0);
            await page.Until(() =>
            {
                double now = page.Stage!.RealNow;
                float t = Math.Min(1, (float)(now - (begin ??= now)) / seconds);
                Step(Ease.Out(t));
                return t >= 1;
            });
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

        void Step(float t)
        {
            if (!staysBehind && !isFirst)
                Pose(page, entering.IsPopup, entering.From, _inPlace, t);
            foreach (var (left, isPopup, from) in _leaving)
                Pose(left, isPopup, from, Away(-Direction), t);
        }
    }

    static readonly Posture _inPlace = new(0, 1);

    /// <summary>Out of the picture; without a finger that wants to feel the way, a part of it is enough.</summary>
    Posture Away(float side) => _isPulled ? new(side * Stage.Canvas.Width, 1) : new(side * Way, 0);

    static void Pose(AbstractPage page, bool isPopup, Posture from, Posture to, float t)
    {
        page.Opacity = float.Lerp(from.Opacity, to.Opacity, t);
        if (isPopup)
            page.Scale = 0.9f + 0.1f * page.Opacity;
        else
            page.Shift = new(float.Lerp(from.X, to.X, t), 0);
    }

    /// <summary>A finger moves a page, and the neighbour hangs on it.</summary>
    public static void Pull(AbstractPage page, AbstractPage? neighbour, float way)
    {
        page.Shift = new(way, 0);
        neighbour?.Shift = new(way - MathF.Sign(way) * Stage.Canvas.Width, 0);
    }

    public static void Rest(AbstractPage page)
    {
        (page.Opacity, page.Scale, page.Shift) = (1, 1, SKPoint.Empty);
        (page.Cached, page.Frozen, page.Touchable) = (false, false, true);
    }
}
