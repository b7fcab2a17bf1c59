using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>Says in a line what the mouse rests on, while the fight goes on.</summary>
sealed class Hint : Node
{
    const float Delay = 0.15f;

    readonly Label _text = Text("", Theme.Strong);
    Node? _about;
    double _since;
    double _tapped = double.NegativeInfinity;

    public Hint()
    {
        Touchable = false;
        Add(new Beside(Anchor).Add(Stack(_text).Pad(20, 10).On(Theme.Panel)));
        Bind(() => Shown = _about is { IsActive: true } && Stage!.Now - _since >= Delay);
    }

    /// <summary>The mouse has come over something, or left it.</summary>
    public void Follow(Node about, bool over, Func<string> text)
    {
        if (over && _tapped == Stage!.Now)
            return; // a finger comes and goes at once
        if (over)
            (_about, _since, _text.Text) = (about, Stage!.Now, text());
        else if (_about == about)
            _about = null;
    }

    /// <summary>Whoever taps knows what it does; the mouse may stay where it is.</summary>
    public void Forget() => (_about, _tapped) = (null, Stage!.Now);

    SKRect Anchor() => _about.Alive() is { } about ? about.ToCanvas.MapRect(SKRect.Create(about.Box.Size)) : default;
}
