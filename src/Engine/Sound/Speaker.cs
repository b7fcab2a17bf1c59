namespace VexoGame.Engine;

/// <summary>A sound that is being played.</summary>
interface IVoice : IDisposable
{
    /// <summary>Whether this clip follows in it by itself, or has begun already.</summary>
    bool HasReached(AudioClip clip);

    void Tune(float volume, float pitch);

    /// <summary>Once a frame: hands over what comes next. False as long as the sound is still being decoded.</summary>
    bool Feed();

    void Pause();

    void Resume();
}

/// <summary>Where sounds go. This one is silent: for tests, and for machines without a sound card.</summary>
class Speaker : IDisposable
{
    public virtual IVoice? Open(AudioClip clip, AudioClip? next) => null;

    /// <summary>The clip will be wanted soon.</summary>
    public virtual void Prepare(AudioClip clip) { }

    public virtual void Dispose() { }
}
