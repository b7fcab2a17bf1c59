using System.Numerics;
using Raylib_cs;
using VexoGame.Engine;

namespace VexoGame.Commands;

/// <summary>A room full of turning boxes: enough 3D to see whether both pictures share a frame well.</summary>
sealed class BenchScene : IScene3D
{
    int _frame;

    public void Prepare() => _frame++;

    public void Draw(View3D view)
    {
        float angle = _frame * 0.01f;
        var eye = new Vector3(MathF.Sin(angle) * 9, 5, MathF.Cos(angle) * 9);
        view.Begin(new Camera3D(eye, Vector3.Zero, Vector3.UnitY, 40, CameraProjection.Perspective));
        for (int i = 0; i < 100; i++)
        {
            var at = new Vector3(i % 10 - 4.5f, MathF.Sin(angle * 5 + i) * 0.4f, i / 10 - 4.5f);
            Raylib.DrawCubeV(at, new Vector3(0.6f), Raylib.ColorFromHSV(i * 3.6f, 0.7f, 0.9f));
        }
        view.End();
    }
}
