using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Engine;

namespace VexoGame.UI.Audio;

/// <summary>Everything that can be heard, and how loud the player wants it.</summary>
public sealed class AudioManager : MonoSingleton<AudioManager>
{
    /// <summary>Fewer, and blows get lost behind the crowd.</summary>
    const int EffectPlayers = 10;

    readonly VolumeControl _music = new("Music", "Music_Mute");
    readonly VolumeControl _effects = new("Sfx", "Sfx_Mute");
    readonly SoundLibrary _library = new();
    readonly MusicPlayer _musicPlayer;
    readonly AudioPlayerBase[] _sfxPlayers;

    public AudioManager()
    {
        _musicPlayer = new(_library, _music, new SeededRandom(Environment.TickCount)) { Ducking = Ducking };
        _sfxPlayers = [.. Enumerable.Range(0, EffectPlayers).Select(_ => new AudioPlayerBase(_library, _effects))];
        Add([Ducking, _musicPlayer, .. _sfxPlayers]);
    }

    /// <summary>The crowd has the first player for itself whenever it wants to.</summary>
    internal AudioPlayerBase CrowdPlayer => _sfxPlayers[0];

    /// <summary>What lies under everything gives way to what must be heard.</summary>
    internal Ducking Ducking { get; } = new();

    /// <summary>For whoever needs a voice of their own; it obeys the volume of effects.</summary>
    internal AudioPlayerBase CreatePlayer() => new(_library, _effects);

    public float GetMusicVolume() => _music.Volume;

    public float GetSfxVolume() => _effects.Volume;

    public bool IsMusicMuted() => _music.IsMuted;

    public bool IsSfxMuted() => _effects.IsMuted;

    public void SetMusicVolume(float volume) => _music.Volume = volume;

    public void SetSfxVolume(float volume) => _effects.Volume = volume;

    public void SetMusicMute(bool muted) => _music.IsMuted = muted;

    public void SetSfxMute(bool muted) => _effects.IsMuted = muted;

    public void PlayMusic(EMusicType type)
    {
        PrepareEffects();
        _musicPlayer.PlayMusic(type);
    }

    /// <summary>One piece, once, in place of what is played now.</summary>
    public void PlayMusic(string soundID) => _musicPlayer.PlayPiece(soundID);

    public void StopMusic() => _musicPlayer.Silence();

    public void PauseMusic() => _musicPlayer.Pause();

    public void UnPauseMusic() => _musicPlayer.UnPause();

    /// <summary>Plays an effect on whichever player is free, the crowd's last: it cuts off what others play there.</summary>
    /// <param name="presence">From 0 to 1: how much of it is heard.</param>
    public void PlaySfx(string soundID, float pitch = 1, Action? callback = null, float presence = 1)
    {
        if (Array.FindLast(_sfxPlayers, player => player.IsFree) is { } free)
        {
            free.Presence = presence;
            free.PlaySound(soundID, pitch, callback);
        }
        else
            Logger.LogError("[AudioManager.GetSfxPlayer] there's no available SFX players. Implement object pool!");
    }

    public void PauseSfx() => Array.ForEach(_sfxPlayers, player => player.Pause());

    public void UnPauseSfx() => Array.ForEach(_sfxPlayers, player => player.UnPause());

    /// <summary>Makes room for a sound that must be heard.</summary>
    /// <param name="decibels">How much softer the music gets, as a negative number.</param>
    public void Duck(float decibels, float seconds) => Ducking.Press(decibels, seconds);

    public void Play(UISound sound, float pitch = 1)
    {
        if (sound == UISound.LevelUp)
            Duck(-12, 2); // it brings music of its own
        PlaySfx(InterfaceSounds.IdOf(sound, UIHost.Current.GameData.GameConstants), pitch);
    }

    /// <summary>All of them together are small, and none may come late.</summary>
    void PrepareEffects()
    {
        foreach (var sound in UIHost.Current.GameData.AudioGameData.AudioDefinitions.Values)
            if (sound.AudioType == Rules.Sheets.EAudioType.SoundEffect)
                CrowdPlayer.Prepare(sound.ID);
    }
}
