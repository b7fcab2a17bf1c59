namespace VexoGame.Engine;

/// <summary>What comes from outside the tree: keys, focus, the end of the game.</summary>
public sealed partial class Stage
{
    /// <summary>The back key, when no text field has taken it.</summary>
    public event Action? BackPressed;

    /// <summary>Enter or the space bar, while nobody types.</summary>
    public event Action? GoOnPressed;

    /// <summary>The window has come to the front, or gone behind another.</summary>
    public event Action<bool>? FocusChanged;

    public bool HasFocus { get; private set; } = true;

    /// <summary>The window was minimised, or is back.</summary>
    public event Action<bool>? PauseChanged;

    /// <summary>So many seconds have passed in a minimised window, where nothing else moves.</summary>
    public event Action<double>? Rested;

    /// <summary>The last moment to save something.</summary>
    public event Action? Quitting;

    /// <summary>A developer has changed the code while the game runs: pages make their layout anew.</summary>
    public event Action? CodeChanged;

    public Desktop Desktop { get; set; } = new();

    internal Speaker Speaker { get; set; } = new();

    /// <summary>Before every frame of a window: like <see cref="IScene3D.Prepare"/>, on any page.</summary>
    public event Action? FramePreparing;

    /// <summary>What is drawn behind the tree, if anything.</summary>
    public IScene3D? Scene => SceneView?.Scene;

    /// <summary>The node that shows it.</summary>
    public SceneView? SceneView { get; internal set; }

    public bool HasQuit { get; private set; }

    public void Quit()
    {
        if (HasQuit)
            return;
        HasQuit = true;
        Quitting?.Invoke();
    }

    public void Press(Key key)
    {
        if (Pointer.Focus is { } focus)
            focus.OnKey(key);
        else if (key == Key.Back)
            BackPressed?.Invoke();
        else if (key is Key.Enter or Key.Space)
            GoOnPressed?.Invoke();
    }

    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes())
            Pointer.Focus?.OnType(letter.ToString());
    }

    internal void PrepareFrame()
    {
        FramePreparing?.Invoke();
        Scene?.Prepare();
    }

    internal void TellCodeChanged() => CodeChanged?.Invoke();

    public void TellFocus(bool focused)
    {
        HasFocus = focused;
        FocusChanged?.Invoke(focused);
    }

    public void TellPause(bool paused) => PauseChanged?.Invoke(paused);

    public void TellRest(double seconds) => Rested?.Invoke(seconds);

    /// <summary>Lets go of what belongs to a window that closes.</summary>
    internal void LeaveWindow()
    {
        EndFrame();
        (Scene as IDisposable)?.Dispose();
        SceneView = null;
        foreach (var source in Root.All().OfType<AudioSource>())
            source.Stop();
        Speaker = new Speaker();
        foreach (var node in Root.All())
            node.ForgetPicture();
        foreach (var picture in Root.All().OfType<LivePicture>())
            picture.Release();
        TakePicture = InMemory;
        Borrow = null;
    }
}
