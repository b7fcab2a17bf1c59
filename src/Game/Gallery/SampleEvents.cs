using VexoGame.Base;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Player.Pvp;
using VexoGame.Rules.Sheets;

namespace VexoGame.Gallery;

/// <summary>A player in the middle of a week of events and duels.</summary>
static class SampleEvents
{
    const int Own = 4;

    static readonly string[] _managers = ["Dora_Dock", "Count_Countout", "Sir_Slam", "Mat_Attack", "Hype_Hannah"];

    public static void Add(User user, GameData game)
    {
        foreach (var data in game.EventsGameData.Entries.Values)
            user.SetEventProgress(new EventProgress(Progress(data), data));
        foreach (var duel in game.PvpEventsGameData.GetEventsData.Values)
        {
            user.SetPvpLeaderboard(duel.Id, [.. Ranking(game, duel, user).Select(row => new PvpLeaderboardUser(row))]);
            user.SetPvpRewardsProgress(duel.Id, new(Steps()));
            if (duel.IsActive)
                Stand(user, game, duel);
        }
    }

    /// <summary>The one duel of which the player's standing is known.</summary>
    public static void Stand(User user, GameData game, PvpEventData duel) =>
        user.PvpProgress = new(Ranking(game, duel, user).ElementAt(Own), duel.Id, game);

    /// <summary>The easiest opponent is beaten.</summary>
    public static PvpMatchMakingData Board(GameData game)
    {
        JsonList opponents = [.. Heroes(game).Take(_managers.Length).Select(Opponent)];
        return new(new() { ["token"] = "sample", ["results"] = opponents });
    }

    static IEnumerable<string> Heroes(GameData game) =>
        game.Characters.Characters.Values.Where(hero => hero.ShowInRoster).Select(hero => hero.ID);

    static JsonMap Opponent(string hero, int place) =>
        new()
        {
            ["opponentId"] = $"{place}",
            ["defeated"] = place == 0,
            ["account"] = new JsonMap { ["name"] = _managers[place], ["leaderboardPoints"] = 140L + place * 85 },
            ["character"] = new JsonMap { ["slug"] = hero, ["opponentPowerScore"] = 2500L + place * 240 },
        };

    /// <summary>Two battles are won, the first of them with all stars.</summary>
    static JsonMap Progress(EventData data)
    {
        var won = new JsonMap();
        foreach (var (place, battle) in data.EventBattles.Take(2).Index())
            won[battle.Id] = Won(3 - place);
        return new()
        {
            ["nextBattleId"] = data.EventBattles.ElementAtOrDefault(2)?.Id,
            ["winCountToday"] = 2L,
            ["battles"] = won,
        };
    }

    static JsonMap Won(long stars) =>
        new()
        {
            ["status"] = "WIN",
            ["winCount"] = 4L,
            ["rating"] = new JsonMap { ["value"] = stars },
        };

    static IEnumerable<JsonMap> Ranking(GameData game, PvpEventData duel, User user)
    {
        var leagues = game.PvpLeaguesGameData.GetByIdListPvpLeagueDetailData(duel.PvpLeagueId);
        return Heroes(game)
            .Select(
                (hero, i) =>
                {
                    long score = Math.Max(0, 1360 - i * 95);
                    return new JsonMap
                    {
                        ["username"] = i == Own ? user.Username : $"{_managers[i % _managers.Length]}{i}",
                        ["characterId"] = hero,
                        ["leagueRank"] = leagues.FirstOrDefault(league => score >= league.PointsRequirement)?.Rank
                            ?? "",
                        ["rank"] = i + 1L,
                        ["score"] = score,
                        ["powerScore"] = 2400L - i * 70,
                    };
                }
            );
    }

    static JsonMap Steps() =>
        new()
        {
            ["stepRewards"] = new JsonMap
            {
                ["step"] = 6L,
                ["availableStepRewards"] = new JsonList { new JsonMap { ["step"] = 5L } },
            },
        };
}
