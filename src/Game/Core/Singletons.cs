using VexoGame.Engine;

namespace VexoGame.Core;

/// <summary>
/// A node that exists once. The first one wins: a second destroys itself when it wakes.
/// It lives as long as the tree it hangs in, so what shall outlive a scene hangs beside the scenes.
/// </summary>
public abstract class MonoSingleton<T> : Node
    where T : MonoSingleton<T>
{
    static T? _instance;

    /// <summary>The living one. Where there may be none, ask <see cref="Exists"/> first.</summary>
    public static T Instance =>
        Current ?? throw new InvalidOperationException($"There is no {typeof(T).Name} at the moment.");

    /// <summary>The living one, if there is one.</summary>
    public static T? Current => _instance.Alive();

    public static bool Exists => Current != null;

    protected sealed override void OnCreate()
    {
        if (Exists)
        {
            Destroy();
            return;
        }
        _instance = (T)this;
        OnSingletonAwake();
    }

    protected sealed override void OnStart() => OnSingletonStart();

    protected sealed override void OnEnd()
    {
        if (_instance != this)
            return;
        OnSingletonDestroy();
        _instance = null;
    }

    protected virtual void OnSingletonAwake() { }

    protected virtual void OnSingletonStart() { }

    protected virtual void OnSingletonDestroy() { }
}

/// <summary>A plain object that exists once, from its first use on.</summary>
public abstract class SingletonObject<T>
    where T : SingletonObject<T>, new()
{
    static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance == null)
            {
                _instance = new T();
                SingletonObjects.Forget += () => _instance = null;
            }
            return _instance;
        }
    }
}

/// <summary>Lets a test begin anew in the same process.</summary>
public static class SingletonObjects
{
    internal static Action? Forget { get; set; }

    public static void Clear()
    {
        Forget?.Invoke();
        Forget = null;
    }
}
