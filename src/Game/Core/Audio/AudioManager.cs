using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.UI;
using Preferences = VexoGame.Core.PersistentData.Preferences;

namespace VexoGame.Core.Audio;

/// <summary>Everything that can be heard, and how loud the player wants it.</summary>
public sealed class AudioManager : MonoSingleton<AudioManager>
{
    const string kMusicVolume = "Music";
    const string kSfxVolume = "Sfx";
    const string kMusicMute = "Music_Mute";
    const string kSfxMute = "Sfx_Mute";

    /// <summary>Fewer, and blows get lost behind the crowd.</summary>
    const int EffectPlayers = 10;

    readonly Ducking _ducking = new();
    readonly MusicPlayer _musicPlayer;
    readonly AudioPlayerBase[] _sfxPlayers;
    readonly SoundLibrary _library = new();

    public AudioManager()
    {
        _musicPlayer = new(_library, new SeededRandom(Environment.TickCount)) { Ducking = _ducking };
        _sfxPlayers = [.. Enumerable.Range(0, EffectPlayers).Select(_ => new AudioPlayerBase(_library))];
        Add([_ducking, _musicPlayer, .. _sfxPlayers]);
    }

    static Preferences Store => Preferences.Current;

    /// <summary>The crowd has the first player for itself whenever it wants to.</summary>
    internal AudioPlayerBase CrowdPlayer => _sfxPlayers[0];

    public float GetMusicVolume() => (float)Store.Get(kMusicVolume, 1.0);

    public float GetSfxVolume() => (float)Store.Get(kSfxVolume, 1.0);

    public bool IsMusicMuted() => Store.Get(kMusicMute, 0L) != 0;

    public bool IsSfxMuted() => Store.Get(kSfxMute, 0L) != 0;

    protected override void OnSingletonAwake()
    {
        _musicPlayer.SetGlobalVolume(GetMusicVolume());
        _musicPlayer.Muted = IsMusicMuted();
        foreach (var player in _sfxPlayers)
        {
            player.SetGlobalVolume(GetSfxVolume());
            player.Muted = IsSfxMuted();
        }
    }

    public void SetMusicVolume(float volume)
    {
        Store.Set(kMusicVolume, (double)volume);
        _musicPlayer.SetGlobalVolume(volume);
    }

    public void SetSfxVolume(float volume)
    {
        Store.Set(kSfxVolume, (double)volume);
        Array.ForEach(_sfxPlayers, player => player.SetGlobalVolume(volume));
    }

    public void SetMusicMute(bool muted)
    {
        Store.Set(kMusicMute, muted ? 1L : 0L);
        _musicPlayer.Muted = muted;
    }

    public void SetSfxMute(bool muted)
    {
        Store.Set(kSfxMute, muted ? 1L : 0L);
        Array.ForEach(_sfxPlayers, player => player.Muted = muted);
    }

    public void PlayMusic(EMusicType type) => _musicPlayer.PlayMusic(type);

    /// <summary>One piece, once, in place of what is played now.</summary>
    public void PlayMusic(string soundID)
    {
        _musicPlayer.Silence();
        _musicPlayer.PlaySound(soundID);
    }

    public void StopMusic() => _musicPlayer.Silence();

    public void PauseMusic() => _musicPlayer.Pause();

    public void UnPauseMusic() => _musicPlayer.UnPause();

    /// <summary>Plays an effect on whichever player is free.</summary>
    public void PlaySfx(string soundID, float pitch = 1, Action? callback = null)
    {
        if (Array.Find(_sfxPlayers, player => player.IsFree) is { } free)
            free.PlaySound(soundID, pitch, callback);
        else
            Logger.LogError("[AudioManager.GetSfxPlayer] there's no available SFX players. Implement object pool!");
    }

    public void PauseSfx() => Array.ForEach(_sfxPlayers, player => player.Pause());

    public void UnPauseSfx() => Array.ForEach(_sfxPlayers, player => player.UnPause());

    /// <summary>Makes room for a sound that must be heard.</summary>
    /// <param name="decibels">How much softer the music gets, as a negative number.</param>
    public void Duck(float decibels, float seconds) => _ducking.Press(decibels, seconds);

    /// <summary>The small sounds of buttons and pages.</summary>
    public void Play(UISound sound)
    {
        var constants = UIHost.Current.GameData.GameConstants;
        PlaySfx(
            sound switch
            {
                UISound.Back => constants.BUTTON_BACK_SOUND_ID,
                UISound.OpenMenu => constants.OPEN_MENU_SOUND_ID,
                UISound.OpenPopup => constants.OPEN_POPUP_SOUND_ID,
                UISound.ClosePopup => constants.CLOSE_POPUP_SOUND_ID,
                UISound.Reward => constants.PURCHASE_SOUND_ID,
                _ => constants.BUTTON_PRESS_SOUND_01_ID,
            }
        );
    }
}
