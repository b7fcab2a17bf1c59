using VexoGame.Base;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A movement of some length: it poses what it moves for any moment from 0 on.</summary>
public sealed record Timeline(float Duration, Action<float> Pose);

/// <summary>Shows and hides a panel by playing timelines. A new play takes the place of the one before it.</summary>
public sealed class SimplePlayableAnimController(Timeline? show = null, Timeline? hide = null) : Node
{
    TaskCompletionSource? _current;

    public bool IsPlaying => _current != null;

    public Task Show()
    {
        if (show != null)
            return Play(show);
        Logger.LogWarning(
            $"{nameof(SimplePlayableAnimController)}.Show: Unable to play Show animation. playable asset not set"
        );
        return Task.CompletedTask;
    }

    public Task Hide() => hide == null ? Task.CompletedTask : Play(hide);

    /// <summary>Ends with the timeline, or cancelled as soon as another one begins.</summary>
    public async Task Play(Timeline timeline)
    {
        var mine = new TaskCompletionSource();
        var before = _current;
        _current = mine;
        before?.TrySetCanceled();
        var end = Animate(
            timeline.Duration,
            t =>
            {
                if (_current == mine)
                    timeline.Pose(t * timeline.Duration);
            },
            Ease.Linear
        );
        await await Task.WhenAny(end, mine.Task);
        _current = null;
    }
}
