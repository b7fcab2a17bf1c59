using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A row or column of pages, each as large as the view: let go, it comes to rest at the nearest one.</summary>
public sealed class ScrollSnap : Scroll
{
    readonly int _itemsVisibleAtOnce;
    int _announced;
    int _pages;
    bool _settling;

    public ScrollSnap(Node content, bool sideways = true, int itemsVisibleAtOnce = 1)
        : base(content, sideways) => _itemsVisibleAtOnce = itemsVisibleAtOnce;

    /// <summary>Raised with the new page when it has come to rest.</summary>
    public event Action<int>? OnPageChanged;

    public int Pages => Math.Max(1, Content.Children.Count(child => child.Shown) - _itemsVisibleAtOnce + 1);

    float ItemSize => (IsSideways ? Inner.Width : Inner.Height) / _itemsVisibleAtOnce;

    /// <summary>The page nearest to where the content stands; exactly between two it is the even one.</summary>
    public int CurrentPage() =>
        ItemSize <= 0 ? 0 : Math.Clamp(Base.MathfUtils.RoundToInt(Offset / ItemSize), 0, Pages - 1);

    public void GoTo(int page)
    {
        GlideTo(Math.Clamp(page, 0, Pages - 1) * ItemSize);
        _settling = true;
    }

    protected override void OnDragEnd()
    {
        base.OnDragEnd();
        GoTo(CurrentPage());
    }

    protected override void OnLateFrame()
    {
        if (_pages != Pages && ItemSize > 0)
            StayAtPage();
        if (!_settling || IsMoving)
            return;
        _settling = false;
        Announce(CurrentPage());
    }

    /// <summary>Whatever comes or goes around it.</summary>
    void StayAtPage()
    {
        _pages = Pages;
        int page = Math.Clamp(_announced, 0, Pages - 1);
        Offset = page * ItemSize;
        Announce(page);
    }

    void Announce(int page)
    {
        if (_announced == page)
            return;
        _announced = page;
        OnPageChanged?.Invoke(page);
    }
}
