using VexoGame.Base;
using VexoGame.Player;
using VexoGame.Player.Pvp;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Services;

/// <summary>The contests of players against players.</summary>
public sealed class PvpEventServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<bool>> RegisterInPvpEvent(string eventId) =>
        Post(
            "register-in-pvpevent",
            "RegisterInPvpEvent",
            new { eventId },
            _ =>
            {
                User.ProfileServerData.RegisterInEvent(eventId);
                return true;
            },
            Refresh.None
        );

    /// <summary>The opponents on offer; others cost something.</summary>
    public Task<Outcome<PvpMatchMakingData>> GetPvpEventMatchmaking(string eventId, bool reroll) =>
        Post(
            "pvp-event-matchmaking",
            "GetPvpEventMatchmaking",
            new { eventId, reroll },
            reply => new PvpMatchMakingData(reply.Body)
        );

    public Task<Outcome<MatchStart>> PlayPvpEventMatch(
        string eventId,
        PvpMatchMakingData offer,
        PvpOpponentData opponent,
        Contestant wrestler
    ) =>
        Post(
            "play-pvp-event-match",
            "PlayPvpEvent",
            new
            {
                eventId,
                matchmaking = new { token = offer.Token, opponentId = opponent.UserId },
                characterId = wrestler.CharacterId,
                gamedataCharacterId = wrestler.GameDataCharacterId,
            },
            reply => new MatchStart(reply.Body.Text("id"))
        );

    /// <summary>
    /// The player's standing is read again, unless the result has to be sent once more: until then the score from before
    /// the fight tells what it has won.
    /// </summary>
    public async Task<Outcome<IReadOnlyList<RewardDetails>>> FinishPvpEvent(
        string eventId,
        Contestant wrestler,
        MatchReport report
    )
    {
        var outcome = await Post(
            "finish-pvpevent-match",
            "FinishPvpEvent",
            new
            {
                eventId,
                matchId = report.MatchId,
                win = report.Rating.Won,
                battleLog = Array.Empty<string>(),
                rating = report.Rating.GetRatingDictionary(),
                characterId = wrestler.CharacterId,
                gamedataCharacterId = wrestler.GameDataCharacterId,
            },
            reply =>
            {
                if (reply.Body.Map("progress").GetValueOrDefault("matchStats") is JsonMap stats)
                    User.PvpMatchStats = new PvpMatchStats(stats);
                if (reply.Body.GetValueOrDefault("points") is JsonMap points)
                    User.PvpPoints = new PvpPoints(points);
                return Rewards(reply);
            }
        );
        if (!outcome.Failed(out var error) || !error.MayPass)
            await GetPvpEventLeaderboardInfo(eventId);
        return outcome;
    }

    public Task<Outcome<PvpProgress>> GetPvpEventLeaderboardInfo(string eventId) =>
        Get($"get-account-leaderboard-info?id={Escape(eventId)}", "GetPvpEventLeaderboardInfo", reply =>
            User.PvpProgress = new PvpProgress(reply.Body, eventId, GameData)
        );

    public Task<Outcome<IReadOnlyList<PvpLeaderboardUser>>> GetPvpEventLeaderboard(string eventId) =>
        Get($"get-pvp-event-leaderboard?id={Escape(eventId)}", "GetPvpEventLeaderboard", reply =>
        {
            IReadOnlyList<PvpLeaderboardUser> board = [.. reply.Maps().Select(row => new PvpLeaderboardUser(row))];
            User.SetPvpLeaderboard(eventId, board);
            return board;
        });

    /// <summary>What waits to be collected in the duels that are open to the player.</summary>
    public Task UpdateDuels() =>
        Task.WhenAll(
            GameData
                .PvpEventsGameData.GetEventsData.Values.Where(duel =>
                    duel.IsUnlockPerRequirementType(User)
                    && duel.GetEventState(User) is EventState.InProgress or EventState.Postview
                )
                .Select(duel => GetPvpUserRewardsProgress(duel.Id))
        );

    public Task<Outcome<PvpRewardsProgressData>> GetPvpUserRewardsProgress(string eventId) =>
        Get($"get-pvpevent-progress?id={Escape(eventId)}", "GetPvpEventProgress", reply =>
        {
            var progress = new PvpRewardsProgressData(reply.Body.Map("data"));
            User.SetPvpRewardsProgress(eventId, progress);
            return progress;
        });

    /// <summary>Takes the inventory id of the wrestler that others shall fight.</summary>
    public Task<Outcome<bool>> SetDefender(string eventId, string characterId) =>
        Post("set-defender", "SetDefender", new { eventId, characterId }, Refresh.None);

    public Task<Outcome<IReadOnlyList<RewardDetails>>> ClaimPvpEventReward(string eventId) =>
        Post("claim-pvp-event-rewards", "ClaimPvpEventRewards", new { eventId }, Rewards);

    public Task<Outcome<IReadOnlyList<RewardDetails>>> ClaimStepRewards(string eventId, long stepReward) =>
        Post(
            "claim-step-rewards",
            "ClaimStepRewards",
            new
            {
                eventId,
                stepReward,
                allRewards = false,
            },
            Rewards
        );

    public Task<Outcome<IReadOnlyList<RewardDetails>>> ClaimAllStepRewards(string eventId) =>
        Post("claim-step-rewards", "ClaimStepRewards", new { eventId, allRewards = true }, Rewards);
}
