using Raylib_cs;
using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>A 3D picture that is drawn to memory instead of the window.</summary>
public sealed unsafe class Offscreen(int width, int height) : IDisposable
{
    readonly RenderTexture2D _target = Raylib.LoadRenderTexture(width, height);

    public int Width => width;
    public int Height => height;

    public SKImage Draw(Action draw, Color? background = null)
    {
        DrawStrip(draw, 0, height, background);
        return Read(background != null);
    }

    /// <summary>Draws only some rows, and ends when they are there: a large picture can take several frames.</summary>
    public void DrawStrip(Action draw, int top, int rows, Color? background = null)
    {
        Raylib.BeginTextureMode(_target);
        Raylib.BeginScissorMode(0, top, width, rows);
        Raylib.ClearBackground(background ?? Color.Blank);
        Rlgl.EnableDepthTest();
        draw();
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Raylib.EndScissorMode();
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1)); // waits for the graphics card
        GlWindow.EndTextureMode();
    }

    public SKImage Read(bool isOpaque)
    {
        var image = Raylib.LoadImageFromTexture(_target.Texture);
        Raylib.ImageFlipVertical(ref image);
        var alpha = isOpaque ? SKAlphaType.Opaque : SKAlphaType.Unpremul;
        var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, alpha);
        using var pixels = new SKPixmap(info, (nint)image.Data);
        return SKImage.FromPixels(pixels, (_, _) => Raylib.UnloadImage(image));
    }

    public void Dispose() => Raylib.UnloadRenderTexture(_target);
}
