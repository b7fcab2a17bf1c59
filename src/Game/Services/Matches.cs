using VexoGame.Base;

namespace VexoGame.Services;

/// <summary>A battle that the backend has opened; its result is reported under the id.</summary>
public sealed record MatchStart(string Id)
{
    internal static MatchStart Read(Reply reply) => new(reply.Part("match").Text("id"));
}

/// <summary>How a fight went: its stars and what they were given for.</summary>
public sealed record MatchReport(string MatchId, bool Win, int Stars, bool Health, bool Finisher)
{
    internal object Rating =>
        new
        {
            value = Stars,
            won = Win,
            health = Health,
            finisher = Finisher,
        };
}

/// <summary>The wrestler in a fight: the player's own copy, and who it is.</summary>
public sealed record Contestant(string CharacterId, string GameDataCharacterId);
