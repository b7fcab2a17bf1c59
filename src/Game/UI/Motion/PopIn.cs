using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>
/// Its content springs up a moment after it is first shown, so that things arrive one after the other.
/// </summary>
public sealed class PopIn : Node
{
    const float Seconds = 0.35f;

    readonly float _delay;

    public PopIn(float delay, Node content)
    {
        _delay = delay;
        Opacity = 0;
        Add(content);
    }

    /// <summary>Heard as it springs up.</summary>
    public UISound? Sound { get; init; }

    protected override void OnStart() => Stage.Run(Appear);

    async Task Appear()
    {
        await WaitReal(_delay);
        Opacity = 1;
        if (Sound is { } sound)
            UIHost.Current.Play(sound);
        await Animate(Seconds, t => Scale = 0.4f + 0.6f * t, Ease.Back, real: true);
    }
}
