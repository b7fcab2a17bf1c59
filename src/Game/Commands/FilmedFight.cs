using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Commands;

/// <summary>A fight in the arena that plays by itself.</summary>
sealed class FilmedFight : SceneView
{
    readonly BattleRing _ring;
    readonly SimulatedPlayer _bot;

    public FilmedFight(string player, string opponent, int seed)
        : this(Arrange(player, opponent, seed)) { }

    FilmedFight(Battle battle)
        : this(battle, new BattleRing(battle, Troupe.Instance)) { }

    FilmedFight(Battle battle, BattleRing ring)
        : base(ring)
    {
        (Battle, _ring, _bot) = (battle, ring, new SimulatedPlayer(battle));
        int moves = 0;
        battle.Data.OnMoveUpdated += () => ring.Place = CameraPlace.Pool[moves++ % CameraPlace.Pool.Length];
    }

    public Battle Battle { get; }

    public string Clips => $"{Battle.Animation.Player.Animator.Clip.Id} / {Battle.Animation.AI.Animator.Clip.Id}";

    public MatchStage Performance => _ring.Performance;

    public Venue Venue
    {
        set => _ring.Venue = value;
    }

    public bool IsOver => Battle.IsOver;

    public void Play(float seconds)
    {
        seconds *= _ring.Pace;
        _bot.Step(seconds);
        Battle.Step(seconds);
        _ring.Step(seconds * Battle.TimeScale);
    }

    protected override void OnFrame(float seconds) => Play(seconds);

    protected override void OnEnd() => _ring.Dispose();

    static Battle Arrange(string player, string opponent, int seed)
    {
        var content = ContentCompiler.Compile(ContentFolder.Path, DateTime.UtcNow);
        var game = GameData.Build(content.Document, new FixedClock(DateTime.UtcNow), new English());
        var random = new SeededRandom(seed);
        WrestlerTemplate Template(string id) =>
            new(
                game,
                game.Characters.Characters.GetValueOrDefault(id)
                    ?? throw new UsageException($"Nobody is called '{id}'."),
                10,
                1
            );
        var context = new BattleContext
        {
            RulesRandom = random,
            AiRandom = random,
            ViewRandom = random,
            Constants = game.GameplayConstants,
            Clips = new ClipLibrary(content.Clips.Clips),
        };
        return new Battle(context, Template(player), Template(opponent));
    }
}
