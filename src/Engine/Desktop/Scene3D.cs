using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>
/// A 3D picture behind the flat one, in the same frame. It may be made without a window: what lives on the
/// graphics card is loaded in <see cref="Prepare"/>.
/// </summary>
public interface IScene3D
{
    /// <summary>Before the frame: the only place to draw into render targets.</summary>
    void Prepare();

    /// <summary>In the frame, between <see cref="View3D.Begin"/> and <see cref="View3D.End"/>.</summary>
    void Draw(View3D view);
}

/// <summary>The part of the window that a 3D scene is drawn to: exactly what the canvas covers.</summary>
public readonly record struct View3D(int WindowWidth, int WindowHeight)
{
    const float Near = 0.05f;
    const float Far = 200;

    public SKRect Area => Stage.Fit(WindowWidth, WindowHeight);

    /// <summary>Like Raylib's 3D mode, but inside the canvas, whatever the window's shape.</summary>
    public void Begin(Camera3D camera)
    {
        var area = Area;
        Raylib.BeginMode3D(camera);
        Rlgl.Viewport((int)area.Left, WindowHeight - (int)area.Bottom, (int)area.Width, (int)area.Height);
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(Projection(camera)));
    }

    public void End()
    {
        GlWindow.EndMode3D();
        Rlgl.Viewport(0, 0, WindowWidth, WindowHeight);
    }

    static Matrix4x4 Projection(Camera3D camera) =>
        Matrix4x4.CreatePerspectiveFieldOfView(
            camera.FovY * MathF.PI / 180,
            Stage.Canvas.Width / Stage.Canvas.Height,
            Near,
            Far
        );

    /// <summary>Where a point of the 3D world lies on the canvas, or nothing if it is behind the camera.</summary>
    public static SKPoint? ToCanvas(Vector3 point, Camera3D camera)
    {
        var clip = Vector4.Transform(
            new Vector4(point, 1),
            Matrix4x4.CreateLookAt(camera.Position, camera.Target, camera.Up) * Projection(camera)
        );
        return clip.W <= 0
            ? null
            : new SKPoint(
                (clip.X / clip.W + 1) / 2 * Stage.Canvas.Width,
                (1 - clip.Y / clip.W) / 2 * Stage.Canvas.Height
            );
    }
}
