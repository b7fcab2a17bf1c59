using Raylib_cs;
using SkiaSharp;
using VexoGame.Base;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.Commands;

/// <summary>Lets two wrestlers fight in the arena, and keeps pictures of it: as a sheet, or live in a window.</summary>
static class Film
{
    const int Columns = 6;
    const int Rows = 7;
    const int Width = 320;
    const int Height = 180;
    const float Frame = 1 / 60f;

    public static Task<int> Run(string[] args)
    {
        if (args is not [var player, var opponent, .. var rest] || rest.Length > 4)
            throw new UsageException("Use 'film A B', or 'film A B FILE.png [SEED [EVERY [FROM]]]' with times in seconds.");
        float Number(int index, float otherwise) =>
            rest.Length <= index ? otherwise
            : float.TryParse(rest[index], System.Globalization.CultureInfo.InvariantCulture, out float number) ? number
            : throw new UsageException($"'{rest[index]}' is no number.");
        using var stage = new Stage();
        using var window = new Window(stage, "Ruckus");
        var fight = new FilmedFight(player, opponent, (int)Number(1, 1));
        stage.Root.Add(fight);
        if (rest is [var file, ..])
            Save(file, window, fight, Number(2, 0.4f), Number(3, 0));
        else
            window.Run();
        return Task.FromResult(Command.Success);
    }

    static void Save(string file, Window window, FilmedFight fight, float every, float from)
    {
        using var sheet = SKSurface.Create(new SKImageInfo(Columns * Width, Rows * Height));
        using var font = new SKFont(SKTypeface.Default, 13);
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.Gold };
        float time = 0;
        for (int shown = 0; shown < Columns * Rows; shown++)
        {
            for (; time < from + shown * every; time += Frame)
                fight.Play(Frame);
            using var picture = SKImage.FromEncodedData(window.Shot());
            var place = SKRect.Create(shown % Columns * Width, shown / Columns * Height, Width, Height);
            sheet.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKCubicResampler.Mitchell));
            sheet.Canvas.DrawText($"{time:0.0} {fight.Clips}", place.Left + 4, place.Top + 14, font, brush);
        }
        using var whole = sheet.Snapshot();
        Figures.Save(whole, file);
    }
}

/// <summary>A fight in the arena that plays by itself.</summary>
sealed class FilmedFight : SceneView
{
    readonly Battle _battle;
    readonly BattleRing _ring;
    readonly SimulatedPlayer _bot;

    public FilmedFight(string player, string opponent, int seed)
        : this(Arrange(player, opponent, seed)) { }

    FilmedFight(Battle battle)
        : this(battle, Film(battle)) { }

    FilmedFight(Battle battle, BattleRing ring)
        : base(ring)
    {
        (_battle, _ring, _bot) = (battle, ring, new SimulatedPlayer(battle));
        int moves = 0;
        battle.Data.OnMoveUpdated += () => ring.Place = CameraPlace.Pool[moves++ % CameraPlace.Pool.Length];
    }

    public string Clips => $"{_battle.Animation.Player.Animator.Clip.Id} / {_battle.Animation.AI.Animator.Clip.Id}";

    public void Play(float seconds)
    {
        _bot.Step(seconds);
        _battle.Step(seconds);
        _ring.Step(seconds);
    }

    protected override void OnFrame(float seconds) => Play(seconds);

    protected override void OnEnd() => _ring.Dispose();

    static BattleRing Film(Battle battle)
    {
        var cast = new Cast(ContentFolder.Path);
        var repertoire = Repertoire.Load(Figures.Clips);
        var crowd = cast.Ids.Take(6).Select(id => cast[id]);
        return new(battle, repertoire, cast, Figures.Cache, () => Spectators.Draw([.. crowd], repertoire.Poses, Figures.Cache));
    }

    static Battle Arrange(string player, string opponent, int seed)
    {
        var content = ContentCompiler.Compile(ContentFolder.Path, DateTime.UtcNow);
        var game = new GameData(content.Document, new FixedClock(DateTime.UtcNow), new English());
        game.BuildExtraGameData();
        var random = new SeededRandom(seed);
        WrestlerTemplate Template(string id) =>
            new(game, game.Characters.Characters.GetValueOrDefault(id) ?? throw new UsageException($"Nobody is called '{id}'."), 10, 1);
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

    sealed class English : ILanguage
    {
        public string Id => "en";
    }
}
