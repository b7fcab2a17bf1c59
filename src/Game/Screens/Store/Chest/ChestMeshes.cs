using System.Numerics;
using VexoGame.BattleScene.Places;
using VexoGame.UI;

namespace VexoGame.Screens.Store.Chest;

/// <summary>A chest for the graphics card, and the light that comes out of it.</summary>
static class ChestMeshes
{
    public static PanelMesh Upload(this IEnumerable<ChestPanel> parts)
    {
        var panels = new Panels();
        foreach (var part in parts)
            panels.Add(part.A, part.B, part.C, part.D, new(part.Colour, part.Colour, part.Glow));
        return panels.Upload();
    }

    /// <summary>What shines out of it: the gap below the lid, and the inside.</summary>
    public static PanelMesh Glow(this ChestShape shape, uint colour)
    {
        var glow = new List<ChestPanel>();
        var reach = shape.Size / 2 + new Vector3(0.012f, 0, 0.012f);
        var (low, high) = (shape.Seam - 0.022f, shape.Seam + 0.022f);
        ChestShape.AddBox(glow, new(-reach.X, low, -reach.Z), new(reach.X, high, reach.Z), colour, 1);
        return glow.Upload();
    }

    /// <summary>Light in the air above it.</summary>
    public static PanelMesh Rays(this ChestShape shape, uint colour)
    {
        const int count = 11;
        var panels = new Panels();
        for (int ray = 0; ray < count; ray++)
        {
            float lean = (ray - (count - 1) / 2f) / count;
            var from = new Vector3(lean * shape.Size.X, shape.Seam, ray % 3 * 0.1f - 0.1f);
            var to = new Vector3(lean * 5.2f, 2.6f + ray * 7 % 5 * 0.24f, ray % 3 * 0.3f - 0.3f);
            var (thin, wide) = (Vector3.UnitX * 0.05f, Vector3.UnitX * 0.3f);
            var paint = new Paint(colour, colour, 1) { BottomAlpha = 0.6f, TopAlpha = 0 };
            panels.Add(from - thin, from + thin, to + wide, to - wide, paint);
        }
        return panels.Upload();
    }
}
