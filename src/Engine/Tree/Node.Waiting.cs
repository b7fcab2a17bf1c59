namespace VexoGame.Engine;

/// <summary>
/// Waiting in the stage's own time. Everything here ends with the node: what still waits is cancelled.
/// </summary>
public partial class Node
{
    Stage Here =>
        Stage
        ?? throw (
            IsDestroyed
                ? new OperationCanceledException($"{Name} is gone.")
                : new InvalidOperationException($"{Name} is on no stage yet.")
        );

    /// <summary>Waits for game time, which stands still while the game is paused.</summary>
    public Task Wait(float seconds)
    {
        var stage = Here;
        double end = stage.Now + seconds;
        return stage.Until(this, () => stage.Now >= end - 1e-6);
    }

    /// <summary>Waits for real time, paused or not.</summary>
    public Task WaitReal(float seconds)
    {
        var stage = Here;
        double end = stage.RealNow + seconds;
        return stage.Until(this, () => stage.RealNow >= end - 1e-6);
    }

    public Task NextFrame()
    {
        var stage = Here;
        long frame = stage.Frames;
        return stage.Until(this, () => stage.Frames > frame);
    }

    /// <summary>Waits until this frame has been drawn.</summary>
    public Task EndOfFrame() => Here.AtFrameEnd(this);

    public Task Until(Func<bool> condition) => Here.Until(this, condition);

    /// <summary>
    /// Calls <paramref name="step"/> at once and in each frame, with 0 to 1. Real time runs in a paused game too.
    /// </summary>
    public Task Animate(float seconds, Action<float> step, Func<float, float>? ease = null, bool real = false)
    {
        var stage = Here;
        ease ??= Ease.Out;
        double Time() => real ? stage.RealNow : stage.Now;
        double begin = Time();
        Step(); // or what comes in would be seen in its place for one frame
        return stage.Until(this, Step);

        bool Step()
        {
            float t = seconds <= 0 ? 1 : Math.Min(1, (float)(Time() - begin) / seconds);
            step(ease(t));
            return t >= 1;
        }
    }
}
