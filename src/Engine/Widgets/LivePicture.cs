using Raylib_cs;
using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>
/// A 3D picture that stands in a page like any other node, and moves. It is drawn before each frame, and only where a
/// window can draw it.
/// </summary>
public abstract class LivePicture : Node
{
    /// <summary>Render targets have no smooth edges of their own.</summary>
    const float Oversampling = 2;

    /// <summary>Targets to use again: new memory costs a page on its way in a frame or two.</summary>
    const int MostSpare = 3;

    static readonly SKPaint _brush = new();
    static readonly List<RenderTexture2D> _spare = [];

    /// <summary>In each frame one may begin: two at once would hold up the page that they come in on.</summary>
    static long _lastBegan;

    RenderTexture2D _target;
    SKImage? _image;
    SKSizeI _size;
    bool _isReady;

    /// <summary>There is a window to draw it; without one, something else has to stand in its place.</summary>
    public bool IsPossible => Stage?.Borrow != null;

    /// <summary>It has been drawn.</summary>
    protected bool IsSeen => _image != null;

    /// <summary>Answers whether there is anything to draw yet.</summary>
    protected abstract bool Prepare();

    /// <summary>Draws it, on a transparent ground.</summary>
    protected abstract void Draw(SKSizeI pixels);

    protected override void OnEnable() => Stage!.FramePreparing += Render;

    protected override void OnDisable()
    {
        Stage!.FramePreparing -= Render;
        Release();
    }

    void Render()
    {
        bool rests = !Stage!.HasGraphicsCard && Stage.Frames % 2 == 0; // half as smooth, half the work
        if (
            Stage.Borrow is not { } borrow
            || Inner.Width < 1
            || Inner.Height < 1
            || (IsSeen ? rests || IsCovered : _lastBegan == Stage.Frames)
            || !Prepare()
        )
            return;
        if (!_isReady)
        {
            (_isReady, _lastBegan) = (true, Stage.Frames);
            return; // getting ready was enough for one frame
        }
        if (!IsSeen && IsOnItsWay)
            return;
        float scale = Stage.PixelsPerUnit * Oversampling;
        var size = new SKSizeI((int)(Inner.Width * scale), (int)(Inner.Height * scale));
        if (_size != size)
        {
            _lastBegan = Stage.Frames;
            Release();
            (_size, _isReady) = (size, true);
            _target = TakeTarget(size);
            _image = borrow(_target.Texture);
        }
        Raylib.BeginTextureMode(_target);
        Raylib.ClearBackground(Color.Blank);
        Rlgl.EnableDepthTest();
        Draw(size);
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        GlWindow.EndTextureMode();
        Repaint();
    }

    /// <summary>Behind a pop-up, or on a page that is on its way, the picture stands still.</summary>
    protected bool IsCovered => Stage!.Hit(OnCanvas()) is not { } front || !IsWithin(front);

    /// <summary>
    /// A page that comes in is a picture itself, which would have to be taken anew in each frame: so wait until it is
    /// nearly there.
    /// </summary>
    bool IsOnItsWay
    {
        get
        {
            for (var above = Parent; above != null; above = above.Parent)
                if (above is { Cached: true, Opacity: < 0.85f })
                    return true;
            return false;
        }
    }

    protected override void Paint(SKCanvas canvas)
    {
        if (_image != null)
            canvas.DrawImage(_image, SKRect.Create(Inner), new SKSamplingOptions(SKFilterMode.Linear), _brush);
    }

    static RenderTexture2D TakeTarget(SKSizeI size)
    {
        int known = _spare.FindLastIndex(one => one.Texture.Width == size.Width && one.Texture.Height == size.Height);
        if (known < 0)
            return Raylib.LoadRenderTexture(size.Width, size.Height);
        var target = _spare[known];
        _spare.RemoveAt(known);
        return target;
    }

    /// <summary>Gives back what belongs to the window.</summary>
    protected internal void Release()
    {
        _isReady = false;
        if (_image == null)
            return;
        _image.Dispose();
        _spare.Add(_target);
        if (_spare.Count > MostSpare)
        {
            Raylib.UnloadRenderTexture(_spare[0]);
            _spare.RemoveAt(0);
        }
        (_image, _size) = (null, default);
    }
}
