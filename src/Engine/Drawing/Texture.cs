using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>
/// A picture that is decoded when it is first drawn. Releasing it frees the memory; who still shows it gets it again.
/// </summary>
public sealed class Texture(Func<SKImage?> load)
{
    SKImage? _image;
    Task<SKImage?>? _coming;
    bool _failed;

    public static Texture FromFile(string path) => new(() => Decode(SKData.Create(path)));

    /// <summary>For a picture that lies in no file.</summary>
    public static Texture FromEncoded(byte[] picture) => new(() => Decode(SKData.CreateCopy(picture)));

    /// <summary>None if it can't be loaded.</summary>
    public SKImage? Image
    {
        get
        {
            if (_image != null || _failed)
                return _image;
            _image = _coming == null ? load() : _coming.GetAwaiter().GetResult();
            _coming = null;
            _failed = _image == null;
            return _image;
        }
    }

    /// <summary>Decodes it in the background, so that no frame has to. Answers whether that is done.</summary>
    public bool Prepare() => _image != null || _failed || (_coming ??= Task.Run(load)).IsCompleted;

    /// <summary>Leaves it where the window draws it fastest, again so that no frame has to.</summary>
    public void MoveTo(Stage stage)
    {
        if (Image is not { } decoded)
            return;
        _image = stage.Upload(decoded);
        if (_image != decoded)
            decoded.Dispose();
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
