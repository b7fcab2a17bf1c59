using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Core.Audio;

/// <summary>Plays sounds by id, one at a time, at their own volume times the player's.</summary>
class AudioPlayerBase(SoundLibrary library) : AudioSource
{
    float _assetVolume = 1;
    float _globalVolume = 1;
    int _played;

    /// <summary>Music goes on in silence; effects that nobody can hear aren't even begun.</summary>
    protected virtual bool PlaysInSilence => false;

    public bool IsFree => !IsPlaying && !IsPaused;

    public virtual void SetGlobalVolume(float volume)
    {
        if (volume <= 0 && !PlaysInSilence)
            Stop();
        _globalVolume = volume;
        Volume = _assetVolume * volume;
    }

    /// <param name="callback">Runs when the sound has ended, in game time. A loop never ends.</param>
    public void PlaySound(string soundID, float pitch = 1, Action? callback = null)
    {
        if (Find(soundID) is not { } definition)
            return;
        _assetVolume = definition.Volume;
        Volume = _assetVolume * _globalVolume;
        if (Volume <= 0 && !PlaysInSilence || library.Find(definition) is not { } clip)
            return;
        (Sound, Pitch, Loops) = (clip, pitch, definition.IsLoopable);
        Play();
        int played = ++_played;
        if (!Loops && callback != null)
            Engine.Stage.Run(async () =>
            {
                await Wait(clip.Length);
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

    static AudioDefinition? Find(string soundID) =>
        UIHost.Current.GameData.AudioGameData.GetAudioDefinitionByID(soundID);
}
