using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Turns while a page waits for the backend; what answers at once never shows it.</summary>
public sealed class LoadingSpriteUI : Node
{
    const float FadeSeconds = 0.25f;
    const float Patience = 0.15f;
    const float DegreesPerSecond = 100;

    readonly Node _pivot = Icon("cycle", 110, Theme.Gold).Middle();
    int _fades;

    public LoadingSpriteUI()
    {
        (Shown, Opacity) = (false, 0);
        Add(_pivot);
    }

    public void FadeIn()
    {
        Shown = true;
        Stage.Run(() => Fade(1, Patience));
    }

    public void FadeOut() => Stage.Run(() => Fade(0, 0));

    async Task Fade(float to, float delay)
    {
        int fade = ++_fades;
        if (!Shown || Stage == null)
            return;
        await WaitReal(delay);
        float from = Opacity;
        await Animate(from == to ? 0 : FadeSeconds, t => Show(fade, from + (to - from) * t), real: true);
        if (fade == _fades && to == 0)
            Shown = false;
    }

    void Show(int fade, float opacity)
    {
        if (fade == _fades)
            Opacity = opacity;
    }

    protected override void OnFrame(float seconds) => _pivot.Angle += DegreesPerSecond * Stage!.RealSeconds;
}
