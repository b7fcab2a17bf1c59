namespace VexoGame.Engine;

/// <summary>Plays one clip at a time. Its own clock says how far it is, so it runs in silence too.</summary>
public class AudioSource : Node
{
    IVoice? _voice;
    double _position;

    public AudioClip? Sound { get; set; }

    /// <summary>Comes after it without a gap, unless it loops.</summary>
    public AudioClip? Next { get; set; }

    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Muted { get; set; }

    /// <summary>Makes it softer while something else must be heard.</summary>
    public Ducking? Ducking { get; set; }

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>Begins from the start, whatever it did before.</summary>
    public void Play()
    {
        Stop();
        if (Sound is not { Length: > 0 } clip || Stage == null)
            return;
        _voice = Stage.Speaker.Open(clip, Next);
        IsPlaying = true;
        Tune();
    }

    public void Pause()
    {
        if (!IsPlaying)
            return;
        (IsPlaying, IsPaused) = (false, true);
        _voice?.Pause();
    }

    public void UnPause()
    {
        if (!IsPaused)
            return;
        (IsPlaying, IsPaused) = (true, false);
        _voice?.Resume();
    }

    public void Stop()
    {
        _voice?.Dispose();
        _voice = null;
        _position = 0;
        (IsPlaying, IsPaused) = (false, false);
    }

    /// <summary>Lets a clip begin without delay when it is played later.</summary>
    public void Prepare(AudioClip clip) => Stage?.Speaker.Prepare(clip);

    void Tune() => _voice?.Tune(Muted ? 0 : Volume * (Ducking?.Gain ?? 1), Pitch);

    protected override void OnFrame(float seconds)
    {
        if (!IsPlaying)
            return;
        Tune();
        if (_voice?.Feed() == false)
            return; // its time hasn't begun
        _position += Stage!.RealSeconds * Pitch;
        if (Sound!.Loops || _position < Sound.Length)
            return;
        if (Next is { Length: > 0 })
            GoOn(Next);
        else
            Stop();
    }

    void GoOn(AudioClip next)
    {
        _position -= Sound!.Length;
        (Sound, Next) = (next, null);
        if (_voice?.HasReached(next) != false)
            return;
        _voice.Dispose();
        _voice = Stage!.Speaker.Open(next, null);
    }

    protected override void OnDisable() => Stop();
}
