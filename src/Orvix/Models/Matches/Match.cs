/*
 * Maps the backend's record of a match onto properties and derives from it who played, who is
 * still there and who won. Plain keys are filled by the base merge; the players and the result
 * come from nested data that Merge reads itself. Each merge builds these anew, so they mirror the
 * latest map and not a sum of earlier ones.
 */
using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>One match between players, as the backend keeps it.</summary>
[SerializationOptions(SerializeNulls = false)]
public partial class Match : TrackedModel
{
    [Key("rand")]
    public double Rand { get; set; }

    [Key("cluster")]
    public string? Cluster { get; set; }

    [Key("key")]
    public string? Key { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("access_level", Converter = typeof(AccessConverter))]
    public MatchAccess AccessLevel { get; set; }

    [Key("state")]
    public MatchState State { get; set; }

    [Key("origin")]
    public MatchOrigin Origin { get; set; }

    [Key("arbitration")]
    public MatchArbitration? Arbitration { get; set; }

    [Key("criteria")]
    public MatchMakingCriteria? Criteria { get; set; }

    [Key("last_warning_time")]
    public DateTime? LastWarningTime { get; set; }

    [Key("game_server_instance")]
    public GameServerInstance? GameServer { get; set; }

    /// <summary>
    /// Has three states: null says that nothing was told about a draw, which differs from false.
    /// </summary>
    [Key("draw")]
    public bool? Draw { get; set; }

    [Key("template")]
    public MatchMakingTemplate? Template { get; set; }

    [Key("matchmaking_results")]
    public List<MatchMakingResult>? MatchMakingResults { get; set; }

    /// <summary>Everybody who has ever been in the match, by account.</summary>
    public Dictionary<string, MatchPlayer> Players { get; private set; } = [];

    /// <summary>Those who are in it now.</summary>
    public Dictionary<string, MatchPlayer> CurrentPlayers { get; private set; } = [];

    public MatchResult Result { get; private set; } = new();

    public override void Merge(IDictionary map)
    {
        // Must come first, because the result below copies Draw, which this call fills.
        base.Merge(map);
        (Players, CurrentPlayers, Result) = ([], [], new MatchResult());
        // Without a players map both dictionaries stay empty and the result stays a blank one.
        if (HelperUtil.GetMap(map, "players") is not { } players)
            return;
        // If an account is listed twice, the later entry wins.
        foreach (var player in ToType<List<MatchPlayer>>(players["all"], Context) ?? [])
            Players[player.Id!] = player;
        // With a, b and c in "all" and a, c and x in "current", only a and c get in; x has no
        // player to point to.
        foreach (string id in Ids(players, "current"))
            if (Players.TryGetValue(id, out var player))
                CurrentPlayers[id] = player;
        Result = new MatchResult
        {
            Draw = Draw,
            WinningTeam = Team("win"),
            LosingTeam = Team("loss"),
        };

        // Searches all players, so somebody who has left can still be on a team.
        List<MatchPlayer> Team(string key)
        {
            string[] ids = Ids(map, key);
            return [.. Players.Values.Where(player => ids.Contains(player.Id))];
        }
    }

    static string[] Ids(IDictionary map, string key) => ToType<string[]>(map[key]) ?? [];
}
