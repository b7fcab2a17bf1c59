namespace VexoGame.Engine;

/// <summary>Lets a node follow a list of the game: one child per item, kept as long as the item is.</summary>
public sealed class Repeater<T>
    where T : notnull
{
    /// <summary>Equal items are told apart by how many stand before them.</summary>
    readonly Dictionary<(T Item, int Before), Node> _nodes = [];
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
        var keys = now.Select((item, i) => (item, now.Take(i).Count(before => before.Equals(item)))).ToArray();
        foreach (var gone in _nodes.Keys.Except(keys).ToArray())
            if (_nodes.Remove(gone, out var node))
                node.Destroy();
        // Adding again moves to the end, which gives the new order
        foreach (var key in keys)
            _parent.Add(_nodes.TryGetValue(key, out var node) ? node : _nodes[key] = _make(key.item));
        _shown = now;
    }
}
