using VexoGame.Base;
using VexoGame.BattleScene.Motion;
using VexoGame.Core.Audio;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.BattleScene.Sound;

/// <summary>Everything that is heard of a battle: bell and crowd follow the rules, blows and voices what one sees.</summary>
sealed class BattleSounds : Node
{
    const float BellPitch = 2;

    readonly Battle _battle;
    readonly AudioManager _audio;
    readonly IRandom _random;
    readonly CrowdSounds _crowd;

    public BattleSounds(Battle battle, AudioManager audio, IRandom random)
    {
        (_battle, _audio, _random) = (battle, audio, random);
        _crowd = new CrowdSounds(audio, random);
        var data = battle.Data;
        data.OnFightStarted += () => Bell(-3);
        data.OnBreakOutEventHappen += () => _crowd.PlayCrowdSound(ECrowdSoundType.Cheer);
        data.OnSpecialMoveActivated += index => _crowd.PlayCrowdSound(ECrowdSoundType.Oh, index % Ohs);
        data.OnFinisherMoveActivated += () => _crowd.PlayCrowdSound(ECrowdSoundType.Oh);
        data.OnPinCount += Count;
        data.OnGameOver += OnGameOver;
        data.PauseGameEvent += audio.CrowdPlayer.Pause;
        data.ResumeGameEvent += audio.CrowdPlayer.UnPause;
    }

    static GameConstants Constants => UIHost.Current.GameData.GameConstants;

    static int Ohs => Constants.CROWD_OH_SOUNDS.Count;

    protected override void OnStart()
    {
        _crowd.PlayCrowdSound(ECrowdSoundType.Cheer);
        _audio.PlayMusic(EMusicType.Gameplay);
    }

    protected override void OnEnd()
    {
        _crowd.Stop();
        _audio.StopMusic();
    }

    /// <summary>The last notes, for the result page.</summary>
    public void PlayResult(bool isVictory) => _audio.PlayMusic(isVictory ? "bgm_victory" : "bgm_defeat");

    void Bell(float decibels)
    {
        _audio.Duck(decibels, 1);
        _audio.PlaySfx(Constants.MATCH_BELL_ID, BellPitch);
    }

    void Count(string count)
    {
        _audio.Duck(-8, 0.9f);
        _crowd.PlayCrowdSound(ECrowdSoundType.Count, count[0] - '1');
    }

    void OnGameOver()
    {
        Bell(-6);
        if (_battle.Data.Winner is { IsAI: false })
            _battle.Timers.CreateTimer(
                _battle.Context.Tuning.ShowResultScreenAfterTime,
                false,
                _ => _crowd.PlayCrowdSound(ECrowdSoundType.Clap)
            );
    }

    /// <summary>A blow, a fall or a touch of the ropes, as it is seen.</summary>
    public void Hear(Happening happening, string clip)
    {
        bool isAI = happening.Who == 1;
        switch (happening.Beat.Name)
        {
            case "hit":
                _audio.Duck(-3, 0.1f);
                PlayTake(BlowOf(clip));
                Speak(!isAI, "hurt");
                break;
            case "land":
                _audio.Duck(happening.Beat.Power > 1.2f ? -7 : -4, 0.5f);
                _audio.PlaySfx(happening.Beat.Power > 1.2f ? "sfx_gameplay_slam_finisher_01" : Constants.MAT_HIT_ID);
                Speak(isAI, "slammed");
                break;
            case "lift":
                Speak(isAI, "strain");
                break;
            case "ropes":
                PlayTake("ropes");
                break;
        }
    }

    /// <summary>What the limb of a move sounds like; whatever isn't named here is a slap.</summary>
    static string BlowOf(string clip) =>
        clip switch
        {
            "chop" => "hit_chop",
            "jab" or "elbow" or "headbutt" or "uppercut" or "clothesline" => "hit_punch",
            "boot" or "dropkick" or "knee" or "stomp" or "legsweep" => "hit_kick",
            _ => "hit_slap",
        };

    /// <summary>One of several takes, a little higher or lower each time.</summary>
    void PlayTake(string group)
    {
        if (UIHost.Current.GameData.AudioGameData.GetAudioGroupByID(group) is { AudioDefinitionIDs: { Count: > 0 } takes })
            _audio.PlaySfx(takes[_random.Next(0, takes.Count)], 0.96f + 0.08f * _random.Next01());
    }

    /// <summary>Every wrestler has a voice for each thing that may happen to them.</summary>
    void Speak(bool isAI, string action)
    {
        var wrestler = _battle.Data.GetParticipant(isAI).WrestlerTemplate.Data;
        string? sound = UIHost
            .Current.GameData.AudioGameData.GetCharacterAudioByID(wrestler.CharacterAudioID)
            ?.GetSoundIDByActionID(action + "AudioDefinitionId");
        if (!string.IsNullOrEmpty(sound))
            _audio.PlaySfx(sound);
    }
}
