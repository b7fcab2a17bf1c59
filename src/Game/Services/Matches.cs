using VexoGame.Base;
using VexoGame.Rules.Battle;

namespace VexoGame.Services;

/// <summary>A battle that the backend has opened; its result is reported under the id.</summary>
public sealed record MatchStart(string Id)
{
    internal static MatchStart Read(Reply reply) => new(reply.Part("match").Text("id"));
}

/// <summary>How a fight went.</summary>
public sealed record MatchReport(string MatchId, BattleRating Rating);

/// <summary>The wrestler in a fight: the player's own copy, and who it is.</summary>
public sealed record Contestant(string CharacterId, string GameDataCharacterId);
