using System.Numerics;
using Raylib_cs;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Wrestling.Cameras;

/// <summary>Films one wrestler from below, and leaves the right of the picture to the result.</summary>
public static class WinnerCamera
{
    const float Lens = 35;
    const float Aside = 1.0f;
    const float FarthestRight = RingSize.Ropes - 1.4f; // a rope next to the eye is a beam across the picture

    public static Camera3D Film(Performer winner)
    {
        float size = winner.Figure.Scale;
        var target = new Vector3(winner.Hips.X + Aside * size, 1.17f * size, winner.Hips.Z);
        var eye = target + new Vector3(0.25f, -0.25f, 4.05f) * size;
        eye.X = MathF.Min(eye.X, FarthestRight);
        return new Camera3D(eye, target, Vector3.UnitY, Lens, CameraProjection.Perspective);
    }
}
