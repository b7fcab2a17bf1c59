using VexoGame.Base;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>Duels against other players' defenders: the board, the score, the track of steps and the leagues.</summary>
static class Duels
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "register-in-pvpevent", Register),
        Endpoint.Game("POST", "set-defender", SetDefender),
        Endpoint.Game("POST", "pvp-event-matchmaking", Board),
        Endpoint.Game("POST", "play-pvp-event-match", Play),
        Endpoint.Game("POST", "finish-pvpevent-match", Finish),
        Endpoint.Game("GET", "get-pvpevent-progress", Progress),
        Endpoint.Game("POST", "claim-step-rewards", ClaimSteps),
        Endpoint.Game("POST", "claim-pvp-event-rewards", ClaimLeague),
        Endpoint.Game("GET", "get-account-leaderboard-info", Standing),
        Endpoint.Game("GET", "get-pvp-event-leaderboard", Leaderboard),
    ];

    sealed record Choice(string Token, string OpponentId);

    /// <summary>The duels of which the player has joined the present run.</summary>
    public static IEnumerable<string> ActiveDuels(this Call call) =>
        call
            .Game.PvpEventsGameData.GetEventsData.Values.Where(data => call.PartIn(data) != null)
            .Select(data => data.Id);

    /// <summary>How many duels the player has fought in all.</summary>
    public static object DescribeDuels(this Call call) =>
        new { wins = call.Player.DuelsWon, loses = call.Player.DuelsLost };

    /// <summary>
    /// Sends on what was won and not collected in a duel that is no longer shown, whether or not it comes again. The
    /// record stays, for a clock that was only wrong.
    /// </summary>
    public static void CloseDuels(this Call call)
    {
        var duels = call.Game.PvpEventsGameData.GetEventsData;
        foreach (var (id, last) in call.Player.Duels)
        {
            // For one that the game no longer has, another pays
            if (
                (duels.GetValueOrDefault(id) ?? duels.Values.FirstOrDefault()) is not { } data
                || (call.PartIn(data) == last && !(data.PostviewTime.IsSet() && data.PostviewTime <= call.UtcNow))
            )
                continue;
            var steps = data.Unclaimed(call.Game, last).ToList();
            var prizes = steps.Select(step => step.RewardPackId).ToList();
            if (!last.HasClaimedLeague && call.League(data, last) is { } league)
                prizes.Add(league.RewardPackId);
            call.SendLetter("duel", "Inbox_DuelLeft_Title", "Inbox_DuelLeft_Message", prizes);
            last.HasClaimedLeague = true;
            last.ClaimedSteps.AddRange(steps.Select(step => step.Step));
        }
    }

    static object Register(Call call, string eventId)
    {
        var data = call.RunningDuel(eventId);
        Check.That(call.PartIn(data) == null, "AlreadyRegisteredInEvent", "You take part in this event already.");
        call.CloseDuels();
        call.Player.Duels[eventId] = new DuelRecord { Season = data.StartTime };
        return new { };
    }

    static object SetDefender(Call call, string eventId, string characterId)
    {
        var data = call.Duel(eventId);
        var state = call.Registered(data);
        var wrestler = call.Wrestler(characterId);
        call.Fighter(characterId, wrestler.Slug, data.CharacterList);
        state.DefenderId = wrestler.Id;
        return new { };
    }

    /// <summary>The opponents on offer: the same ones until the day ends, or the player pays for others.</summary>
    static object Board(Call call, string eventId, bool reroll = false)
    {
        var data = call.RunningDuel(eventId);
        var state = call.Registered(data);
        Check.Found(call.Defender(state), "NoDefender", "Choose your defender first.");
        if (reroll)
            call.Pay(data.CurrencyId, data.ChallengerRefreshCost);
        if (
            reroll
            || state.Board?.Day != call.UtcNow.Date
            || !state.Board.Opponents.TrueForAll(opponent => call.IsKnown(opponent.Wrestler))
        )
            state.Board = new DuelBoard(Ids.New(), call.UtcNow.Date, Rivals.Challengers(call, data));
        return new
        {
            token = state.Board.Token,
            results = state.Board.Opponents.Select(opponent => new
            {
                opponentId = opponent.Id,
                defeated = opponent.IsDefeated,
                account = new
                {
                    name = opponent.Name,
                    level = opponent.Wrestler.Level,
                    rank = 1,
                    leaderboardPoints = opponent.Score,
                },
                character = Describe(opponent.Wrestler, opponent.Power),
            }),
        };
    }

    static object Describe(Wrestler wrestler, int power) =>
        new
        {
            slug = wrestler.Slug,
            level = wrestler.Level,
            rank = wrestler.Rank,
            xp = wrestler.Xp,
            gearTier = wrestler.GearTier,
            moves = wrestler.Moves.ToDictionary(move => move.Key, move => new { level = move.Value }),
            gear = new { },
            opponentPowerScore = power,
        };

    static object Play(Call call, string eventId, Choice matchmaking, string characterId, string gamedataCharacterId)
    {
        var data = call.RunningDuel(eventId);
        var board = call.Registered(data).Board;
        Check.That(board?.Token == matchmaking.Token, "OldBoard", "Your opponents have changed. Choose again.");
        var opponent = Check.Found(
            board?.Opponents.Find(opponent => opponent.Id == matchmaking.OpponentId),
            "UnknownOpponent",
            "This opponent isn't on your board."
        );
        Check.That(!opponent.IsDefeated, "AlreadyDefeated", "You have beaten this opponent.");
        var wrestler = call.Fighter(characterId, gamedataCharacterId, data.CharacterList);
        call.Pay(data.CostProgressionDetails?.CurrencyId, data.CostProgressionDetails?.Amount ?? 0);
        call.Achieve(MilestoneType.PVPBattle, eventId, result: Result.EnterBattle);
        return new { id = call.OpenMatch(eventId, opponent.Id, wrestler).Id };
    }

    static object? Finish(Call call, string eventId, string matchId, bool win, BattleRating rating, string characterId)
    {
        string opponentId = call.Player.Match?.BattleId ?? "";
        return call.Report(matchId, eventId, opponentId, characterId, () =>
            Settle(call, eventId, opponentId, win, rating)
        );
    }

    static object Settle(Call call, string eventId, string opponentId, bool win, BattleRating rating)
    {
        var data = call.Duel(eventId);
        var state = call.Registered(data);
        var track = data.Track(call.Game);
        if (state.Step < track.Count && (win || track[state.Step].CountLose))
            state.Step++;
        call.Achieve(MilestoneType.PVPBattle, eventId, result: win ? Result.WinBattle : Result.LoseBattle);
        call.EarnBattlePoints(win ? call.Sheets.BattlePointsPerWin : call.Sheets.BattlePointsPerLoss);
        var points = new List<(string Id, int Points)>();
        var rewards = new Winnings();
        if (win)
        {
            call.Player.DuelsWon++;
            state.Board?.Opponents.Find(opponent => opponent.Id == opponentId)?.IsDefeated = true;
            points.AddRange(PointsOf(data, state, rating).Where(entry => entry.Points > 0));
            state.Score += points.Sum(entry => entry.Points);
            rewards = call.Grant(data.RewardPackId);
        }
        else
            call.Player.DuelsLost++;
        return new
        {
            rewards = rewards.Describe(),
            progress = new { matchStats = call.DescribeDuels() },
            points = new
            {
                diff = points.Sum(entry => entry.Points),
                total = state.Score,
                details = points.Select(entry => new { id = entry.Id, points = entry.Points }),
            },
        };
    }

    /// <summary>What a win is worth, item by item; the ids are those of the texts that name them.</summary>
    static IEnumerable<(string Id, int Points)> PointsOf(PvpEventData data, DuelRecord state, BattleRating rating)
    {
        yield return ("WinBattle", data.WinBattlePoint);
        yield return ("RatingStars", rating.Stars(win: true) * data.RatingStarPoint);
        if (rating is { Health: true, Finisher: true })
            yield return ("ComplyConditions", data.ComplyConditionsPoint);
        if (state.Board?.Opponents.TrueForAll(opponent => opponent.IsDefeated) ?? false)
            yield return ("ClearBoard", data.ClearBoardPointsReward);
    }

    static object Progress(Call call, string id)
    {
        var data = call.Duel(id);
        var state = call.PartIn(data) ?? new DuelRecord();
        return new
        {
            data = new
            {
                claimedLeagueRewards = state.HasClaimedLeague,
                stepRewards = new
                {
                    step = state.Step,
                    availableStepRewards = data.Unclaimed(call.Game, state).Select(step => new { step = step.Step }),
                },
            },
        };
    }

    static object ClaimSteps(Call call, string eventId, long stepReward = 0, bool allRewards = false)
    {
        var data = call.Duel(eventId);
        var state = call.Registered(data);
        var steps = data.Unclaimed(call.Game, state).Where(step => allRewards || step.Step == stepReward).ToList();
        Check.That(steps.Count > 0, "NothingToClaim", "There is no reward to claim here.");
        var winnings = new Winnings();
        foreach (var step in steps)
        {
            state.ClaimedSteps.Add(step.Step);
            call.Grant(call.Game.RewardPackGameData.GetRewardPackDetailsById(step.RewardPackId), winnings);
        }
        return new { rewards = winnings.Describe() };
    }

    static object ClaimLeague(Call call, string eventId)
    {
        var data = call.Duel(eventId);
        var state = call.Registered(data);
        Check.That(data.IsExpired, "EventRunning", "The leagues are still being fought out.");
        Check.That(!state.HasClaimedLeague, "AlreadyClaimed", "You have had this reward.");
        state.HasClaimedLeague = true;
        return new { rewards = call.Grant(call.League(data, state)?.RewardPackId).Describe() };
    }

    /// <summary>The league in which the player's run has ended, by the same ladder that the ranking shows.</summary>
    static PvpLeagueDetailData? League(this Call call, PvpEventData data, DuelRecord state)
    {
        string rank = Rivals.Ladder(call, data, state).Single(entry => entry.IsPlayer).League;
        return call
            .Game.PvpLeaguesGameData.GetByIdListPvpLeagueDetailData(data.PvpLeagueId)
            .FirstOrDefault(tier => tier.Rank == rank);
    }

    static object Standing(Call call, string id)
    {
        var data = call.Duel(id);
        return Rivals
            .Ladder(call, data, call.PartIn(data) ?? new DuelRecord { Season = data.StartTime })
            .Single(entry => entry.IsPlayer)
            .Describe();
    }

    static object Leaderboard(Call call, string id)
    {
        var data = call.Duel(id);
        return Rivals
            .Ladder(call, data, call.PartIn(data) ?? new DuelRecord { Season = data.StartTime })
            .Select(entry => entry.Describe());
    }

    /// <summary>The wrestler who stands for the player in other players' duels.</summary>
    public static Wrestler? Defender(this Call call, DuelRecord state) =>
        call.Wrestlers().FirstOrDefault(wrestler => wrestler.Id == state.DefenderId);

    static PvpEventData Duel(this Call call, string eventId) =>
        Check.Found(
            call.Game.PvpEventsGameData.GetByIdPvpEventData(eventId),
            "UnknownEvent",
            "There is no such event."
        );

    static PvpEventData RunningDuel(this Call call, string eventId)
    {
        var data = call.Duel(eventId);
        Check.That(data.IsActive, "EventClosed", "This event isn't running.");
        call.CheckUnlocked(data.Requirements);
        return data;
    }

    static DuelRecord? PartIn(this Call call, PvpEventData data) =>
        call.Player.Duels.GetValueOrDefault(data.Id) is { } state && state.Season.IsRun(data.StartTime, data.EndTime)
            ? state
            : null;

    static DuelRecord Registered(this Call call, PvpEventData data) =>
        Check.Found(call.PartIn(data), "NotRegistered", "Join this event first.");

    static IReadOnlyList<StepRewardDetails> Track(this PvpEventData data, GameData game) =>
        game.StepRewardGameData.TryGetStepRewardDetails(data.StepRewardId, out var steps) ? steps! : [];

    static IEnumerable<StepRewardDetails> Unclaimed(this PvpEventData data, GameData game, DuelRecord state) =>
        data.Track(game)
            .Where(step =>
                step.Node == EStepRewardNode.Reward
                && step.Step <= state.Step
                && !state.ClaimedSteps.Contains(step.Step)
            );
}
