using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>One side of a conversation: its balloon, which points to whoever stands there.</summary>
public sealed class DialogueData : Node
{
    const float Tail = 62;
    const float Radius = 34;

    static readonly SKPaint Paper = new() { IsAntialias = true, Color = Theme.White };
    static readonly SKPaint Shade = new() { IsAntialias = true, Color = Theme.Ink.WithAlpha(150) };
    static readonly SKPaint Outline = new()
    {
        IsAntialias = true,
        Color = Theme.Ink,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 7,
        StrokeJoin = SKStrokeJoin.Round,
    };

    SKPath _balloon = new();
    Spring _size = new(0.7f, 420, 22);

    /// <param name="hasEnded">The whole line can be read, and waits for a tap.</param>
    public DialogueData(EDialoguePosition position, Func<string> speaker, Func<string> text, Func<bool> hasEnded)
    {
        DialoguePosition = position;
        Name = position.ToString();
        bool onLeft = position == EDialoguePosition.Left;
        var side = onLeft ? Side.Start : Side.End;
        Add(
            Text(text, Theme.Spoken).Wrapped().Named("Words").Align(null, Side.Middle).Pad(56, Tail + 26, 84, 22),
            Text(speaker, Theme.Heading)
                .Centred()
                .Pad(30, 6)
                .On(Theme.ChipOn)
                .Named("Speaker")
                .Align(side, Side.Start)
                .Moved(onLeft ? 36 : -36, Tail - 30),
            new Nudge(Icon("plain-arrow", 40, Theme.Violet).With(icon => icon.Shadow = 0))
                .Align(Side.End, Side.End)
                .Moved(-30, -24)
                .ShownIf(hasEnded)
        );
    }

    public EDialoguePosition DialoguePosition { get; }

    protected override void OnEnable() => _size = new(0.7f, 420, 22);

    protected override void OnFrame(float seconds)
    {
        _size.Target = 1;
        _size.Move(seconds);
        Scale = _size.Value;
    }

    protected override void OnResize()
    {
        _balloon.Dispose();
        _balloon = Balloon();
    }

    protected override void Paint(SKCanvas canvas)
    {
        canvas.Translate(6, 11);
        canvas.DrawPath(_balloon, Shade);
        canvas.Translate(-6, -11);
        canvas.DrawPath(_balloon, Paper);
        canvas.DrawPath(_balloon, Outline);
    }

    SKPath Balloon()
    {
        var box = new SKRect(4, Tail, Inner.Width - 4, Inner.Height - 4);
        float mouth = Inner.Width * (DialoguePosition == EDialoguePosition.Left ? 0.54f : 0.46f);
        float lean = DialoguePosition == EDialoguePosition.Left ? 26 : -26;
        using var room = new SKPath();
        room.AddRoundRect(box, Radius, Radius);
        using var tail = new SKPath();
        tail.AddPoly([new(mouth - 30, Tail + 8), new(mouth + lean, 4), new(mouth + 30, Tail + 8)], close: true);
        return room.Op(tail, SKPathOp.Union);
    }

    /// <summary>Something that asks for a tap by bobbing.</summary>
    sealed class Nudge : Node
    {
        float _time;

        public Nudge(Node content) => Add(content);

        protected override void OnFrame(float seconds) =>
            Children[0].Shift = new(0, -9 * MathF.Abs(MathF.Sin((_time += seconds) * 4)));
    }
}
