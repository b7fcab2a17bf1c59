using VexoGame.UI;

namespace VexoGame.Tutorial.Widgets;

/// <summary>The dark around what counts now. It is there as long as anybody needs it.</summary>
sealed class TutorialFadeUI : UITouchInputArea
{
    const float Seconds = 0.25f;
    const byte Strength = 150;

    /// <summary>Between two steps it doesn't flicker, and keeps stray taps away.</summary>
    const float Linger = 0.3f;

    float _share;
    float _needed;

    public TutorialFadeUI(Action onClick)
        : base(onClick) => (Layer, Name, Shown) = (UILayer.Tutorial, "Fade", false);

    /// <param name="isDark">Something stands out of the dark.</param>
    /// <param name="isSolid">Nothing behind it can be touched.</param>
    public void Follow(bool isDark, bool isSolid, float seconds)
    {
        _needed = isDark ? Linger : _needed - seconds;
        bool isNeeded = _needed > 0;
        Solid = isNeeded && (isSolid || !isDark);
        _share = Math.Clamp(_share + (isNeeded ? seconds : -seconds) / Seconds, 0, 1);
        Shown = _share > 0;
        Back = Theme.Plain(Theme.Night.WithAlpha((byte)(_share * Strength)));
    }

    /// <summary>Something more important has come up.</summary>
    public void Vanish() => _needed = 0;
}
