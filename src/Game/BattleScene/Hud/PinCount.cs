using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>"One! Two! Three!": each falls onto the picture, shakes it and fades.</summary>
sealed class PinCount : Node
{
    const float ResetScale = 2;
    const float ShakeScale = 1.15f;
    const float TargetSeconds = 0.55f;
    const float ShakeSeconds = 0.15f;
    const float FadeSeconds = 0.25f;

    static readonly TextLook _number = Theme.Giant with { Size = 200, Bottom = Theme.Red, Outline = 12, Drop = 14 };

    readonly Label _text;
    float _time = float.PositiveInfinity;

    public PinCount(Battle battle)
    {
        _text = Text("", _number).Centred();
        this.Named("PinCount").Align(Side.End, Side.Start).Moved(-40, 90); // beside those whom it counts out
        Add(_text.Size(900, 280).Kept());
        battle.Data.OnPinCount += text => (_text.Text, _time) = (Theme.Spell(Loc(text), _number), 0);
        Bind(() => Shown = _time < TargetSeconds + ShakeSeconds + FadeSeconds);
    }

    protected override void OnFrame(float seconds)
    {
        _time += seconds;
        float fall = Ease.Out(Math.Min(1, _time / TargetSeconds));
        float shake = Math.Clamp((_time - TargetSeconds) / ShakeSeconds, 0, 1);
        _text.Scale = float.Lerp(ResetScale, 1, fall) + (ShakeScale - 1) * shake;
        _text.Opacity = 1 - Math.Clamp((_time - TargetSeconds - ShakeSeconds) / FadeSeconds, 0, 1);
    }
}
