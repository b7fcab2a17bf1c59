using VexoGame.Base;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Match;
using VexoGame.BattleScene.Sound;
using VexoGame.Core;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.UI.Audio;
using VexoGame.Wrestling.Cameras;

namespace VexoGame.BattleScene;

/// <summary>The running battle. Once a frame it steps the rules, and then whatever shows them.</summary>
public sealed class NuvraGameManager : MonoSingleton<NuvraGameManager>
{
    readonly MatchController _match;
    bool _begun;

    internal NuvraGameManager(MatchController match, Troupe troupe, int seed)
    {
        _match = match;
        var game = UIHost.Current.GameData;
        var random = new SeededRandom(seed);
        Cameras = new CameraManager(() => Battle!, random);
        Battle = new Battle(
            new BattleContext
            {
                RulesRandom = random,
                AiRandom = random,
                ViewRandom = random,
                Constants = game.GameplayConstants,
                Clips = new ClipLibrary(troupe.Repertoire.Book.Clips, game.Moves.AnimationEventGameData),
                Tuning = match.Tuning,
                View = Cameras,
                Reporter = match,
                IsTutorialRunning = () => UIHost.Current.IsTutorialRunning,
                VictoryConditions = match.GetVictoryConditions(),
                TimeLimit = match.GetTimeLimit(),
                Log = line => Logger.Log(line),
            },
            match.GetPlayerData(false),
            match.GetPlayerData(true)
        );
        Ring = new BattleRing(Battle, troupe);
        Arena = new ArenaEffects(Battle, Ring);
        Cameras.OnCameraChanged += () => Ring.Place = Cameras.Current.Place;
        Cameras.OnSpecialTransition += Ring.Sweep;
        Battle.Animation.OnCameraShake += () => Ring.Shake(CameraShakeData.Of(Battle.Moves.GetCurrentMove()?.MoveType));
        Battle.Data.PauseGameEvent += () => Stage!.TimeScale = 0;
        Battle.Data.ResumeGameEvent += () => Stage!.TimeScale = 1;
    }

    public Battle Battle { get; }

    internal BattleRing Ring { get; }

    /// <summary>The picture: the ring with everything in it.</summary>
    internal ArenaEffects Arena { get; }

    internal BattleSounds? Sounds { get; private set; }

    internal CameraManager Cameras { get; }

    /// <summary>The bell may ring: everybody who listens to the battle is there.</summary>
    public void Begin() => _begun = true;

    /// <summary>Whether another camera may take over now: never within a counter, a combo or an evasion.</summary>
    public bool IsCameraSwitchAllowed()
    {
        if (!Battle.Context.Tuning.AllowCameraChange)
            return false;
        var (player, ai) = (Battle.Animation.Player.CurrentAnimationType, Battle.Animation.AI.CurrentAnimationType);
        if (!KeepsCamera(player) && !KeepsCamera(ai))
            return true;
        Logger.LogWarning($"Camera switch isn't allowed because player AnimType is {player} or ai AnimType is {ai}");
        return false;

        static bool KeepsCamera(AnimationType part) =>
            part is AnimationType.Counter or AnimationType.Combo or AnimationType.Evasion;
    }

    protected override void OnSingletonAwake()
    {
        Add(
            Sounds = new BattleSounds(
                Battle,
                AudioManager.Instance,
                new SeededRandom(Environment.TickCount),
                Ring.Venue.Noise
            )
        );
        _match.ArenaLeft += Leave;
    }

    /// <summary>Nobody watches any more: the wrestlers stand still, and the crowd falls silent.</summary>
    void Leave()
    {
        _begun = false;
        Sounds?.SendCrowdHome();
    }

    protected override void OnFrame(float seconds)
    {
        // Whoever has turned to another window may not see it at all: minimised isn't the only way to be hidden
        bool runs = _begun && seconds > 0 && Stage!.HasFocus;
        Stage!.Desktop.KeepsAwake = runs && !Battle.IsOver; // one can watch a fight without touching anything
        if (!runs)
            return;
        seconds *= Ring.Pace;
        Battle.Step(seconds);
        seconds *= Battle.TimeScale;
        Ring.Step(seconds);
        Arena.Step(seconds);
        foreach (var happening in Ring.Happened)
        {
            Sounds?.Hear(happening, Ring.Performance.Duel);
            if (happening.Beat.Name == "land")
                Battle.Data.OnCharacterLand?.Invoke();
        }
    }

    protected override void OnDisable() => Stage!.Desktop.KeepsAwake = false;

    protected override void OnSingletonDestroy()
    {
        _match.ArenaLeft -= Leave;
        Ring.Dispose();
    }
}
