using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules;

namespace VexoGame.UI;

/// <summary>
/// Opens, closes and goes back from every page and pop-up. Requests run one after the other. Each scene keeps its own
/// history, so that whoever returns from a battle finds the menu as it was left.
/// </summary>
public sealed partial class UIManager(UIScreenDatabase pageDatabase)
{
    readonly Dictionary<EScreenNames, PageNode> _pageReferences = [];
    readonly Dictionary<string, PageNode> _sceneStack = [];
    Node? _screenParent;
    Node? _popupParent;
    Node? _fade;
    SceneLayoutContainer? _screenLayout;
    CurrencyTopBar? _currencyTopBar;
    string _currentSceneName = "";
    PageNode? _currentPage;
    PageNode? _lastSavedPage;
    PageNode? _lastOpenedScreen;
    PageNode? _sceneDefaultScreen;
    Task _turn = Task.CompletedTask;

    /// <summary>Raised with the id of each page that comes to the top.</summary>
    public event Action<EScreenNames>? OnCurrentScreenChanged;

    /// <summary>A request is under way; until it is done, nothing else may be tapped.</summary>
    public bool IsBusy => !_turn.IsCompleted;

    /// <summary>The page on top.</summary>
    public EScreenNames CurrentPage => _currentPage?.PageName ?? EScreenNames.None;

    /// <summary>While it is set, no other pages open: whoever asks for one is cancelled.</summary>
    public IReadOnlyCollection<EScreenNames>? OnlyPages { get; set; }

    public Node? PopupParent => _popupParent;

    /// <summary>Whether there is anything to go back to.</summary>
    public bool HasPast => _currentPage?.PreviousPage != null && _lastSavedPage != null;

    /// <summary>The page below any pop-ups came after another one.</summary>
    bool CanBeLeft => History().FirstOrDefault(node => !node.IsPopup)?.PreviousPage != null;

    public bool ShowBackButton => CanBeLeft && _currencyTopBar.Alive()?.ShowBackButton != false;

    public bool ShowHomeButton => CanBeLeft && _currencyTopBar.Alive()?.ShowNavigation != false;

    /// <summary>The pages that lie side by side, from left to right.</summary>
    public Func<IEnumerable<EScreenNames>> MainPages { get; set; } = () => [];

    /// <summary>The neighbour of the open page; none at either end.</summary>
    public EScreenNames? MainPageBeside(bool toTheRight)
    {
        var pages = MainPages().ToList();
        int place = pages.IndexOf(GetCurretScreen());
        int next = place + (toTheRight ? 1 : -1);
        return place >= 0 && next >= 0 && next < pages.Count ? pages[next] : null;
    }

    int PlaceOf(EScreenNames page) => MainPages().ToList().IndexOf(page);

    public void SetTopCurrencyBar(CurrencyTopBar bar) => _currencyTopBar = bar;

    /// <summary>What the counters take of a page's upper right.</summary>
    public float CountersReach => _currencyTopBar.Alive()?.Reach ?? 0;

    /// <summary>The counter of a currency, if it can be seen now.</summary>
    public CurrencyUI? GetActiveCurrencyUI(string currencyId) =>
        _currencyTopBar.Alive()?.GetActiveCurrencyUI(currencyId);

    /// <summary>Shows the counters that belong to a page.</summary>
    public void UpdateHUD(EScreenNames screen) => _currencyTopBar.Alive()?.UpdateTopBar(screen);

    /// <summary>Shows another set of counters on the page that is open.</summary>
    public void UpdateHUD(string currencyScreenId) => _currencyTopBar.Alive()?.UpdateTopBar(currencyScreenId);

    /// <summary>
    /// Binds the navigator to a scene that was just loaded: pages go below the first node, pop-ups below the second.
    /// </summary>
    public void Initialize(
        string sceneName,
        Node screenParent,
        Node popupParent,
        SceneLayoutContainer? screenLayout,
        bool loadLastStack
    )
    {
        (_screenParent, _popupParent, _screenLayout) = (screenParent, popupParent, screenLayout);
        popupParent.Add(
            _fade = new Node
            {
                Solid = true,
                Shown = false,
                Back = Theme.Veil,
                Name = "Fade",
            }
        );
        // A fight begins on a page that is done with: the player comes back to the one behind it
        if (_lastSavedPage is { } left)
            _sceneStack[_currentSceneName] = left;
        _currentSceneName = sceneName;
        (_currentPage, _lastSavedPage, _lastOpenedScreen, _sceneDefaultScreen) = (null, null, null, null);
        if (loadLastStack && _sceneStack.TryGetValue(sceneName, out var saved))
        {
            Log($"loading last saved stack. {StackOf(saved)}");
            _lastSavedPage = saved;
        }
    }

