using Raylib_cs;
using SkiaSharp;

namespace VexoGame.BattleScene.Bodies;

/// <summary>A 3D picture that is drawn to memory instead of the window.</summary>
public sealed unsafe class Offscreen(int width, int height) : IDisposable
{
    readonly RenderTexture2D _target = Raylib.LoadRenderTexture(width, height);

    public int Width => width;
    public int Height => height;

    public SKImage Draw(Action draw, Color? background = null)
    {
        Raylib.BeginTextureMode(_target);
        Raylib.ClearBackground(background ?? Color.Blank);
        Rlgl.EnableDepthTest();
        draw();
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Raylib.EndTextureMode();
        var image = Raylib.LoadImageFromTexture(_target.Texture);
        try
        {
            Raylib.ImageFlipVertical(ref image);
            var info = new SKImageInfo(
                image.Width,
                image.Height,
                SKColorType.Rgba8888,
                background == null ? SKAlphaType.Unpremul : SKAlphaType.Opaque
            );
            return SKImage.FromPixelCopy(info, (nint)image.Data);
        }
        finally
        {
            Raylib.UnloadImage(image);
        }
    }

    public void Dispose() => Raylib.UnloadRenderTexture(_target);
}
