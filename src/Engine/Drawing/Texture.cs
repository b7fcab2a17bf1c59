using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>
/// A picture that is decoded when it is first drawn. Releasing it frees the memory; who still shows it gets it again.
/// </summary>
public sealed class Texture(Func<SKImage?> load)
{
    SKImage? _image;
    bool _failed;

    public static Texture FromFile(string path) => new(() => Decode(SKData.Create(path)));

    /// <summary>For a picture that lies in no file.</summary>
    public static Texture FromEncoded(byte[] picture) => new(() => Decode(SKData.CreateCopy(picture)));

    /// <summary>None if it can't be loaded.</summary>
    public SKImage? Image
    {
        get
        {
            if (_image == null && !_failed)
                _failed = (_image = load()) == null;
            return _image;
        }
    }

    public void Release()
    {
        _image?.Dispose();
        _image = null;
        _failed = false;
    }

    static SKImage? Decode(SKData? data)
    {
        using (data)
        {
            using var packed = data == null ? null : SKImage.FromEncodedData(data);
            return packed?.ToRasterImage(true);
        }
    }
}
