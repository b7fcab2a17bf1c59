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

    protected override SKSize Measure(SKSize room)
    {
        float along = -Space;
        float across = 0;
        foreach (var child in Children)
        {
            if (!child.Shown)
                continue;
            var wish = child.Wish(room);
            along += Along(wish) + Space;
            across = Math.Max(across, Across(wish));
        }
        along = Math.Max(0, along);
        return down ? new(across, along) : new(along, across);
    }

    protected override void Arrange(SKRect inner)
    {
        var shown = Children.Where(child => child.Shown).ToArray();
        var lengths = Array.ConvertAll(shown, child => child.Grow > 0 ? 0 : Along(child.Wish(inner.Size)));
        float free = Along(inner.Size) - lengths.Sum() - Space * (shown.Length - 1);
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
