using SkiaSharp;

namespace VexoGame.BattleScene.Places;

/// <summary>
/// A picture ready for the graphics card, with all its smaller sizes: a processor that draws by itself would take a
/// tenth of a second to make them there.
/// </summary>
sealed unsafe record Pixels(int Width, int Height, int Sizes, uint[] Data)
{
    public static Pixels Of(SKImage picture)
    {
        var (width, height, sizes, length) = (picture.Width, picture.Height, 1, picture.Width * picture.Height);
        for (var (w, h) = (width, height); w > 1 || h > 1; sizes++)
        {
            (w, h) = (Math.Max(1, w / 2), Math.Max(1, h / 2));
            length += w * h;
        }
        uint[] data = new uint[length];
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        fixed (uint* start = data)
            picture.ReadPixels(info, (nint)start, info.RowBytes, 0, 0);
        int from = 0;
        for (var (w, h) = (width, height); w > 1 || h > 1; (w, h) = (Math.Max(1, w / 2), Math.Max(1, h / 2)))
        {
            Halve(data.AsSpan(from, w * h), data.AsSpan(from + w * h), w, h);
            from += w * h;
        }
        return new(width, height, sizes, data);
    }

    /// <summary>Each point becomes the mean of four.</summary>
    static void Halve(ReadOnlySpan<uint> large, Span<uint> small, int width, int height)
    {
        int across = Math.Max(1, width / 2);
        int right = Math.Min(1, width - 1);
        int below = height > 1 ? width : 0;
        for (int y = 0; y < Math.Max(1, height / 2); y++)
        for (int x = 0; x < across; x++)
        {
            int at = 2 * y * width + 2 * x;
            small[y * across + x] = Mean(large[at], large[at + right], large[at + below], large[at + below + right]);
        }
    }

    /// <summary>Of all four channels, two at a time.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint two = 0x00FF00FF;
        uint even = (a & two) + (b & two) + (c & two) + (d & two) + 0x00020002;
        uint odd = (a >> 8 & two) + (b >> 8 & two) + (c >> 8 & two) + (d >> 8 & two) + 0x00020002;
        return even >> 2 & two | (odd >> 2 & two) << 8;
    }
}
