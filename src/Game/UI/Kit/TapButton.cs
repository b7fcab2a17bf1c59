using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A button with the game's sound and looks. While it can't be tapped it shows itself locked.</summary>
public class TapButton : Button
{
    Look? _face;

    public TapButton(Func<Task>? tapped = null)
        : base(tapped) =>
        Bind(() =>
        {
            if (_face != null)
                Back = Enabled ? _face : Theme.Locked;
        });

    /// <summary>The surface while it can be tapped; none for buttons that draw themselves.</summary>
    public Look? Face
    {
        get => _face;
        set
        {
            _face = value;
            Back = Enabled || value == null ? value : Theme.Locked;
        }
    }

    /// <summary>None for those that something else answers.</summary>
    public UISound? Sound { get; set; } = UISound.Tap;

    protected override void OnRelease(SKPoint point, bool tapped)
    {
        if (tapped && Enabled && !IsBusy && Sound is { } sound)
            UIHost.Current.Play(sound);
        base.OnRelease(point, tapped);
    }
}
