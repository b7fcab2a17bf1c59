using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Tutorial.Widgets;

/// <summary>
/// Lifts an element of whatever page out of the dark, and puts it back. It finds the element by name, also when that
/// comes late or is made anew.
/// </summary>
sealed class TutorialHighlightElement : Node
{
    const float Breath = 0.03f;
    const float BreathsPerSecond = 0.6f;

    readonly FoundElement _found;
    readonly TutorialHandElement _hand = new() { Shown = false };
    Node? _element;
    Button? _button;
    int _layerBefore;

    public TutorialHighlightElement(string elementId)
    {
        _found = new(elementId);
        Add(_hand);
    }

    /// <summary>Set for an element that must be tapped: it gets a hand.</summary>
    public Action<Button>? Tapped { get; set; }

    public bool IsHeldBack { get; set; }

    public bool IsLit => _element != null;

    /// <summary>What must be seen of the canvas: the element, and the hand that taps it.</summary>
    public SKRect Area => Tapped == null ? Frame : SKRect.Union(Frame, TutorialHandElement.AreaAt(Middle));

    SKRect Frame => _element?.ToCanvas.MapRect(SKRect.Create(_element.Box.Size)) ?? SKRect.Empty;

    SKPoint Middle => new(Frame.MidX, Frame.MidY);

    /// <summary>The player has tapped beside it.</summary>
    public void Nod() => _hand.Nod();

    protected override void OnFrame(float seconds)
    {
        var element = IsHeldBack ? null : _found.Look(Stage!);
        if (element == _element)
            return;
        Restore();
        if (element != null)
            Lift(element);
    }

    void Lift(Node element)
    {
        (_element, _layerBefore) = (element, element.Layer);
        for (var scroll = element.Above<Scroll>(); scroll != null; scroll = scroll.Parent?.Above<Scroll>())
            scroll.Reveal(element);
        element.Layer = UILayer.Tutorial + 1;
        _button = element.Find<Button>();
        _button?.Tapped += OnTapped;
    }

    void OnTapped() => Tapped?.Invoke(_button!);

    /// <summary>The element is as it was before.</summary>
    public void Restore()
    {
        _button?.Tapped -= OnTapped;
        if (_element != null)
            (_element.Layer, _element.Scale) = (_layerBefore, 1);
        (_element, _button) = (null, null);
        _hand.Shown = false;
    }

    protected override void OnLateFrame()
    {
        if (_element == null)
            return;
        if (!Stage!.Pointer.IsDown) // pressed, it has a life of its own
            _element.Scale = 1 + Breath * MathF.Abs(MathF.Sin((float)Stage.RealNow * MathF.PI * BreathsPerSecond));
        _hand.Shown = Tapped != null;
        _hand.PointAt(Middle);
    }

    protected override void OnEnd() => Restore();
}
