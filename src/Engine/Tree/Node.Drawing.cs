using SkiaSharp;

namespace VexoGame.Engine;

public partial class Node
{
    CachedPicture? _picture;
    Look? _back;
    float? _clip;
    bool _cached;

    /// <summary>The panel behind the content.</summary>
    public Look? Back
    {
        get => _back;
        set => Change(ref _back, value);
    }

    /// <summary>Cuts its children at its own box, with round corners of this radius.</summary>
    public float? Clip
    {
        get => _clip;
        set => Change(ref _clip, value);
    }

    /// <summary>Keeps its picture until something inside changes: for pages, and for heavy parts of them.</summary>
    public bool Cached
    {
        get => _cached;
        set
        {
            _cached = value;
            if (!value)
                ForgetPicture();
        }
    }

    /// <summary>Stays as it looks now, whatever changes inside: for a page that leaves.</summary>
    public bool Frozen { get; set; }

    /// <summary>Draws the content, from 0,0 to <see cref="Inner"/>, below the children.</summary>
    protected virtual void Paint(SKCanvas canvas) { }

    /// <summary>Draws over the children, from 0,0 to the size of the box.</summary>
    protected virtual void PaintOver(SKCanvas canvas) { }

    protected virtual void DrawChildren(SKCanvas canvas)
    {
        for (int i = 0; i < _children.Count; i++)
            _children[i].Draw(canvas);
    }

    /// <summary>What was painted inside this node is no longer true.</summary>
    public void Repaint()
    {
        if (Stage != null)
            Stage.Changes++;
        for (var node = this; node != null; node = node.Parent)
            node._picture?.Changed = true;
    }

    /// <summary>For setters of what changes the picture but not the layout.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Repaint();
    }

    /// <summary>Its picture, unless it is gone or moves again.</summary>
    internal CachedPicture? PictureAtRest => IsActive && _picture is { Changed: false } picture ? picture : null;

    internal void ForgetPicture()
    {
        _picture?.Dispose();
        _picture = null;
    }

    internal void Draw(SKCanvas canvas)
    {
        if (Layer == 0)
            DrawHere(canvas);
    }

    internal void DrawHere(SKCanvas canvas)
    {
        if (!_shown || IsInvisible)
            return;
        int saved = canvas.Save();
        if (IsUpright)
            canvas.Translate(Box.Left + Shift.X, Box.Top + Shift.Y);
        else
            canvas.Concat(Transform);
        if (!_cached || Stage is not { Caching: true } || !DrawCached(canvas))
        {
            if (Opacity < 1)
                SaveFaded(canvas);
            DrawInside(canvas);
        }
        canvas.RestoreToCount(saved);
    }

    /// <summary>What lies outside the view is skipped, and its picture freed if it is far away.</summary>
    bool DrawCached(SKCanvas canvas)
    {
        var view = canvas.LocalClipBounds;
        var room = SKRect.Inflate(SKRect.Create(Box.Size), CachedPicture.Bleed, CachedPicture.Bleed);
        if (!view.IntersectsWith(room))
        {
            if (!SKRect.Inflate(view, view.Width, view.Height).IntersectsWith(room))
                ForgetPicture();
            return true;
        }
        _picture ??= new CachedPicture();
        return _picture.Pays(onItsWay: Frozen || Opacity < 1 || !IsUpright) && _picture.Draw(canvas, this);
    }

    /// <summary>A layer without bounds would be as large as the window, and five times as slow.</summary>
    void SaveFaded(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(Opacity * 255)) };
        canvas.SaveLayer(SKRect.Inflate(SKRect.Create(Box.Size), CachedPicture.Bleed, CachedPicture.Bleed), paint);
    }

    internal void DrawInside(SKCanvas canvas)
    {
        int saved = canvas.Save();
        Back?.Paint(canvas, Box.Size);
        canvas.Translate(Padding.Left, Padding.Top);
        Paint(canvas);
        canvas.Translate(-Padding.Left, -Padding.Top);
        if (Clip is { } radius)
        {
            using var shape = new SKRoundRect(SKRect.Create(Box.Size), radius);
            canvas.ClipRoundRect(shape, antialias: true);
        }
        DrawChildren(canvas);
        PaintOver(canvas);
        canvas.RestoreToCount(saved);
    }
}
