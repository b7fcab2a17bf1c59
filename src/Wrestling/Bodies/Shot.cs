using System.Numerics;
using Raylib_cs;

namespace VexoGame.Wrestling.Bodies;

/// <summary>Where a picture is taken from, and how large it is in pixels.</summary>
public readonly record struct Shot(Vector3 Eye, Matrix4x4 ViewProjection, Vector2 Size)
{
    // The same as the engine's, so that what it draws shares the depth.
    const float Near = 0.05f;
    const float Far = 200;

    public static Shot Of(Camera3D camera, float width, float height) =>
        new(camera.Position, View(camera) * Projection(camera, width / height), new(width, height));

    /// <summary>The same picture, for things that are placed from there.</summary>
    public Shot From(Vector3 origin) =>
        this with
        {
            Eye = Eye - origin,
            ViewProjection = Matrix4x4.CreateTranslation(origin) * ViewProjection,
        };

    public static Matrix4x4 Projection(Camera3D camera, float aspect) =>
        Matrix4x4.CreatePerspectiveFieldOfView(camera.FovY * MathF.PI / 180, aspect, Near, Far);

    static Matrix4x4 View(Camera3D camera) => Matrix4x4.CreateLookAt(camera.Position, camera.Target, camera.Up);
}
