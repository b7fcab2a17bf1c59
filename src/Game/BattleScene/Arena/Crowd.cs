using System.Numerics;
using static System.MathF;

namespace VexoGame.BattleScene.Arena;

/// <summary>Rows of spectators on three sides, each a picture from one sheet.</summary>
static class Crowd
{
    public const int Columns = 8;
    public const int Rows = 3;

    static readonly uint[] _tints = [0xB8A0FF, 0x8FC8FF, 0xFFA0C8, 0xE8D8FF];

    public static PanelMesh Seat(int rows)
    {
        const float seat = 0.62f;
        var random = new Random(7); // the same crowd every night
        var panels = new Panels();
        for (int row = 0; row < rows; row++) // from the front, so that nobody hidden is ever shaded
        {
            float away = 6.3f + row * 0.85f;
            float height = -0.85f + row * 0.42f;
            for (float x = -13; x <= 13; x += seat)
            {
                float place = x + random.NextSingle() * 0.25f;
                bool onRamp = Abs(place) <= 2.2f;
                bool hiddenByStage = row >= 9 && Abs(place) <= 6.6f;
                if (!onRamp && !hiddenByStage)
                    AddSpectator(panels, random, new(place, height, -away), Vector3.UnitX);
            }
            for (float z = -away; z <= 7; z += seat)
            {
                AddSpectator(panels, random, new(-away, height, z), -Vector3.UnitZ);
                AddSpectator(panels, random, new(away, height, z), Vector3.UnitZ);
            }
        }
        return panels.Upload();
    }

    static void AddSpectator(Panels panels, Random random, Vector3 at, Vector3 right)
    {
        int picture = random.Next(Columns * Rows);
        float left = picture % Columns / (float)Columns;
        float top = picture / Columns / (float)Rows;
        var half = right * 0.62f;
        var up = Vector3.UnitY * 1.24f * (0.92f + 0.16f * random.NextSingle());
        uint tint = Dimmed(_tints[random.Next(_tints.Length)], 0.55f + 0.45f * random.NextSingle());
        panels.Add(
            at - half,
            at + half,
            at + half + up,
            at - half + up,
            new Paint(tint, tint) { Phase = random.NextSingle() },
            new Vector4(left, top + 1f / Rows, left + 1f / Columns, top)
        );
    }

    static uint Dimmed(uint rgb, float by)
    {
        uint Channel(int shift) => (uint)((rgb >> shift & 255) * by) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }
}
