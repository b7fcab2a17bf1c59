using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;

namespace VexoGame.UI;

public sealed partial class UIManager
{
    /// <summary>A page that a pop-up has darkened doesn't light up once more before it goes.</summary>
    const float BehindVeil = 0.3f;

    /// <summary>
    /// Opens a page, after all that was asked for before. A page that is already in the history is gone back to.
    /// The task ends when it can be seen, and answers none if there is no such page. It is cancelled with its scene.
    /// </summary>
    public async Task<AbstractPage?> ShowPage(
        EScreenNames page,
        EPageOpenType pageType = EPageOpenType.Screen,
        bool saveCurrentPage = true,
        Action<AbstractPage>? onShow = null,
        bool closeLastPopup = true,
        bool onComingBack = false
    )
    {
        UIHost.Current.Navigated(_currentPage?.ToString() ?? "", page.ToString(), pageType.ToString());
        Log($"Loading {page}");
        if (page == EScreenNames.None)
            return null;
        var (before, scene) = (_turn, _screenParent);
        var turn = new TaskCompletionSource();
        _turn = turn.Task;
        try
        {
            await before;
            if (scene is not { IsDestroyed: false })
                throw new OperationCanceledException($"The scene that asked for {page} is gone.");
            Admit(page);
            return await Show(NodeOf(page), pageType, saveCurrentPage, onShow, closeLastPopup, onComingBack);
        }
        finally
        {
            turn.SetResult();
        }
    }

    /// <summary>A page as it would look, while a finger pulls it in.</summary>
    internal async Task<AbstractPage?> Peek(EScreenNames page)
    {
        var node = NodeOf(page);
        if (!await Prepare(node) || IsBusy || node == _currentPage)
            return null;
        node.PageBehavior!.Peek();
        return node.PageBehavior;
    }

    async Task<AbstractPage?> Show(
        PageNode node,
        EPageOpenType pageType,
        bool saveCurrentPage,
        Action<AbstractPage>? onShow,
        bool closeLastPopup,
        bool onComingBack
    )
    {
        var (typeBefore, setupBefore) = (node.PageType, node.Setup);
        node.PageType = pageType;
        node.Setup = onShow ?? node.Setup;
        bool isNew = node.PageBehavior == null;
        if (!await Prepare(node))
        {
            (node.PageType, node.Setup) = (typeBefore, setupBefore);
            return null;
        }
        bool isThere = node.PageBehavior!.Shown;
        var motion = new PageMotion(isBack: History().Contains(node), ComesFromLeft(node));
        if (motion.IsBack)
            await ReturnTo(node, closeLastPopup, motion);
        else
        {
            MakeRoomFor(node, closeLastPopup, motion);
            node.PreviousPage = saveCurrentPage ? _currentPage : _lastSavedPage;
            DropWhatIsOver(node);
            _lastSavedPage = node.PreviousPage;
            (node.IsPopup ? _popupParent : _screenParent)!.Add(node.PageBehavior!);
        }
        if (!node.IsPopup)
            _lastOpenedScreen = node;
        _currentPage = node;
        var page = node.PageBehavior!;
        if (!node.IsPopup)
        {
            _screenLayout?.ArrangeLayout(page.PageLayout);
            _currencyTopBar.Alive()?.UpdateTopBar(node.PageName);
        }
        page.Open(onComingBack, isNew ? node.Setup : onShow);
        motion.Enter(page, node.IsPopup, isThere);
        UpdateFade();
        OnCurrentScreenChanged?.Invoke(node.PageName);
        await motion.Play();
        Log($"Done loading {node}");
        return page;
    }

    /// <summary>Main pages come from where they lie; others from the right, and when one goes back from the left.</summary>
    bool ComesFromLeft(PageNode node)
    {
        var (from, to) = (PlaceOf(GetCurretScreen()), PlaceOf(node.PageName));
        return from >= 0 && to >= 0 ? to < from : History().Contains(node);
    }

    /// <summary>Makes the page object if this scene has none yet.</summary>
    async Task<bool> Prepare(PageNode node)
    {
        if (node.PageBehavior != null)
            return true;
        if (!pageDatabase.TryCreate(node.PageName, out var page))
        {
            Logger.LogError($"Screen '{node}' doesn't exist in database.");
            return false;
        }
        page.Shown = false;
        (node.IsPopup ? _popupParent : _screenParent)!.Add(page);
        await page.InitializePage(this);
        node.PageBehavior = page;
        return true;
    }

    /// <summary>The page lies somewhere behind the current one: everything above it closes.</summary>
    async Task ReturnTo(PageNode node, bool closeLastPopup, PageMotion motion)
    {
        _lastSavedPage = node.PreviousPage;
        if ((closeLastPopup || _currentPage != node) && _currentPage is { PageBehavior: { } current })
        {
            current.ClosePage();
            if (_currentPage != node)
                motion.Leave(current, _currentPage.IsPopup);
        }
        foreach (var between in History().TakeWhile(between => between != node).Skip(1))
        {
            if (between.IsPopup)
                between.PageBehavior?.ClosePage(); // somebody may wait for its answer
            Hide(between);
        }
        var screen = node.Chain().FirstOrDefault(behind => !behind.IsPopup);
        screen?.Choose?.Invoke();
        if (screen == null || screen == node)
            return;
        // A pop-up needs its screen behind it, which a change of scene may have taken away
        bool isNew = screen.PageBehavior == null;
        if (!await Prepare(screen))
            return;
        _lastOpenedScreen = screen;
        if (isNew)
            screen.PageBehavior!.Open(onComingBack: true, screen.Setup);
        else
            screen.PageBehavior!.Shown = true;
    }

    void MakeRoomFor(PageNode node, bool closeLastPopup, PageMotion motion)
    {
        if (_currentPage is not { } current)
            return;
        if (node.IsPopup)
        {
            if (current.IsPopup && closeLastPopup)
                Hide(current);
            if (_lastOpenedScreen?.PageBehavior is { } screen)
                screen.Shown = true;
            return;
        }
        current.PageBehavior?.ClosePage();
        foreach (var popup in History().Where(popup => popup.IsPopup))
            Hide(popup);
        if (_lastOpenedScreen?.PageBehavior is not { } left || left == node.PageBehavior)
            return;
        if (_fade.Alive() is { Shown: true })
            left.Opacity = BehindVeil;
        motion.Leave(left, isPopup: false);
    }

    /// <summary>Takes the pages that don't stay behind the new one out of its history.</summary>
    void DropWhatIsOver(PageNode node)
    {
        foreach (var front in node.Chain())
            while (front.PreviousPage is { PageBehavior: { } page } over && !page.StaysBehind(node.PageType))
            {
                front.PreviousPage = over.PreviousPage;
                if (over != _currentPage || node.IsPopup) // the other has been closed to make room
                    page.ClosePage();
                if (over.IsPopup)
                    Hide(over);
            }
    }

    static void Hide(PageNode node)
    {
        if (node.PageBehavior is { } page)
            page.Shown = false;
    }

    /// <summary>The dark veil lies directly beneath the top pop-up, and only while there is one.</summary>
    void UpdateFade()
    {
        if (_fade.Alive() is not { } fade)
            return;
        var top = _currentPage is { IsPopup: true } current ? current.PageBehavior : null;
        fade.Shown = top != null;
        if (top != null)
            fade.Order = top.Order - (fade.Order < top.Order ? 1 : 0);
    }
}
