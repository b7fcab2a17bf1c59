using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>One player of a match.</summary>
public class MatchPlayer : Model
{
    [Key("account_id")]
    public string? Id { get; set; }

    [Key("state")]
    public MatchPlayerState State { get; set; }

    [Key("identity")]
    public Identity? Identity { get; set; }

    [Key("state_data")]
    public Dictionary<string, object?>? StateData { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("reported_results")]
    public MatchReportedResult? ReportedResult { get; set; }

    /// <summary>How the player came into the match.</summary>
    public MatchPlayerSource? PlayerSource { get; private set; }

    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        if (
            HelperUtil.GetMap(map, "source") is not { } source
            || HelperUtil.GetString(source, "id") is not { } id
            || HelperUtil.GetString(source, "type") is not { } type
        )
            return;
        var extra = HelperUtil.GetMap(source, "extra") ?? new Hashtable();
        PlayerSource = type switch
        {
            "matchmaking-fluid" => new(id, MatchSourceType.MatchMakingFluid, HelperUtil.GetString(extra, "from_match")),
            "matchmaking-fixed" => new(
                id,
                MatchSourceType.MatchMakingFixed,
                HelperUtil.GetString(extra, "from_match"),
                ToType<Dictionary<string, object?>>(extra["data"])
            ),
            _ => new(id, MatchSourceType.None),
        };
    }
}

/// <summary>The ways into a match.</summary>
public enum MatchSourceType
{
    None = 0,
    MatchMakingFluid = 1,
    MatchMakingFixed = 2,
}

/// <summary>Where a player of a match came from.</summary>
public sealed record MatchPlayerSource(
    string Id,
    MatchSourceType SourceType,
    string? SourceMatchId = null,
    Dictionary<string, object?>? RequestData = null
);

/// <summary>How a match ended, as one player reports it.</summary>
public class MatchReportedResult : Model
{
    [Key("win")]
    public List<string>? WinningAccountIds { get; set; }

    [Key("loss")]
    public List<string>? LosingAccountIds { get; set; }

    [Key("report_time")]
    public DateTime? ReportTime { get; set; }

    [Key("draw")]
    public bool Draw { get; set; }
}

/// <summary>How a match ended.</summary>
public sealed class MatchResult
{
    public bool? Draw { get; init; }
    public List<MatchPlayer> WinningTeam { get; init; } = [];
    public List<MatchPlayer> LosingTeam { get; init; } = [];
}

/// <summary>The time in which contradicting reports are settled.</summary>
public class MatchArbitration : Model
{
    [Key("conflict_resolved")]
    public bool IsConflictResolved { get; set; }

    [Key("start_time")]
    public DateTime StartTime { get; set; }

    [Key("end_time")]
    public DateTime EndTime { get; set; }
}

/// <summary>The game server that a match asks for.</summary>
public class MatchGameServer : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("launch_config")]
    public Dictionary<string, object?>? LaunchConfig { get; set; }
}

/// <summary>A kind of match that can be made.</summary>
public class MatchTemplate : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("type", Converter = typeof(MatchTemplateTypeConveter))]
    public MatchTemplateType Type { get; set; }

    [Key("min_players")]
    public int MinPlayers { get; set; }

    [Key("max_players")]
    public int MaxPlayers { get; set; }
}
