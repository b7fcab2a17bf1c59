using Raylib_cs;
using SkiaSharp;

namespace VexoGame.BattleScene.Places;

/// <summary>Pictures for the 3D scene, painted with Skia.</summary>
static unsafe class Textures
{
    public static Texture2D Paint(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        paint(surface.Canvas);
        using var picture = surface.Snapshot();
        return Upload(picture);
    }

    public static Texture2D Upload(SKImage picture)
    {
        var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var pixels = new SKBitmap(info);
        picture.ReadPixels(info, pixels.GetPixels(), info.RowBytes, 0, 0);
        var image = new Image
        {
            Data = (void*)pixels.GetPixels(),
            Width = info.Width,
            Height = info.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        var texture = Raylib.LoadTextureFromImage(image);
        Raylib.GenTextureMipmaps(ref texture);
        // Smooth enough, and for a processor that draws by itself half the work of blending two sizes.
        const int minFilter = 0x2801;
        const int linearInNearestSize = 0x2701;
        Rlgl.TextureParameters(texture.Id, minFilter, linearInNearestSize);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }
}
