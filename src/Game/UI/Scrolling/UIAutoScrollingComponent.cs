using VexoGame.Base;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>
/// An endless strip of messages from right to left. What has left comes back later; the order is drawn by lot.
/// </summary>
public sealed class UIAutoScrollingComponent(IReadOnlyList<Func<Node>> itemsToShow, IRandom random) : Node
{
    readonly List<Node> _active = [];
    readonly List<Node> _inactive = [];

    public float Gap { get; init; } = 20;

    /// <summary>Canvas units in a second.</summary>
    public float Speed { get; init; } = 100;

    protected override void OnCreate()
    {
        Clip = 0;
        foreach (var make in itemsToShow)
            Rest(Added(make));
    }

    protected override void OnFrame(float seconds)
    {
        if (Inner.Width <= 0 || itemsToShow.Count == 0)
            return;
        foreach (var item in _active.ToArray())
        {
            item.Shift = new(item.Shift.X - Speed * seconds, 0);
            if (item.Shift.X < -WidthOf(item))
                Rest(item);
        }
        for (float end = End; end < Inner.Width; end = End)
            Enter(end);
    }

    /// <summary>Where the next one begins: behind the last, or at the left of an empty strip.</summary>
    float End => _active.Count == 0 ? 0 : _active[^1].Shift.X + WidthOf(_active[^1]) + Gap;

    float WidthOf(Node item) => item.Wish(Inner).Width;

    Node Added(Func<Node> make)
    {
        var item = make();
        (item.AlignX, item.AlignY) = (Side.Start, Side.Middle);
        Add(item);
        return item;
    }

    void Enter(float at)
    {
        var item = Utils.GetRandomObject(_inactive, random) ?? Added(Utils.GetRandomObject(itemsToShow, random)!);
        _inactive.Remove(item);
        _active.Add(item);
        (item.Shown, item.Shift) = (true, new(at, 0));
    }

    void Rest(Node item)
    {
        item.Shown = false;
        _active.Remove(item);
        _inactive.Add(item);
    }
}
