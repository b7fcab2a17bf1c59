using VexoGame.Base;
using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>
/// A page says once how it looks, with live values; its methods change only the game's state and its own fields.
/// The layout is made after the first <see cref="OnShow"/> and set-up, so it can rely on what these have stored.
/// </summary>
public abstract class AbstractPage : Node
{
    readonly LoadingSpriteUI _loading = new();
    UIManager? _uiManager;
    Node? _frame;
    int _loads;
    int _waits;
    bool _isPeek;

    protected AbstractPage()
    {
        Name = GetType().Name;
        Solid = true;
    }

    protected UIManager UIManager => _uiManager ?? throw new InvalidOperationException($"{Name} isn't open.");

    /// <summary>False until all that the player shall see is there; the tutorial waits for it.</summary>
    public virtual bool Completed { get; private set; }

    /// <summary>Something that the player has begun here isn't over yet.</summary>
    public virtual bool IsAtWork => _waits > 0 || All().Any(node => node is Button { IsBusy: true });

    /// <summary>Stands in the top left corner, beside the way back.</summary>
    protected virtual string Title => "";

    /// <summary>Which parts of the menu around it the page leaves visible.</summary>
    public virtual PageLayout PageLayout => new(TopPanel: true, BottomPanel: true);

    /// <summary>The content, in the room that the menu around it leaves.</summary>
    protected abstract Node Layout();

    /// <summary>What has to be prepared once, before the page is first shown.</summary>
    protected virtual Task Initialize() => Task.CompletedTask;

    /// <summary>What has to be fetched whenever the page is shown. Meanwhile it shows that it loads.</summary>
    protected virtual Task Load() => Task.CompletedTask;

    /// <summary>Gives the page something to show when it is looked at alone. Otherwise whoever opens it does.</summary>
    protected internal virtual void Preview() { }

    /// <summary>Each time the page becomes visible.</summary>
    public virtual void OnShow() => UIHost.Current.Play(UISound.OpenMenu);

    /// <summary>After <see cref="OnShow"/>, when the player came back to it.</summary>
    public virtual void OnComingBack() { }

    /// <summary>Another page takes its place; this may also happen to one that was never shown.</summary>
    public virtual void ClosePage() { }

    /// <summary>Whether the way back still leads here once a page of this kind has been opened.</summary>
    protected internal virtual bool StaysBehind(EPageOpenType next) => true;

    /// <summary>The back button and the back key.</summary>
    public virtual void OnBackButtonClicked()
    {
        if (UIManager.OnBackEvent())
            UIHost.Current.Play(UISound.Back);
    }

    /// <summary>Goes back once all is done here, unless the player has gone elsewhere meanwhile.</summary>
    protected internal void GoBack()
    {
        if (UIManager.GetPageBehavior(UIManager.CurrentPage) == this)
            UIManager.OnBackEvent();
    }

    public Task InitializePage(UIManager uiManager)
    {
        _uiManager = uiManager;
        Completed = false;
        return Initialize();
    }

    protected void ScreenLoaded() => Completed = true;

    internal void Open(bool onComingBack, Action<AbstractPage>? setup)
    {
        Shown = true;
        OnShow();
        if (onComingBack)
            OnComingBack();
        setup?.Invoke(this);
        if (_frame == null || _isPeek)
            Rebuild();
        _isPeek = false;
        Stage.Run(Reload);
    }

    /// <summary>Can be seen beside the open page, but is neither told so nor touched.</summary>
    internal void Peek()
    {
        if (_frame == null)
        {
            _isPeek = true;
            Rebuild();
        }
        (Shown, Touchable, Cached) = (true, false, true);
    }

    /// <summary>Makes the layout anew; fields keep their values, so the page stays where it was.</summary>
    public void Rebuild()
    {
        _frame?.Destroy();
        _frame = Frame(Layout());
        Add(_frame, _loading);
    }

    /// <summary>Puts the content where the menu around it leaves room, below the title.</summary>
    protected virtual Node Frame(Node content)
    {
        bool titled = Title != "";
        var layout = PageLayout;
        var room = Stack(content)
            .Pad(
                Theme.Edge,
                titled || layout.TopPanel ? Theme.TopBar : 0,
                Theme.Edge,
                layout.BottomPanel ? Theme.Footer : Theme.Edge / 2
            );
        return titled ? Stack(room, new ScreenTitle(() => Title, OnBackButtonClicked)) : room;
    }

    /// <summary>Shows that the page waits until something has ended. A page that is gone by then doesn't go on.</summary>
    protected internal async Task<T> WaitFor<T>(Task<T> work)
    {
        _loading.FadeIn();
        _waits++;
        try
        {
            T result = await work;
            return IsDestroyed ? throw new OperationCanceledException($"{Name} is gone.") : result;
        }
        finally
        {
            _waits--;
            _loading.FadeOut();
        }
    }

    /// <summary>Fetches the content again while the page shows that it loads.</summary>
    protected async Task Reload()
    {
        int load = ++_loads;
        var loading = Load();
        if (!loading.IsCompleted)
            _loading.FadeIn();
        try
        {
            await loading;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            Logger.LogException(fault, $"[{Name}] Could not load its content");
            _ = UIManager.Tell("", "");
        }
        if (load != _loads || IsDestroyed)
            return;
        _loading.FadeOut();
        ScreenLoaded();
    }
}
