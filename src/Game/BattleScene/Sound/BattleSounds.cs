using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.UI.Audio;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Sound;

/// <summary>What is heard of a battle: bell and crowd follow the rules, blows and voices what one sees.</summary>
sealed class BattleSounds : Node
{
    const float BellPitch = 2;
    const float HeavyFall = 1.7f; // only finishers fall harder
    const float GreatFall = 1.3f; // the hall answers from here on
    const float WeakFall = 0.7f;

    /// <summary>Most blows are struck in silence, or wrestlers would sound like machines.</summary>
    const float ShoutChance = 0.35f;

    readonly Battle _battle;
    readonly AudioManager _audio;
    readonly IRandom _random;
    readonly CrowdSounds _crowd;
    readonly CrowdBed _hall;
    readonly Takes _takes;
    readonly WrestlerAudioPlayer[] _voices;
    bool _isSignature;
    double _lastFall = double.NegativeInfinity;

    /// <param name="noise">How loud the crowd is; 1 is a full stadium.</param>
    public BattleSounds(Battle battle, AudioManager audio, IRandom random, float noise)
    {
        (_battle, _audio, _random) = (battle, audio, random);
        _crowd = new CrowdSounds(audio, random, noise);
        _hall = new CrowdBed(audio, noise);
        _takes = new Takes(audio, random);
        _voices = [VoiceOf(isAI: false), VoiceOf(isAI: true)];
        Add([_hall, .. _voices]);
        var data = battle.Data;
        data.OnFightStarted += () => Bell(-3);
        data.OnBreakOutEventHappen += OnBreakOut;
        data.OnSpecialMoveActivated += index => Gasp(() => _crowd.PlayCrowdSound(ECrowdSoundType.Oh, index));
        data.OnFinisherMoveActivated += () => Gasp(() => _crowd.PlayCrowdSound(ECrowdSoundType.Oh));
        data.OnMoveStateChange += OnMoveStateChange;
        data.OnPinCount += Count;
        battle.Animation.OnActionStarted += OnActionStarted;
        battle.Animation.OnSpecialStarted += () => _isSignature = false;
        data.OnGameOver += OnGameOver;
        data.PauseGameEvent += audio.CrowdPlayer.Pause;
        data.ResumeGameEvent += audio.CrowdPlayer.UnPause;
    }

    static GameConstants Constants => UIHost.Current.GameData.GameConstants;

    WrestlerAudioPlayer VoiceOf(bool isAI)
    {
        var participant = _battle.Data.GetParticipant(isAI);
        string id = participant.WrestlerTemplate.Data.CharacterAudioID;
        var voice = new WrestlerAudioPlayer(_audio, UIHost.Current.GameData.AudioGameData.GetCharacterAudioByID(id));
        _battle.Animation.GetDriver(participant.Side).Animator.EventReached += voice.Play;
        return voice;
    }

    protected override void OnStart()
    {
        _crowd.PlayCrowdSound(ECrowdSoundType.Cheer);
        _audio.PlayMusic(EMusicType.Gameplay);
    }

    protected override void OnDisable()
    {
        _crowd.Stop();
        _audio.StopMusic();
    }

    /// <summary>The music may play on until the next scene brings its own.</summary>
    public void SendCrowdHome()
    {
        _crowd.Stop();
        _hall.Shown = false;
    }

    /// <summary>The last notes, for the result page.</summary>
    public void PlayResult(bool isVictory) => _audio.PlayMusic(isVictory ? "bgm_victory" : "bgm_defeat");

    void Bell(float decibels)
    {
        _audio.Duck(decibels, 1);
        _audio.PlaySfx(Constants.MATCH_BELL_ID, BellPitch);
    }

    void Gasp(Action oh)
    {
        _audio.Duck(-4, 1);
        oh();
    }

    /// <summary>A blow that misses is heard as well.</summary>
    void OnMoveStateChange(string state)
    {
        if (state == "Evade")
            _takes.Play("whoosh");
    }

