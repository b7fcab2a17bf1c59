using System.Numerics;
using VexoGame.Wrestling;
using static System.MathF;

namespace VexoGame.BattleScene.Places;

/// <summary>The ring itself, which measures the same everywhere. The canvas lies at height 0.</summary>
static class RingPlan
{
    static readonly Painting _name = new(2.2f, 0.8f, brush => brush.PrintLogo(1.1f, 0.34f, 0.42f), 160);

    /// <summary>The skirt around the ring, with the game's name on the side that cameras outside see.</summary>
    public static void AddSkirt(Scenery scene, Venue venue)
    {
        const float half = RingSize.HalfRing;
        var (cloth, edge) = (venue.Cloth, venue.Ropes[1]);
        for (int side = 0; side < 4; side++)
            scene.Things.AddAt(Side, default, side * 90);
        foreach (int row in (int[])[2, 4]) // as far as cameras outside see
            AddMats(scene.Things, -2, 8, row, cloth);
        foreach (float x in (float[])[-1.75f, 1.75f])
            scene.Hang(_name, new(x, RingSize.Floor + 0.2f, half + 0.01f), glow: 0.3f);

        void Side(Panels side)
        {
            side.AddBand(RingSize.Floor, -0.02f, half, half, new(Scenery.Shade(cloth, 0.5f), cloth, 0.25f));
            side.AddBand(-0.14f, -0.02f, half, half + 0.01f, new(edge, edge, 0.5f));
            AddMats(side, 0, 6, 0, cloth); // with the right corner
        }
    }

    /// <summary>Two rows of mats for those who fall out of the ring, counted from its left corner.</summary>
    static void AddMats(Panels panels, int firstColumn, int columns, int firstRow, uint cloth)
    {
        const float size = RingSize.HalfRing / 2;
        const float gap = 0.012f;
        const float height = RingSize.Floor; // over the floor, and under the shadows
        Paint[] shades = [Scenery.Shade(cloth, 0.42f), Scenery.Shade(cloth, 0.6f)];
        for (int mat = 0; mat < 2 * columns; mat++)
        {
            var (column, row) = (firstColumn + mat % columns, firstRow + mat / columns);
            float left = -RingSize.HalfRing + column * size + gap;
            float back = RingSize.HalfRing + row * size + gap;
            var (right, front) = (left + size - 2 * gap, back + size - 2 * gap);
            panels.Add(
                new(left, height, front),
                new(right, height, front),
                new(right, height, back),
                new(left, height, back),
                shades[(column + row) & 1]
            );
        }
    }

    /// <summary>Post and pads of the corner at the right end of a side.</summary>
    public static PanelMesh Corner(int side, Venue venue)
    {
        const float edge = RingSize.HalfRing;
        var panels = new Panels();
        var turn = Matrix4x4.CreateRotationY(side * PI / 2);
        Vector3 At(float x, float y, float z) => Vector3.Transform(new Vector3(x, y, z), turn);
        var post = At(edge - 0.12f, 0, edge - 0.12f);
        panels.AddTube(post - Vector3.UnitY, post + Vector3.UnitY * 1.42f, 0.055f, new(venue.Posts, venue.Posts, 0.2f));
        for (int rope = 0; rope < 3; rope++)
        {
            var pad = At(edge - 0.30f, RingSize.RopeHeights[rope], edge - 0.30f);
            var half = Vector3.UnitY * 0.13f;
            panels.AddTube(pad - half, pad + half, 0.10f, new(venue.Ropes[rope], venue.Ropes[rope], 0.25f), 10);
        }
        return panels.Upload();
    }

    /// <summary>The floor between the ring and the cameras, a little raised, to lay shadows on.</summary>
    public static PanelMesh FloorBefore()
    {
        var panels = new Panels();
        const float edge = RingSize.HalfRing;
        const float height = RingSize.Floor + 0.01f;
        panels.Add(
            new(-edge, height, 3 * edge),
            new(edge, height, 3 * edge),
            new(edge, height, edge),
            new(-edge, height, edge),
            0xFFFFFF
        );
        return panels.Upload();
    }

    public static PanelMesh Canvas()
    {
        var panels = new Panels();
        const float edge = RingSize.HalfRing;
        panels.Add(new(-edge, 0, edge), new(edge, 0, edge), new(edge, 0, -edge), new(-edge, 0, -edge), 0xFFFFFF);
        return panels.Upload();
    }
}