    /// <summary>Takes a page that its scene has made itself.</summary>
    public async Task RegisterPage(EScreenNames screen, AbstractPage page, bool sceneDefaultScreen)
    {
        var node = NodeOf(screen);
        node.PageBehavior = page;
        page.Shown = false;
        _screenParent!.Add(page);
        await page.InitializePage(this);
        if (sceneDefaultScreen)
            _sceneDefaultScreen = _lastSavedPage = node;
    }

    /// <summary>Opens the page that the scene was left with, or the default one.</summary>
    public Task RestorePastPage(EScreenNames defaultPage)
    {
        if (_lastSavedPage is not { } saved)
        {
            Log("Loading default screen as no past stack found or saved");
            return ShowPage(defaultPage);
        }
        Log($"Restoring from stack. Screen: {saved}");
        _currentPage = saved;
        return ShowPage(saved.PageName, saved.PageType);
    }

    /// <summary>Opens a page by its class; <paramref name="setup"/> gives it its data.</summary>
    public Task Open<T>(Action<T>? setup = null, bool closeLastPopup = true)
        where T : AbstractPage =>
        ShowPage(
            pageDatabase.IdOf<T>(),
            IsPopup(pageDatabase.IdOf<T>()) ? EPageOpenType.Popup : EPageOpenType.Screen,
            onShow: setup == null ? null : page => setup((T)page),
            closeLastPopup: closeLastPopup
        );

    /// <summary>Opens a screen that shows what has been chosen, and chooses that again whenever it is gone back to.</summary>
    public Task OpenAbout(EScreenNames screen, Action choose)
    {
        Admit(screen);
        choose();
        NodeOf(screen).Choose = choose;
        return ShowPage(screen);
    }

    /// <summary>Going back to where the player came from; answers whether there is such a place.</summary>
    public bool OnBackEvent()
    {
        if (IsBusy)
            return false;
        if (!HasPast)
        {
            Log("Nothing to go back to.");
            return false;
        }
        Log($"going back to {_lastSavedPage} with page type: {_lastSavedPage!.PageType}");
        TaskTools.CheckAndCatchExceptions(
            ShowPage(_lastSavedPage.PageName, _lastSavedPage.PageType, onComingBack: true)
        );
        return true;
    }

    /// <summary>Closes a pop-up without going through the history, wherever it lies.</summary>
    public void ClosePopup(EScreenNames name)
    {
        if (!_pageReferences.TryGetValue(name, out var node))
            return;
        Hide(node);
        if (node == _currentPage)
            StepBack();
        UpdateFade();
    }

    public void CloseAllPopups()
    {
        foreach (var popup in History().Where(node => node.IsPopup))
            Hide(popup);
        while (_currentPage is { IsPopup: true, PreviousPage: not null })
            StepBack();
        UpdateFade();
    }

    void StepBack()
    {
        _currentPage = _currentPage!.PreviousPage;
        _lastSavedPage = _currentPage?.PreviousPage;
        if (_currentPage != null)
            OnCurrentScreenChanged?.Invoke(_currentPage.PageName);
    }

    /// <summary>Whether the page is made to lie over another one.</summary>
    public bool IsPopup(EScreenNames page) => pageDatabase.IsPopup(page);

    public bool Has(EScreenNames page) => pageDatabase.Screens.Contains(page);

    /// <summary>The page on top shows that it waits.</summary>
    public Task<T> WaitFor<T>(Task<T> work) => _currentPage?.PageBehavior?.WaitFor(work) ?? work;

    public void RefreshCurrentPage(EScreenNames screenName)
    {
        if (CurrentPage == screenName)
            _currentPage?.PageBehavior?.OnShow();
    }

    public AbstractPage? GetPageBehavior(EScreenNames name) => _pageReferences.GetValueOrDefault(name)?.PageBehavior;

    /// <summary>The full page that is open, below any pop-ups.</summary>
    public EScreenNames GetCurretScreen() =>
        (History().FirstOrDefault(node => !node.IsPopup) ?? _sceneDefaultScreen)?.PageName ?? EScreenNames.None;

    void Admit(EScreenNames page)
    {
        if (OnlyPages?.Contains(page) == false)
            throw new OperationCanceledException($"{page} comes too late.");
    }

    IEnumerable<PageNode> History() => _currentPage?.Chain() ?? [];

    PageNode NodeOf(EScreenNames name) =>
        _pageReferences.TryGetValue(name, out var node) ? node : _pageReferences[name] = new PageNode(name);

    static string StackOf(PageNode node) => $"Stack: {string.Concat(node.Chain())}";

    static void Log(string message) => Logger.Log($"[UI Flow]:: {message}");
}
