using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>A node's picture, kept at the window's resolution.</summary>
sealed class CachedPicture : IDisposable
{
    /// <summary>Room around the box for shadows and glows.</summary>
    public const float Bleed = 32;

    /// <summary>In a frame: a few cards, or one page. The others are drawn straight until it is their turn.</summary>
    const int MostNewPixels = 1 << 18;

    SKImage? _image;
    float _scale;
    bool _isOld = true;
    bool _wasChanged = true; // whatever is new is first drawn straight, so that it is seen sooner

    /// <summary>Something inside is different since the last frame.</summary>
    public bool Changed { get; set; } = true;

    /// <summary>
    /// Whether keeping it pays. What changes in every frame is better drawn straight to its place, unless it is on its
    /// way: what is faded needs a picture of its own in any case, and what grows would draw its letters anew each time.
    /// </summary>
    public bool Pays(bool onItsWay)
    {
        bool moving = Changed && _wasChanged && !onItsWay;
        _isOld |= Changed;
        _wasChanged = Changed;
        Changed = false;
        return !moving;
    }

    /// <summary>Answers false if there is none yet, because too many were taken in this frame already.</summary>
    public bool Draw(SKCanvas canvas, Node node)
    {
        var stage = node.Stage!;
        float scale = stage.PixelsPerUnit;
        var size = SizeOf(node);
        if (_isOld && !node.Frozen || _image == null || _scale != scale || _image.Info.Size != size)
        {
            int pixels = size.Width * size.Height;
            if (node.Opacity == 1 && stage.NewPixels > 0 && stage.NewPixels + pixels > MostNewPixels)
                return false;
            if (stage.WantPicture(node, size, MostNewPixels))
                return false;
            stage.NewPixels += pixels;
            Update(node, size, scale);
        }
        canvas.Translate(-Bleed, -Bleed);
        canvas.Scale(1 / scale);
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(node.Opacity * 255)) };
        var matrix = canvas.TotalMatrix;
        if (Math.Abs(matrix.ScaleX - 1) > 0.001f || matrix.SkewX != 0)
        {
            canvas.DrawImage(_image, 0, 0, Picture.Smooth, paint);
            return true;
        }
        // It stands still or slides: on whole pixels, so that text stays sharp
        canvas.ResetMatrix();
        var sampling = new SKSamplingOptions(SKFilterMode.Nearest);
        canvas.DrawImage(_image, MathF.Round(matrix.TransX), MathF.Round(matrix.TransY), sampling, paint);
        return true;
    }

    public static SKSizeI SizeOf(Node node)
    {
        float scale = node.Stage!.PixelsPerUnit;
        return new(
            (int)MathF.Ceiling((node.Box.Width + 2 * Bleed) * scale),
            (int)MathF.Ceiling((node.Box.Height + 2 * Bleed) * scale)
        );
    }

    /// <summary>For a picture that was taken together with others.</summary>
    public void Keep(SKImage image, float scale)
    {
        Dispose();
        (_image, _scale, _isOld) = (image, scale, false);
    }

    public static void Paint(SKCanvas canvas, Node node, float scale)
    {
        canvas.Scale(scale);
        canvas.Translate(Bleed, Bleed);
        node.DrawInside(canvas);
    }

    void Update(Node node, SKSizeI size, float scale)
    {
        Dispose(); // first, so that the new picture can take its place
        _image = node.Stage!.TakePicture(size, canvas => Paint(canvas, node, scale));
        (_scale, _isOld) = (scale, false);
    }

    public void Dispose()
    {
        _image?.Dispose();
        _image = null;
    }
}
