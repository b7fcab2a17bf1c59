using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Effects move and fade the finished picture: the layout and a kept picture stay as they are.</summary>
public partial class Node
{
    float _opacity = 1;
    float _scale = 1;
    float _angle;
    SKPoint _shift;
    SKPoint _pivot = new(0.5f, 0.5f);
    int _layer;

    public float Opacity
    {
        get => _opacity;
        set => Effect(ref _opacity, value);
    }

    public float Scale
    {
        get => _scale;
        set => Effect(ref _scale, value);
    }

    /// <summary>In degrees, clockwise.</summary>
    public float Angle
    {
        get => _angle;
        set => Effect(ref _angle, value);
    }

    public SKPoint Shift
    {
        get => _shift;
        set => Effect(ref _shift, value);
    }

    /// <summary>The point that scale and angle leave where it is, from 0,0 to 1,1.</summary>
    public SKPoint Pivot
    {
        get => _pivot;
        set => Effect(ref _pivot, value);
    }

    /// <summary>Above 0 it is drawn and touched before all lower layers, wherever it hangs in the tree.</summary>
    public int Layer
    {
        get => _layer;
        set
        {
            if (_layer == value)
                return;
            _layer = value;
            Parent?.Repaint();
            Stage?.Lower(this);
            if (value != 0)
                Stage?.Lift(this);
        }
    }

    bool IsInvisible => _opacity <= 0.003f;

    bool IsUpright => _scale == 1 && _angle == 0;

    /// <summary>From this node's coordinates to its parent's.</summary>
    public SKMatrix Transform
    {
        get
        {
            float x = Box.Width * Pivot.X;
            float y = Box.Height * Pivot.Y;
            var move = SKMatrix.CreateTranslation(Box.Left + Shift.X + x, Box.Top + Shift.Y + y);
            if (!IsUpright)
                move = move.PreConcat(SKMatrix.CreateRotationDegrees(Angle))
                    .PreConcat(SKMatrix.CreateScale(Scale, Scale));
            return move.PreConcat(SKMatrix.CreateTranslation(-x, -y));
        }
    }

    /// <summary>From this node's coordinates to the canvas.</summary>
    public SKMatrix ToCanvas => Parent == null ? Transform : Parent.ToCanvas.PreConcat(Transform);

    /// <summary>A point of this node on the canvas, given in shares of its box: by default its middle.</summary>
    public SKPoint OnCanvas(float x = 0.5f, float y = 0.5f) => ToCanvas.MapPoint(Box.Width * x, Box.Height * y);

    void Effect<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Parent?.Repaint();
    }
}
