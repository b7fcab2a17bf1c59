namespace VexoGame.Engine;

/// <summary>A sound that is being played.</summary>
interface IVoice : IDisposable
{
    void Tune(float volume, float pitch);

    /// <summary>Once a frame: hands over what comes next. False as long as the sound is still being decoded.</summary>
    bool Feed();

    void Pause();

    void Resume();
}

/// <summary>Where sounds go. This one is silent: for tests, and for machines without a sound card.</summary>
class Speaker : IDisposable
{
    public virtual IVoice? Open(AudioClip clip, bool loops) => null;

    /// <summary>The clip will be wanted soon.</summary>
    public virtual void Prepare(AudioClip clip) { }

    public virtual void Dispose() { }
}
