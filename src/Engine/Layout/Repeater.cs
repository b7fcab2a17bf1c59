namespace VexoGame.Engine;

/// <summary>Lets a node follow a list of the game: one child per item, kept as long as the item is.</summary>
public sealed class Repeater<T>
    where T : notnull
{
    readonly Dictionary<T, Node> _nodes = [];
    readonly Node _parent;
    readonly Func<T, Node> _make;
    T[] _shown = [];

    public Repeater(Node parent, Func<IEnumerable<T>> items, Func<T, Node> make)
    {
        _parent = parent;
        _make = make;
        parent.Bind(() => Follow([.. items()]));
    }

    void Follow(T[] now)
    {
        if (now.AsSpan().SequenceEqual(_shown))
            return;
        foreach (var gone in _shown.Except(now))
            if (_nodes.Remove(gone, out var node))
                node.Destroy();
        // Adding again moves to the end, which gives the new order
        foreach (var item in now)
            _parent.Add(_nodes.TryGetValue(item, out var node) ? node : _nodes[item] = _make(item));
        _shown = now;
    }
}
