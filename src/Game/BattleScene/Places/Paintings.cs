using System.Numerics;

namespace VexoGame.BattleScene.Places;

/// <summary>Something flat with more on it than panels could show: a wall, a banner, a sign.</summary>
/// <param name="Width">Metres, as all that is painted on it.</param>
/// <param name="Sharpness">Pixels a metre: far walls need few.</param>
sealed record Painting(float Width, float Height, Action<Brush> Paint, float Sharpness = 60);

/// <summary>All paintings of a place, on one texture and in one mesh.</summary>
sealed class Paintings
{
    const int Widest = 2048;
    const int Gap = 2;

    readonly List<(Painting Painting, Vector3 LowerLeft, Vector3 Right, Vector3 Up, Paint Light)> _hung = [];

    /// <param name="right">Along its lower edge, as long as it is wide.</param>
    public void Hang(Painting painting, Vector3 lowerLeft, Vector3 right, Vector3 up, Paint light) =>
        _hung.Add((painting, lowerLeft, right, up, light));

    /// <summary>Where each lies on the common picture, in pixels, and how tall that is.</summary>
    (Dictionary<Painting, (int X, int Y, int Width, int Height)> Places, int Tall) Arrange()
    {
        var places = new Dictionary<Painting, (int X, int Y, int Width, int Height)>(
            ReferenceEqualityComparer.Instance
        );
        var (x, y, row) = (0, 0, 0);
        foreach (var painting in _hung.Select(one => one.Painting).Distinct().OrderByDescending(one => one.Height))
        {
            int width = (int)Math.Min(Widest, painting.Width * painting.Sharpness);
            int height = (int)(painting.Height * painting.Sharpness);
            if (x + width > Widest)
                (x, y, row) = (0, y + row + Gap, 0);
            places[painting] = (x, y, width, height);
            (x, row) = (x + width + Gap, Math.Max(row, height));
        }
        return (places, Math.Max(1, y + row));
    }

    public PanelMesh Upload()
    {
        var (places, tall) = Arrange();
        var panels = new Panels();
        foreach (var (painting, at, right, up, light) in _hung)
        {
            var (left, top, width, height) = places[painting];
            // Half a pixel inside, so that no neighbour shines through.
            var part = new Vector4(left + 0.5f, top + height - 0.5f, left + width - 0.5f, top + 0.5f);
            part /= new Vector4(Widest, tall, Widest, tall);
            panels.Add(at, at + right, at + right + up, at + up, light, part);
        }
        return panels.Upload();
    }

    public Pixels Paint()
    {
        var (places, tall) = Arrange();
        return Textures.Paint(Widest, tall, canvas =>
        {
            using var brush = new Brush(canvas);
            foreach (var (painting, (left, top, width, height)) in places)
            {
                canvas.Save();
                canvas.ClipRect(new(left, top, left + width, top + height));
                canvas.Translate(left, top);
                canvas.Scale(width / painting.Width, height / painting.Height);
                painting.Paint(brush);
                canvas.Restore();
            }
        });
    }
}
