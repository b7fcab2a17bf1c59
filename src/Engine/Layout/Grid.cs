using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Equal cells, row by row; all are as high as the first.</summary>
public class Grid(int columns, float gap) : Node
{
    bool _centresLast;

    /// <summary>A last row that isn't full stands in the middle.</summary>
    public bool CentresLast
    {
        get => _centresLast;
        set => Wish(ref _centresLast, value);
    }

    SKSize Cell(SKSize room)
    {
        float width = (room.Width - gap * (columns - 1)) / columns;
        var first = Children.FirstOrDefault(child => child.Shown);
        return new(width, first?.Wish(new(width, room.Height)).Height ?? 0);
    }

    protected override SKSize Measure(SKSize room)
    {
        int rows = (Children.Count(child => child.Shown) + columns - 1) / columns;
        return new(room.Width, Math.Max(0, rows * (Cell(room).Height + gap) - gap));
    }

    protected override void Arrange(SKRect inner)
    {
        var cell = Cell(inner.Size);
        var shown = Children.Where(child => child.Shown).ToArray();
        int full = shown.Length / columns * columns;
        float indent = CentresLast ? (columns - shown.Length % columns) * (cell.Width + gap) / 2 : 0;
        for (int i = 0; i < shown.Length; i++)
        {
            float x = i % columns * (cell.Width + gap) + (i >= full ? indent : 0);
            float y = i / columns * (cell.Height + gap);
            PlaceIn(SKRect.Create(inner.Left + x, inner.Top + y, cell.Width, cell.Height), shown[i]);
        }
    }
}
