using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;

namespace VexoGame.Services;

/// <summary>The events against the game itself.</summary>
public sealed class EventServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    /// <summary>The refusal that means that the player takes part already.</summary>
    public const string AlreadyRegistered = "AlreadyRegisteredInEvent";

    /// <summary>The refusal that means that the event doesn't run, or no longer.</summary>
    public const string Closed = "EventClosed";

    public Task<Outcome<bool>> RegisterInEvent(string eventId) =>
        Post(
            "register-in-event",
            "RegisterInEvent",
            new { eventId },
            _ =>
            {
                User.ProfileServerData.RegisterInEvent(eventId);
                return true;
            },
            Refresh.None
        );

    public Task<Outcome<MatchStart>> PlayEventMatch(string eventId, string battleId, Contestant wrestler) =>
        Post(
            "play-event-match",
            "PlayEventMatch",
            new
            {
                eventId,
                characterId = wrestler.CharacterId,
                gamedataCharacterId = wrestler.GameDataCharacterId,
                battleId,
            },
            MatchStart.Read,
            Refresh.None
        );

    public Task<Outcome<IReadOnlyList<RewardDetails>>> FinishEventMatch(
        string eventId,
        string battleId,
        Contestant wrestler,
        MatchReport report
    ) =>
        Post(
            "finish-event-match",
            "FinishEventMatch",
            new
            {
                eventId,
                characterId = wrestler.CharacterId,
                gamedataCharacterId = wrestler.GameDataCharacterId,
                battleId,
                matchId = report.MatchId,
                win = report.Rating.Won,
                battleLog = Array.Empty<string>(),
                rating = report.Rating.GetRatingDictionary(),
                condition = "DEFEATALLENEMIES",
            },
            Rewards
        );

    public Task<Outcome<IReadOnlyList<RewardDetails>>> AutoPlayEventMatch(string eventId, string battleId) =>
        Post("autoplay-event-match", "AutoPlayEventMatch", new { eventId, battleId }, Rewards);

    public Task<Outcome<EventProgress>> GetEventProgress(string eventId) =>
        Post(
            "get-event-progress",
            "GetEventProgress",
            new { eventId, characterId = "" },
            reply =>
            {
                var definition = GameData.EventsGameData.GetEvent(eventId)
                    ?? throw new FormatException($"There is no event '{eventId}'.");
                var progress = new EventProgress(reply.Part("data"), definition);
                User.SetEventProgress(progress);
                return progress;
            },
            Refresh.None
        );
}
