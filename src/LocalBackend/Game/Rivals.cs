using VexoGame.Base;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>
/// The other players of a backend that has but one: they climb the ladder of a duel while it runs, and send their
/// wrestlers into the player's. Everything about them follows from the event, so that nothing needs storing.
/// </summary>
static class Rivals
{
    const int BoardSize = 5;

    /// <summary>One line of the ladder.</summary>
    public sealed record Entry(string Name, string WrestlerId, int Score, int Power, bool IsPlayer)
    {
        public int Rank { get; init; }

        public string League { get; init; } = "";

        public object Describe() =>
            new
            {
                username = Name,
                characterId = WrestlerId,
                leagueRank = League,
                rank = Rank,
                score = Score,
                powerScore = Power,
            };
    }

    public static bool IsRival(this Call call, string name) =>
        call.Sheets.Rivals.Entries.Values.Any(rival => rival.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Everybody by score, each in the best league that the score opens and that still has room.</summary>
    public static List<Entry> Ladder(Call call, PvpEventData data, DuelRecord state)
    {
        var leagues = call.Game.PvpLeaguesGameData.GetByIdListPvpLeagueDetailData(data.PvpLeagueId);
        var defender = call.Defender(state);
        var player = new Entry(
            call.Player.ShownName,
            defender?.Slug ?? "",
            state.Score,
            defender == null ? 0 : call.Game.PowerOf(defender),
            IsPlayer: true
        );
        int highest = leagues.Select(league => league.PointsRequirement).DefaultIfEmpty().Max();
        double elapsed = Math.Clamp((call.UtcNow - state.Season) / (data.EndTime - data.StartTime), 0, 1);
        var rules = call.Game.MatchmakingGameData.GetRulesData().GetValueOrDefault(data.MatchmakingRulesId);
        int spread = Math.Min(2 * (rules?.StardardDeviation ?? 0), rules?.BaseDeviation ?? 0);
        int best = call.Wrestlers()
            .Where(wrestler => data.CharacterList.Admits(call.Definition(wrestler)))
            .Select(call.Game.PowerOf)
            .DefaultIfEmpty()
            .Max();
        var places = new Dictionary<PvpLeagueDetailData, int>();
        return call
            .Sheets.Rivals.Entries.Values.Select(rival =>
                Climb(call.Game, $"{data.Id} {state.Season.Ticks} {rival.Id}", rival, highest, elapsed, best, spread)
            )
            .Select(AsMet)
            .Append(player)
            .OrderByDescending(entry => entry.Score)
            .ThenByDescending(entry => entry.IsPlayer)
            .Select((entry, index) => entry with { Rank = index + 1, League = Place(entry.Score) })
            .ToList();

        // Whoever waits on the player's board is as strong here as there.
        Entry AsMet(Entry rival) =>
            state.Board?.Opponents.Find(opponent => opponent.Name == rival.Name) is { } met
                ? rival with
                {
                    Power = met.Power,
                }
                : rival;

        string Place(int score)
        {
            var league = leagues
                .Where(league => score >= league.PointsRequirement)
                .OrderByDescending(league => league.PointsRequirement)
                .FirstOrDefault(league =>
                    league.PlayerLimit == 0 || places.GetValueOrDefault(league) < league.PlayerLimit
                );
            if (league != null)
                places[league] = places.GetValueOrDefault(league) + 1;
            return league?.Rank ?? "";
        }
    }

    /// <summary>
    /// Opponents around the strength of the best whom the player could send, from easy to hard. A weak defender makes
    /// nothing easier.
    /// </summary>
    public static List<Opponent> Challengers(Call call, PvpEventData data)
    {
        var ladder = Ladder(call, data, new DuelRecord { Season = data.StartTime })
            .Where(entry => !entry.IsPlayer)
            .OrderBy(entry => entry.Power)
            .ToList();
        int size = Math.Min(BoardSize, ladder.Count);
        var opponents = new List<Opponent>();
        for (int place = 0; place < size; place++)
        {
            var equals = ladder[(place * ladder.Count / size)..((place + 1) * ladder.Count / size)];
            // Five different faces, as long as there are enough
            if (equals.Exists(IsNew))
                equals.RemoveAll(rival => !IsNew(rival));
            var rival = equals[call.Random.Next(0, equals.Count)];
            opponents.Add(
                new Opponent
                {
                    Id = Ids.New(),
                    Name = rival.Name,
                    Score = rival.Score,
                    Wrestler = Train(call.Game, rival.WrestlerId, rival.Power),
                    Power = rival.Power,
                }
            );
        }
        return opponents;

        bool IsNew(Entry rival) => opponents.TrueForAll(opponent => opponent.Wrestler.Slug != rival.WrestlerId);
    }

    /// <summary>
    /// Where a rival stands after a part of the event: some are quick, some come late. Whoever will get far is stronger,
    /// but never far from the player's best.
    /// </summary>
    static Entry Climb(GameData game, string fateId, RivalRow rival, int highest, double elapsed, int best, int spread)
    {
        var fate = new SeededRandom(StableHash.Of(fateId));
        var wrestlers = game
            .Characters.Characters.Values.Where(wrestler => wrestler.ShowInRoster && !wrestler.IsNFT)
            .ToList();
        string wrestler = wrestlers[fate.Next(0, wrestlers.Count)].ID;
        double ambition = fate.Next01();
        int score = (int)(1.2 * ambition * highest * Math.Pow(elapsed, 0.5 + fate.Next01()) / 5) * 5;
        int power = best + (int)((2 * ambition - 1) * spread);
        return new Entry(rival.Name, wrestler, score, game.PowerOf(Train(game, wrestler, power)), false);
    }

    /// <summary>The wrestler at the level where its power comes closest to the wanted one.</summary>
    static Wrestler Train(GameData game, string wrestlerId, int power)
    {
        int low = 1;
        int high = game.Characters.MaxLevel;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (game.PowerOf(AtLevel(game, wrestlerId, middle)) > power)
                high = middle;
            else
                low = middle;
        }
        return new[] { low, high }
            .Select(level => AtLevel(game, wrestlerId, level))
            .MinBy(wrestler => Math.Abs(game.PowerOf(wrestler) - power))!;
    }

    /// <summary>A wrestler as players usually have it at a level: rank and moves have grown along.</summary>
    static Wrestler AtLevel(GameData game, string wrestlerId, int level)
    {
        int ranks = game.Characters.CommonMaxRank?.Id ?? 1;
        int rank = 1 + (level - 1) * (ranks - 1) / Math.Max(1, game.Characters.MaxLevel - 1);
        return new Wrestler
        {
            Id = "",
            Slug = wrestlerId,
            Level = level,
            Rank = rank,
            Xp = game.Characters.GetCharacterLevelData(level)?.Experience ?? 0,
            Moves = game.LearnableMoves(game.Characters.GetWrestler(wrestlerId)!)
                .ToDictionary(move => move.Id, _ => rank),
        };
    }
}
