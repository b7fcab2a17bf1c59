using System.Diagnostics;
using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.Commands;

/// <summary>Fights without an arena: are wrestlers matched fairly, and do fights last as they should?</summary>
sealed class Simulate
{
    const string Use = """
        Name two wrestlers and, if you like, how many fights, their level and their rank.
        With a wrestler and a campaign, it shows how a newcomer fares there; with 'all', everybody meets everybody of the same rarity.
        """;

    readonly GameData _game;
    readonly Simulation _simulation;
    int _fights = 1000;
    int _level = 10;
    int _rank = 1;

    Simulate()
    {
        var content = ContentCompiler.Compile(ContentFolder.Path, DateTime.UtcNow);
        _game = GameData.Build(content.Document, new FixedClock(DateTime.UtcNow), new English());
        _simulation = new Simulation(_game, new ClipLibrary(content.Clips.Clips));
    }

    public static Task<int> Run(string[] args)
    {
        var simulate = new Simulate();
        string[] names = [.. args.TakeWhile(arg => !char.IsAsciiDigit(arg.FirstOrDefault()))];
        simulate.ReadNumbers(args[names.Length..]);
        switch (names)
        {
            case ["all"]:
                simulate.CompareAll();
                break;
            case [var player, var campaign] when simulate._game.CampaignGameData.Entries.ContainsKey(campaign):
                simulate.Climb(simulate.Find(player), campaign);
                break;
            case [var player, var opponent]:
                Print(simulate.Meet(simulate.Find(player), simulate.Find(opponent)));
                break;
            default:
                throw new UsageException(Use);
        }
        return Task.FromResult(Command.Success);
    }

    /// <summary>Whole fights a second, one after the other.</summary>
    public static double MeasureSpeed()
    {
        const int fights = 2000;
        var simulate = new Simulate();
        var wrestlers = simulate._game.Characters.Characters.Values.ToList();
        var watch = new Stopwatch();
        for (int seed = -fights; seed < fights; seed++)
        {
            if (seed == 0)
                watch.Start();
            int place = seed + fights;
            simulate.Fight(wrestlers[place % wrestlers.Count], wrestlers[(place + 1) % wrestlers.Count], seed);
        }
        return fights / watch.Elapsed.TotalSeconds;
    }

    void ReadNumbers(string[] args)
    {
        int[] numbers =
        [
            .. args.Select(arg =>
                int.TryParse(arg, out int number) && number > 0 ? number : throw new UsageException(Use)
            ),
        ];
        _fights = numbers is [var fights, ..] ? fights : _fights;
        _level = numbers is [_, var level, ..] ? level : _level;
        _rank = numbers is [_, _, var rank, ..] ? rank : _rank;
        if (!_game.Characters.Ranks.ContainsKey(_rank))
            throw new UsageException($"There is no rank {_rank}; the highest is {_game.Characters.Ranks.Keys.Max()}.");
    }

    WrestlerData Find(string id) =>
        _game.Characters.Characters.GetValueOrDefault(id)
        ?? throw new UsageException(
            $"There is no wrestler '{id}'. These are: {string.Join(", ", _game.Characters.Characters.Keys)}"
        );

    FightResult Fight(WrestlerData player, WrestlerData opponent, int seed) =>
        _simulation.Fight(
            new WrestlerTemplate(_game, player, _level, _rank),
            new WrestlerTemplate(_game, opponent, _level, _rank),
            seed
        );

    FightResult[] Meet(WrestlerData player, WrestlerData opponent) => Fight(seed => Fight(player, opponent, seed));

    FightResult[] Fight(Func<int, FightResult> fight)
    {
        var results = new FightResult[_fights];
        Parallel.For(0, _fights, seed => results[seed] = fight(seed));
        return results;
    }

