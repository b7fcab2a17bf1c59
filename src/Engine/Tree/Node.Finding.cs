using System.Text;

namespace VexoGame.Engine;

public partial class Node
{
    /// <summary>This node and everything below it, in the order in which it is drawn.</summary>
    public IEnumerable<Node> All()
    {
        var next = new Stack<Node>([this]);
        while (next.TryPop(out var node))
        {
            yield return node;
            for (int i = node._children.Count - 1; i >= 0; i--)
                next.Push(node._children[i]);
        }
    }

    /// <summary>The first of its kind, from this node downwards. Pages ask for it in every frame.</summary>
    public T? Find<T>()
        where T : Node
    {
        if (this is T found)
            return found;
        foreach (var child in _children)
            if (child.Find<T>() is { } inside)
                return inside;
        return null;
    }

    /// <summary>The nearest of its kind, from this node upwards.</summary>
    public T? Above<T>()
        where T : Node => this as T ?? Parent?.Above<T>();

    public bool IsWithin(Node other) => this == other || Parent?.IsWithin(other) == true;

    /// <summary>
    /// "Card/Buy": the one node named Buy somewhere below one named Card. Of several, the one that can be seen.
    /// </summary>
    public Node At(string path) =>
        Matches(path) switch
        {
            [var only] => only,
            var found => throw new InvalidOperationException($"{found.Length} nodes are called {path} in:\n{Dump()}"),
        };

    public Node? TryAt(string path) => Matches(path) is [var only] ? only : null;

    Node[] Matches(string path)
    {
        IEnumerable<Node> found = [this];
        foreach (string name in path.Split('/'))
            found = found.SelectMany(node => node.All().Skip(1)).Where(node => node.Name == name).Distinct();
        Node[] all = [.. found];
        return all.Length > 1 && all.Count(node => node.IsActive) == 1 ? [all.Single(node => node.IsActive)] : all;
    }

    public string FullName => Parent is { FullName: var above } && above != "" ? $"{above}/{Name}".TrimEnd('/') : Name;

    /// <summary>An outline of names, boxes and texts: the quickest way to review a layout.</summary>
    public string Dump()
    {
        var text = new StringBuilder();
        Dump(text, 0);
        return text.ToString();
    }

    void Dump(StringBuilder text, int depth)
    {
        text.Append(' ', depth * 2)
            .Append($"{GetType().Name} {Name} {Box.Left:0},{Box.Top:0} {Box.Width:0}x{Box.Height:0}")
            .Append(this is Label label ? $" \"{label.Text}\"" : "")
            .AppendLine(_shown ? "" : " hidden");
        foreach (var child in _children)
            child.Dump(text, depth + 1);
    }
}
