namespace PellamGames.Orvix.Models;

/// <summary>News of a match, with the text that came along.</summary>
public class MatchEventArg(string? notification, Match? match) : EventArgs
{
    public string? Notification { get; } = notification;
    public Match? Match { get; } = match;
    public string? MatchId => Match?.Id;
}

/// <summary>News of a player of a match.</summary>
public class MatchPlayerEventArg(string? notification, Match? match, MatchPlayer? player)
    : MatchEventArg(notification, match)
{
    public MatchPlayer? Player { get; } = player;
}

/// <summary>New data of a match.</summary>
public class MatchUpdateArgs(string? notification, Match? match, MatchPlayer? player, object? data)
    : MatchPlayerEventArg(notification, match, player)
{
    public object? Data { get; } = data;
}
