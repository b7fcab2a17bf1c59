using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Notifications;

/// <summary>News of a request for a match.</summary>
public class MatchMakingNotification : ContentNotification
{
    [Key("id")]
    public string? MatchRequestId { get; set; }

    [Key("state", Converter = typeof(EnumConverter))]
    public MatchMakingState State { get; set; }
}

/// <summary>The backend is still searching.</summary>
[NotificationCmd("matchmaking-tick")]
public class MatchMakingTickNotification : MatchMakingNotification;

/// <summary>A match was found.</summary>
[NotificationCmd("matchmaking-complete")]
public class MatchMakingComplete : MatchMakingNotification
{
    [Key("match")]
    public Match? Match { get; set; }

    public string? MatchId => Match?.Id;
}

/// <summary>No match was found in time.</summary>
[NotificationCmd("matchmaking-timeout")]
public class MatchMakingTimeOut : MatchMakingNotification;

/// <summary>Nobody is searching any more.</summary>
[NotificationCmd("matchmaking-cancel")]
public class MatchMakingCancel : MatchMakingNotification;