    void OnBreakOut()
    {
        _audio.Duck(-2, 2);
        _crowd.PlayCrowdSound(ECrowdSoundType.Cheer);
        _hall.Change(CrowdMood.Clap, 8);
    }

    void Count(string count)
    {
        _audio.Duck(-8, 0.9f);
        _crowd.PlayCrowdSound(ECrowdSoundType.Count, count[0] - '1');
    }

    void OnGameOver()
    {
        bool isVictory = _battle.Data.Winner is { IsAI: false };
        Bell(-6);
        _hall.Change(isVictory ? CrowdMood.Cheer : CrowdMood.Boo, 12);
        if (isVictory)
            _battle.Timers.CreateTimer(_battle.Context.Tuning.ShowResultScreenAfterTime, false, _ =>
                _crowd.PlayCrowdSound(ECrowdSoundType.Clap)
            );
    }

    /// <summary>The last of the five is what people have come for.</summary>
    void OnActionStarted()
    {
        if (_battle.Data.CurrentAttacker is not { } attacker)
            return;
        _isSignature = attacker.CurrentMove == attacker.WrestlerTemplate.MovesController.BasicMoves[^1];
        if (_isSignature)
            _crowd.PlayCrowdSound(ECrowdSoundType.Oh);
    }

    /// <summary>A blow, a fall or a touch of the ropes, as it is seen.</summary>
    public void Hear(Happening happening, Duel duel)
    {
        string clip = duel.Clip?.Text.Id ?? "";
        float thud = duel.Performers[happening.Who].Figure.Body.Thud;
        var (own, foe) = (_voices[happening.Who], _voices[1 - happening.Who]);
        switch (happening.Beat.Name)
        {
            case "hit":
                _audio.Duck(-3, 0.1f);
                _takes.Play(BlowOf(clip), pitch: thud);
                foe.Cry("hurt", _takes);
                if (_isSignature || _random.Next01() < ShoutChance)
                    own.PlayVoice("strike");
                break;
            case "land":
                Fall(happening.Beat.Power, thud, !duel.Stand.IsOutside || duel.Performers[happening.Who].Floor > 0);
                own.Cry("slammed", _takes);
                break;
            case "lift":
                own.PlayVoice("strain");
                break;
            case "slap":
                _takes.Play("hit_slap", pitch: thud);
                break;
            case "ropes":
                _audio.Duck(-3, 0.1f);
                _takes.Play("ropes");
                break;
        }
    }

    /// <summary>
    /// The canvas, a body on it, and what the hall says to that. Who falls together is heard once; the hall's floor
    /// doesn't boom.
    /// </summary>
    void Fall(float power, float thud, bool isOnCanvas)
    {
        const double together = 0.1;
        bool isHeavy = power > HeavyFall;
        _audio.Duck(isHeavy ? -7 : -3, isHeavy ? 0.7f : 0.1f);
        if (isOnCanvas && Stage!.Now - _lastFall > together)
            _audio.PlaySfx(isHeavy ? "sfx_gameplay_slam_finisher_01" : Constants.MAT_HIT_ID);
        _lastFall = Stage!.Now;
        float weight = Math.Clamp((power - WeakFall) / (GreatFall - WeakFall), 0, 1);
        _takes.Play("body_fall", 0.5f + 0.5f * weight, thud);
        if (power >= GreatFall && !_battle.IsOver)
            _hall.Change(CrowdMood.Cheer, isHeavy ? 4 : 2);
    }

    /// <summary>What the limb of a move sounds like; bodies that fly into each other sound like fists.</summary>
    static string BlowOf(string clip) =>
        clip switch
        {
            "chop" or "whip" or "doublechop" or "zap" => "hit_chop",
            "slap" or "daisy" or "ticket" or "earclap" or "kiss" or "poke" => "hit_slap",
            "boot" or "dropkick" or "knee" or "stomp" or "legsweep" or "superkick" or "legdrop" => "hit_kick",
            "sidekick" or "spinkick" or "cartwheel" or "footstomp" => "hit_kick",
            _ => "hit_punch",
        };
}
