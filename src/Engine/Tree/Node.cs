namespace VexoGame.Engine;

/// <summary>
/// The only kind of thing in the tree: a widget, a page, or a place for behaviour (then without a size).
/// </summary>
public partial class Node
{
    readonly List<Node> _children = [];
    readonly List<Action> _bindings = [];
    bool _shown = true;
    bool _created;
    bool _started;

    public string Name { get; set; } = "";
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;

    /// <summary>Set as long as the node hangs in a tree that runs.</summary>
    public Stage? Stage { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>On a stage, and neither itself nor anything above it is hidden.</summary>
    public bool IsActive { get; private set; }

    public bool Shown
    {
        get => _shown;
        set
        {
            if (_shown == value)
                return;
            _shown = value;
            Activate(Parent?.IsActive ?? Stage != null);
            if (IsActive)
                Stage!.Wake(this);
            Relayout();
        }
    }

    /// <summary>The place among its siblings; later ones lie in front.</summary>
    public int Order
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
                return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.Relayout();
        }
    }

    /// <summary>Hangs nodes in at the end, away from wherever they were.</summary>
    public Node Add(params IEnumerable<Node> children)
    {
        foreach (var child in children)
        {
            ObjectDisposedException.ThrowIf(child.IsDestroyed, child);
            child.Parent?._children.Remove(child);
            child.Parent?.Relayout();
            child.Parent = this;
            _children.Add(child);
            if (Stage != null)
                child.Enter(Stage);
            child.Activate(IsActive);
        }
        Relayout();
        return this;
    }

    /// <summary>
    /// Gone from the tree at once; its waits are cancelled and <see cref="OnEnd"/> runs when the frame is over.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        Activate(false);
        Parent?._children.Remove(this);
        Parent?.Relayout();
        Parent = null;
        MarkDestroyed();
        if (Stage != null)
            Stage.EndLater(this);
        else
            PutAway();
    }

    /// <summary>Destroys all children.</summary>
    public void Clear()
    {
        foreach (var child in _children.ToArray())
            child.Destroy();
    }

    internal void Enter(Stage stage)
    {
        if (Stage == stage)
            return;
        Stage = stage;
        if (Layer != 0)
            stage.Lift(this);
        for (int i = 0; i < _children.Count; i++)
            _children[i].Enter(stage);
    }

    internal void Activate(bool parentIsActive)
    {
        bool active = parentIsActive && _shown;
        if (active == IsActive)
            return;
        IsActive = active;
        if (active && !_created)
        {
            _created = true;
            OnCreate();
        }
        if (active)
            OnEnable();
        else
            OnDisable();
        foreach (var child in _children.ToArray()) // a child may destroy itself in its hook
            child.Activate(active);
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var child in _children)
            child.MarkDestroyed();
    }

    internal void PutAway()
    {
        foreach (var child in _children.ToArray()) // whoever waited for one goes on at once, and may move others
            child.PutAway();
        try
        {
            if (_created)
                OnEnd();
        }
        catch (Exception fault) when (Stage != null && Stage.Survives(fault)) { }
        Stage?.Forget(this);
        Stage = null;
        _picture?.Dispose();
    }

    /// <summary>Runs once, when the node is first shown on a stage: the place to build what is inside.</summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>Runs once, before the first frame.</summary>
    protected virtual void OnStart() { }

    /// <summary>Every 0.02 s of game time, and never while the game is paused.</summary>
    protected virtual void OnFixedStep() { }

    /// <summary>Every frame, with the game time that has passed.</summary>
    protected virtual void OnFrame(float seconds) { }

    /// <summary>After all frames, waits and tweens: for what follows others.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnResize() { }

    /// <summary>Runs when a destroyed node is really gone.</summary>
    protected virtual void OnEnd() { }

    /// <summary>
    /// Reads the game's state before each frame; the setters inside see whether anything has changed.
    /// </summary>
    public void Bind(Action read)
    {
        _bindings.Add(read);
        read();
    }

    internal void Frame(float seconds)
    {
        try
        {
            for (int i = 0; i < _bindings.Count; i++)
                _bindings[i]();
            if (!IsActive)
                return;
            if (!_started)
            {
                _started = true;
                OnStart();
            }
            OnFrame(seconds);
        }
        catch (Exception fault) when (Stage != null && Stage.Survives(fault)) { }
        for (int i = 0; i < _children.Count; i++)
            _children[i].Frame(seconds);
    }

    /// <summary>Reads the state once more, for what was shown too late for this frame.</summary>
    internal void Refresh()
    {
        try
        {
            for (int i = 0; i < _bindings.Count; i++)
                _bindings[i]();
        }
        catch (Exception fault) when (Stage != null && Stage.Survives(fault)) { }
        for (int i = 0; IsActive && i < _children.Count; i++)
            _children[i].Refresh();
    }

    /// <summary>Calls a hook on everything that is active, parents first.</summary>
    internal void Tell(Action<Node> hook)
    {
        if (!IsActive)
            return;
        try
        {
            hook(this);
        }
        catch (Exception fault) when (Stage != null && Stage.Survives(fault)) { }
        for (int i = 0; i < _children.Count; i++)
            _children[i].Tell(hook);
    }

    internal static readonly Action<Node> FixedStep = node => node.OnFixedStep();
    internal static readonly Action<Node> LateFrame = node => node.OnLateFrame();
}

/// <summary>Kept references outlive what they point to: read them through <see cref="Alive{T}"/>.</summary>
public static class Lives
{
    /// <summary>The node, or null once it is destroyed.</summary>
    public static T? Alive<T>(this T? node)
        where T : Node => node is { IsDestroyed: false } ? node : null;
}
