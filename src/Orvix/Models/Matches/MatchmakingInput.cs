namespace PellamGames.Orvix.Models;

/// <summary>The ways in which matchmaking asks a client.</summary>
public enum MatchMakingRelayedRequestTypes
{
    MatchMakingInputRequest = 0,
}

/// <summary>Between which two requests a question runs.</summary>
public abstract class BaseMatchmakingInput : Model
{
    [Key("sourceAccountId")]
    public string? SourceAccountId { get; set; }

    [Key("targetAccountId")]
    public string? TargetAccountId { get; set; }

    [Key("sourceMatchmakingRequestId")]
    public string? SourceMatchmakingRequestId { get; set; }

    [Key("targetMatchmakingRequestId")]
    public string? TargetMatchmakingRequestId { get; set; }

    [Key("env")]
    public string? Environment { get; set; }

    [Key("routeKey")]
    public string? RouteKey { get; set; }
}

/// <summary>Values that the backend wants of this client before it brings two requests together.</summary>
public class MatchmakingInputRequest : BaseMatchmakingInput
{
    [Key("targetMatchMakingRequestData")]
    public Dictionary<string, object?>? TargetMatchmakingRequestData { get; set; }

    [Key("fields")]
    public List<string>? Fields { get; set; }
}

/// <summary>The client's answer; the caller fills in the values.</summary>
public class MatchmakingInputResponse : BaseMatchmakingInput
{
    public MatchmakingInputResponse() { }

    public MatchmakingInputResponse(MatchmakingInputRequest request)
    {
        SourceAccountId = request.SourceAccountId;
        TargetAccountId = request.TargetAccountId;
        SourceMatchmakingRequestId = request.SourceMatchmakingRequestId;
        TargetMatchmakingRequestId = request.TargetMatchmakingRequestId;
        Environment = request.Environment;
        RouteKey = request.RouteKey;
    }

    [Key("type", Converter = typeof(EnumConverter))]
    public MatchMakingRelayedRequestTypes RelayedRequestType { get; set; }

    [Key("fulfilled")]
    public bool Fulfilled { get; set; } = true;

    [Key("values")]
    public Dictionary<object, object?> Values { get; set; } = [];
}
