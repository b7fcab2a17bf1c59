using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Keeps hidden nodes for the next use. Lists don't need it, but what comes and goes by the dozen does.</summary>
public sealed class Pool<T>(Func<T> create)
    where T : Node
{
    public const int MaxCapacity = 50;

    readonly Stack<T> _resting = new();

    public T GetObject()
    {
        while (_resting.TryPop(out var resting))
            if (resting.Alive() != null)
            {
                resting.Shown = true;
                return resting;
            }
        return create();
    }

    /// <summary>One more than it can keep is destroyed.</summary>
    public void ReturnObject(T node)
    {
        if (node.IsDestroyed)
            return;
        if (_resting.Count >= MaxCapacity)
        {
            node.Destroy();
            return;
        }
        node.Shown = false;
        _resting.Push(node);
    }
}
