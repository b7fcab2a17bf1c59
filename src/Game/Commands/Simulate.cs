using System.Diagnostics;
using System.Globalization;
using VexoGame.Base;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.Commands;

/// <summary>Fights without an arena, to see whether wrestlers are matched fairly and fights last as they should.</summary>
static class Simulate
{
    const int UsualFights = 1000;
    const int FightsOfEach = 100;

    static readonly string Use =
        $"Name two wrestlers and, if you like, how many fights (or {UsualFights}), their level and their rank;\n"
        + "'simulate all' lets everybody meet everybody of the same rarity.";

    public static Task<int> Run(string[] args)
    {
        var (game, simulation) = Load();
        string[] names = [.. args.TakeWhile(arg => !int.TryParse(arg, out _))];
        int[] numbers = [.. args.Skip(names.Length).Select(Number)];
        int level = numbers.ElementAtOrDefault(1) is > 0 and var given ? given : 10;
        int rank = numbers.ElementAtOrDefault(2) is > 0 and var reached ? reached : 1;
        int Fights(int usual) => numbers is [> 0, ..] ? numbers[0] : usual;

        switch (names)
        {
            case ["all"]:
                FightAll(game, simulation, Fights(FightsOfEach), level, rank);
                break;
            case [var player, var opponent]:
                Print(Meet(game, simulation, Find(game, player), Find(game, opponent), Fights(UsualFights), level, rank));
                break;
            default:
                throw new UsageException(Use);
        }
        return Task.FromResult(Command.Success);
    }

    /// <summary>Whole fights a second, one after the other.</summary>
    public static double MeasureSpeed()
    {
        var (game, simulation) = Load();
        var wrestlers = game.Characters.Characters.Values.ToList();
        Fight(1000);
        var watch = Stopwatch.StartNew();
        const int fights = 2000;
        Fight(fights);
        return fights / watch.Elapsed.TotalSeconds;

        void Fight(int count)
        {
            for (int seed = 0; seed < count; seed++)
                simulation.Fight(
                    new WrestlerTemplate(game, wrestlers[seed % wrestlers.Count], 10, 1),
                    new WrestlerTemplate(game, wrestlers[(seed + 1) % wrestlers.Count], 10, 1),
                    seed
                );
        }
    }

    static (GameData, Simulation) Load()
    {
        var content = ContentCompiler.Compile(ContentFolder.Path, DateTime.UtcNow);
        var game = new GameData(content.Document, new FixedClock(DateTime.UtcNow), new English());
        return (game, new Simulation(game, new ClipLibrary(content.Clips.Clips)));
    }

    static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : throw new UsageException(Use);

    static WrestlerData Find(GameData game, string id) =>
        game.Characters.Characters.GetValueOrDefault(id)
        ?? throw new UsageException(
            $"There is no wrestler '{id}'. These are: {string.Join(", ", game.Characters.Characters.Keys)}"
        );

    static FightResult[] Meet(
        GameData game,
        Simulation simulation,
        WrestlerData player,
        WrestlerData opponent,
        int fights,
        int level,
        int rank
    )
    {
        var results = new FightResult[fights];
        Parallel.For(
            0,
            fights,
            seed =>
                results[seed] = simulation.Fight(
                    new WrestlerTemplate(game, player, level, rank),
                    new WrestlerTemplate(game, opponent, level, rank),
                    seed
                )
        );
        return results;
    }

    static void Print(FightResult[] results)
    {
        float[] seconds = [.. results.Select(result => result.Seconds).Order()];
        Console.WriteLine(
            $"""
            won by the player    {Share(result => result.IsWon)}
            with three stars     {Share(result => result.Stars == 3)}
            by a finisher        {Share(result => result.WithFinisher)}
            after a break-out    {Share(result => result.Breakouts > 0)}
            moves                {results.Average(result => result.Turns):0}
            seconds              {seconds.Average():0} (nine of ten from {seconds[seconds.Length / 20]:0} to {seconds[seconds.Length * 19 / 20]:0})
            """
        );

        string Share(Func<FightResult, bool> counts) => $"{100.0 * results.Count(counts) / results.Length:0} %";
    }

    /// <summary>Everybody against everybody of the same rarity, from both corners: the last column should be near 50.</summary>
    static void FightAll(GameData game, Simulation simulation, int fights, int level, int rank)
    {
        foreach (var equals in game.Characters.Characters.Values.Where(one => one.ShowInRoster).GroupBy(one => one.Rarity))
        {
            Console.WriteLine($"\n{equals.Key, -26}{"as player", 10}{"as opponent", 12}{"seconds", 9}{"both", 7}");
            foreach (var wrestler in equals)
            {
                var others = equals.Where(other => other != wrestler).ToList();
                if (others.Count == 0)
                    continue;
                var asPlayer = others.SelectMany(other => Meet(game, simulation, wrestler, other, fights, level, rank)).ToList();
                var asOpponent = others.SelectMany(other => Meet(game, simulation, other, wrestler, fights, level, rank)).ToList();
                double left = 100 * asPlayer.Average(result => result.IsWon ? 1 : 0);
                double right = 100 * asOpponent.Average(result => result.IsWon ? 0 : 1);
                double seconds = asPlayer.Concat(asOpponent).Average(result => result.Seconds);
                Console.WriteLine($"{wrestler.ID, -26}{left, 10:0}{right, 12:0}{seconds, 9:0}{(left + right) / 2, 7:0}");
            }
        }
    }

    sealed class English : Rules.ILanguage
    {
        public string Id => "en";
    }
}
