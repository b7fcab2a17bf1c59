using VexoGame.Base;
using VexoGame.BattleScene.Sound;
using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.UI.Audio;

namespace VexoGame.Tests.Play.Core;

public sealed class AudioTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("ruckus-");
    readonly Stage _stage = new();
    readonly SampleHost _host = new();
    readonly AudioManager _audio;

    public AudioTests()
    {
        Preferences.Current = new(_folder.FullName);
        UIHost.Current = _host;
        _stage.Root.Add(_audio = new AudioManager());
    }

    public void Dispose()
    {
        _stage.Dispose();
        SingletonObjects.Clear();
        _folder.Delete(recursive: true);
    }

    GameConstants Constants => _host.GameData.GameConstants;

    /// <summary>What can be heard now.</summary>
    IEnumerable<string> Heard() =>
        _host
            .GameData.AudioGameData.AudioDefinitions.Values.Where(sound =>
                _stage
                    .Root.All()
                    .OfType<AudioSource>()
                    .Any(source => source.IsPlaying && source.Sound?.Name == sound.AudioAssetId)
            )
            .Select(sound => sound.ID);

    [Fact]
    public void Every_sound_that_the_game_names_can_be_heard()
    {
        var named = typeof(GameConstants)
            .GetProperties()
            .Select(constant => constant.GetValue(Constants))
            .SelectMany(value => value as IEnumerable<string> ?? (value is string text ? [text] : []))
            .Where(id => id.StartsWith("sfx_") || id.StartsWith("bgm_"))
            .Concat(Enum.GetValues<UISound>().Select(sound => InterfaceSounds.IdOf(sound, Constants)));
        var sounds = _host.GameData.AudioGameData.AudioDefinitions;
        Assert.All(named, id => Assert.Contains(id, sounds));
        Assert.All(sounds.Values, sound =>
            Assert.True(
                new AudioClip(Path.Combine(ContentFolder.Path, "sounds", sound.AudioAssetId + ".ogg")).Length > 0
            )
        );
    }

    [Fact]
    public void Music_begins_with_its_intro_and_goes_on_until_other_music_is_wanted()
    {
        _audio.PlayMusic(EMusicType.MainMenu);
        _stage.Run(5);
        Assert.Equal([Constants.BGM_MAINMENU_INTRO_TRACK_01_ID], Heard());
        _stage.TimeScale = 0; // music doesn't mind a paused game
        _stage.Run(200);
        Assert.Contains(Assert.Single(Heard()), Constants.BGM_MAINMENU_MIDDLE_TRACK_IDS);
        _audio.PlayMusic("bgm_victory");
        _stage.Run(1);
        Assert.Equal(["bgm_victory"], Heard());
        _stage.Run(20);
        Assert.Empty(Heard());
    }

    [Fact]
    public void Volumes_count_at_once_and_outlive_the_game()
    {
        _audio.PlayMusic(EMusicType.Gameplay);
        _audio.Play(UISound.LevelUp);
        _audio.SetSfxVolume(0);
        _audio.SetMusicVolume(0);
        _stage.Run(0.5);
        Assert.Equal([Constants.BGM_BATTLE_INTRO_TRACK_01_ID], Heard()); // music goes on in silence
        _audio.Play(UISound.Tap);
        _audio.SetSfxMute(true);
        Assert.Single(Heard());

        _audio.Destroy();
        _stage.Run(0.1);
        Preferences.Current = new(_folder.FullName);
        _stage.Root.Add(new AudioManager());
        Assert.Equal((0, 0), (AudioManager.Instance.GetSfxVolume(), AudioManager.Instance.GetMusicVolume()));
        Assert.True(AudioManager.Instance.IsSfxMuted());
        Assert.False(AudioManager.Instance.IsMusicMuted());
    }

    [Fact]
    public void A_shout_of_the_crowd_cuts_no_button_off()
    {
        var crowd = new CrowdSounds(_audio, new SeededRandom(1));
        _audio.Play(UISound.Reward);
        crowd.PlayCrowdSound(ECrowdSoundType.Cheer);
        Assert.Equal(2, Heard().Count());
        crowd.Stop();
        Assert.Equal([InterfaceSounds.IdOf(UISound.Reward, Constants)], Heard());
    }

    [Fact]
    public void A_clip_can_let_a_wrestler_cry_out()
    {
        var battle = RingSamples.Standing("!PlayVoice=strain", "").Battle;
        _stage.Root.Add(new BattleSounds(battle, _audio, new SeededRandom(1), noise: 0));
        _stage.Run(0.1);
        Assert.DoesNotContain("sfx_gameplay_vo_man_strain", Heard());
        battle.Animation.Player.Animator.Advance(1); // it begins anew
        battle.Animation.Player.Animator.Advance(0);
        Assert.Contains("sfx_gameplay_vo_man_strain", Heard());
    }

    [Fact]
    public void The_crowd_has_one_voice_and_cheers_after_holding_its_breath()
    {
        var crowd = new CrowdSounds(_audio, new SeededRandom(1));
        crowd.PlayCrowdSound(ECrowdSoundType.Clap);
        crowd.PlayCrowdSound(ECrowdSoundType.Oh, 3); // there are only three
        _stage.Run(0.1);
        Assert.Contains(Assert.Single(Heard()), Constants.CROWD_CLAP_SOUNDS);
        crowd.PlayCrowdSound(ECrowdSoundType.Oh, 2);
        _stage.Run(1);
        Assert.Equal([Constants.CROWD_OH_SOUNDS[2]], Heard());
        _stage.Run(2);
        string cheer = Assert.Single(Heard());
        Assert.Contains(cheer, Constants.CROWD_CHEER_SOUNDS);
        crowd.PlayCrowdSound(ECrowdSoundType.Count, 0);
        _stage.Run(3);
        Assert.Empty(Heard());
    }
}
