using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Children one after another, across or down. Those that grow share what is left.</summary>
public class Line(bool down) : Node
{
    float _space;
    Side _pack = Side.Start;

    public float Space
    {
        get => _space;
        set => Wish(ref _space, value);
    }

    /// <summary>Where the children gather if none grows.</summary>
    public Side Pack
    {
        get => _pack;
        set => Wish(ref _pack, value);
    }

    float Along(SKSize size) => down ? size.Height : size.Width;

    float Across(SKSize size) => down ? size.Width : size.Height;

    /// <summary>Those that grow are asked last, with the room they will get: text may need more lines there.</summary>
    protected override SKSize Measure(SKSize room)
    {
        var shown = Children.Where(child => child.Shown).ToArray();
        float grow = shown.Sum(child => child.Grow);
        float along = Space * Math.Max(0, shown.Length - 1);
        float across = 0;
        foreach (var child in shown.Where(child => child.Grow == 0))
            Add(child.Wish(room));
        float free = Math.Max(0, Along(room) - along);
        foreach (var child in shown.Where(child => child.Grow > 0))
        {
            float share = free * child.Grow / grow;
            Add(child.Wish(down ? new(room.Width, share) : new(share, room.Height)));
        }
        return down ? new(across, along) : new(Math.Min(along, room.Width), across);

        void Add(SKSize wish)
        {
            along += Along(wish);
            across = Math.Max(across, Across(wish));
        }
    }

    /// <summary>
    /// Where a row is too long, its longest child gives way: mostly a text, which shrinks. Answers by how much.
    /// </summary>
    static float Shorten(Node[] shown, float[] lengths, float tooMuch)
    {
        int longest = -1;
        for (int i = 0; i < shown.Length; i++)
            if (shown[i].Width == null && (longest < 0 || lengths[i] > lengths[longest]))
                longest = i;
        if (longest < 0)
            return 0;
        float less = Math.Min(tooMuch, lengths[longest]);
        lengths[longest] -= less;
        return less;
    }

    protected override void Arrange(SKRect inner)
    {
        var shown = Children.Where(child => child.Shown).ToArray();
        float[] lengths = [.. shown.Select(child => child.Grow > 0 ? 0 : Along(child.Wish(inner.Size)))];
        float free = Along(inner.Size) - lengths.Sum() - Space * (shown.Length - 1);
        if (free < 0 && !down)
            free += Shorten(shown, lengths, -free);
        float grow = shown.Sum(child => child.Grow);
        float at = grow > 0 ? 0 : Pack.Indent(free);
        for (int i = 0; i < shown.Length; i++)
        {
            float length = shown[i].Grow > 0 ? Math.Max(0, free) * shown[i].Grow / grow : lengths[i];
            PlaceIn(
                down
                    ? SKRect.Create(inner.Left, inner.Top + at, inner.Width, length)
                    : SKRect.Create(inner.Left + at, inner.Top, length, inner.Height),
                shown[i]
            );
            at += length + Space;
        }
    }
}