    static void Print(FightResult[] results)
    {
        float[] seconds = [.. results.Select(result => result.Seconds).Order()];
        float shortest = seconds[seconds.Length / 20];
        float longest = seconds[seconds.Length * 19 / 20];
        Console.WriteLine(
            $"""
            won by the player    {Percent(results, result => result.IsWon):0} %
            with three stars     {Percent(results, result => result.Stars == 3):0} %
            by a finisher        {Percent(results, result => result.WithFinisher):0} %
            after a break-out    {Percent(results, result => result.Breakouts > 0):0} %
            moves                {results.Average(result => result.Turns):0}
            seconds              {seconds.Average():0} (nine of ten from {shortest:0} to {longest:0})
            """
        );
    }

    /// <summary>Everybody meets their equals from both corners; the last column should be near 50.</summary>
    void CompareAll()
    {
        var roster = _game.Characters.Characters.Values.Where(wrestler => wrestler.ShowInRoster);
        foreach (var equals in roster.GroupBy(wrestler => wrestler.Rarity).Where(group => group.Count() > 1))
        {
            Console.WriteLine($"\n{equals.Key, -26}{"as player", 10}{"as opponent", 12}{"seconds", 9}{"both", 7}");
            foreach (var wrestler in equals)
            {
                var others = equals.Where(other => other != wrestler).ToList();
                FightResult[] asPlayer = [.. others.SelectMany(other => Meet(wrestler, other))];
                FightResult[] asOpponent = [.. others.SelectMany(other => Meet(other, wrestler))];
                double left = Percent(asPlayer, result => result.IsWon);
                double right = Percent(asOpponent, result => !result.IsWon);
                double seconds = asPlayer.Concat(asOpponent).Average(result => result.Seconds);
                Console.WriteLine(
                    $"{wrestler.ID, -26}{left, 10:0}{right, 12:0}{seconds, 9:0}{(left + right) / 2, 7:0}"
                );
            }
        }
    }

    /// <summary>
    /// How a newcomer with this wrestler fares, having won everything up to there. Each fight takes some time around it,
    /// and each lost one is fought again.
    /// </summary>
    void Climb(WrestlerData player, string campaign)
    {
        const double secondsAround = 50;
        var career = new Career(_game, player);
        double minutes = 0;
        Console.WriteLine(
            $"{"opponent", -20}{"level", 6}{"own", 5}{"won", 7}{"health star", 13}"
                + $"{"seconds", 9}{"minute", 8}{"energy", 8}"
        );
        foreach (var (id, battle) in RoadTo(campaign))
        {
            career.Train();
            var results = Fight(seed =>
                _simulation.Fight(career.Fighter(), WrestlerTemplate.FromEnemy(_game, battle.Enemy!), seed)
            );
            double won = Percent(results, result => result.IsWon);
            double healthy = Percent(results, result => result.WithHealthStar);
            double seconds = results.Average(result => result.Seconds);
            double fights = 100 / Math.Max(won, 1);
            double spent = fights * (seconds + secondsAround) / 60;
            minutes += spent;
            career.Spend(fights * battle.Cost, spent);
            if (id == campaign)
                Console.WriteLine(
                    $"{battle.Enemy!.CharacterId, -20}{battle.Enemy.Level, 6}{career.Level, 5}{won, 5:0} %"
                        + $"{healthy, 11:0} %{seconds, 9:0}{minutes, 8:0}{career.EnergyLeft, 8:0}"
                );
            career.Earn(battle.FirstRewards);
        }
    }

    /// <summary>The battles of a campaign and of those before it.</summary>
    IEnumerable<(string Campaign, EventBattleDetailDefinition Battle)> RoadTo(string campaign) =>
        from earlier in _game.CampaignGameData.Entries.Values.OrderBy(earlier => earlier.Order)
        where earlier.Order <= _game.CampaignGameData.Entries[campaign].Order
        from chapter in earlier.Chapters
        from battle in chapter.EventBattleDetailDefinitions
        select (earlier.Id, battle);

    static double Percent(FightResult[] results, Func<FightResult, bool> counts) =>
        100.0 * results.Count(counts) / results.Length;
}
