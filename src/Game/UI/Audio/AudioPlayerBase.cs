using VexoGame.Engine;

namespace VexoGame.UI.Audio;

/// <summary>Plays sounds by id, one at a time, at their own volume times the player's.</summary>
class AudioPlayerBase(SoundLibrary library, VolumeControl control) : AudioSource
{
    int _played;

    /// <summary>Music goes on in silence; effects that nobody can hear aren't even begun.</summary>
    protected virtual bool PlaysInSilence => false;

    public bool IsFree => !IsPlaying && !IsPaused;

    /// <summary>From 0 to 1, for sounds that come and go.</summary>
    public float Presence { get; set; } = 1;

    /// <param name="callback">Runs when the sound has ended by itself. A loop never does.</param>
    public void PlaySound(string soundID, float pitch = 1, Action? callback = null)
    {
        if (FindClip(soundID) is not { } clip || VolumeOf(clip) <= 0 && !PlaysInSilence)
            return;
        (Sound, Pitch) = (clip, pitch);
        Tune();
        Play();
        int played = ++_played;
        if (!clip.Loops && callback != null)
            Engine.Stage.Run(async () =>
            {
                await Until(() => IsFree || played != _played);
                if (played == _played)
                    callback();
            });
    }

    /// <summary>Stops it, and what was to follow it.</summary>
    public void Silence()
    {
        _played++;
        Stop();
    }

    /// <summary>Lets a sound begin without delay when it is played later.</summary>
    public void Prepare(string soundID)
    {
        if (FindClip(soundID) is { } clip)
            Prepare(clip);
    }

    protected AudioClip? FindClip(string soundID) =>
        UIHost.Current.GameData.AudioGameData.GetAudioDefinitionByID(soundID) is { } definition
            ? library.Find(definition)
            : null;

    float VolumeOf(AudioClip? clip) => (clip?.Volume ?? 1) * control.Volume * Presence;

    void Tune() => (Volume, Muted) = (VolumeOf(Sound), control.IsMuted);

    protected override void OnFrame(float seconds)
    {
        Tune();
        if (Volume <= 0 && !PlaysInSilence && !IsFree)
            Silence();
        base.OnFrame(seconds);
    }
}
