using Raylib_cs;
using SkiaSharp;

namespace VexoGame.BattleScene.Places;

/// <summary>Pictures for the 3D scene, painted with Skia.</summary>
static unsafe class Textures
{
    /// <summary>On any thread.</summary>
    public static Pixels Paint(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        paint(surface.Canvas);
        using var picture = surface.Snapshot();
        return Pixels.Of(picture);
    }

    public static Texture2D Upload(SKImage picture) => Upload(Pixels.Of(picture));

    public static Texture2D Upload(Pixels pixels)
    {
        Texture2D texture;
        fixed (uint* data = pixels.Data)
            texture = Raylib.LoadTextureFromImage(
                new Image
                {
                    Data = data,
                    Width = pixels.Width,
                    Height = pixels.Height,
                    Mipmaps = pixels.Sizes,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                }
            );
        // Smooth enough, and for a processor that draws by itself half the work of blending two sizes.
        const int minFilter = 0x2801;
        const int linearInNearestSize = 0x2701;
        Rlgl.TextureParameters(texture.Id, minFilter, linearInNearestSize);
        const int magFilter = 0x2800;
        const int linear = 0x2601;
        Rlgl.TextureParameters(texture.Id, magFilter, linear); // people in the first row come close in a dialogue
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }
}
