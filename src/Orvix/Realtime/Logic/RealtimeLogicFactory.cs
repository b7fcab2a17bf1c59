namespace PellamGames.Orvix;

/// <summary>The kinds of sessions.</summary>
public enum LogicType
{
    [StrValue("chat-lobby")]
    LobbyChat = 0,

    [StrValue("advanced-chat-lobby")]
    LobbyAdvancedChat = 1,

    [StrValue("advanced-chat-clan")]
    ClanAdvancedChat = 2,

    [StrValue("match")]
    Match = 3,

    [StrValue("chat-match")]
    MatchChat = 4,

    [StrValue("party")]
    Party = 5,
}

/// <summary>What a session's payloads mean to the client.</summary>
public interface IRealtimeLogic
{
    RealtimeSession Session { get; }

    void OnPlayerAdded(RealtimePlayer player);

    void OnPlayerRemoved(RealtimePlayer player);

    void OnMessageReceived(byte[] message);

    void OnMessageStringReceived(string? message);

    void OnMessageObjectReceived(object? message);
}

/// <summary>Pairs each kind of session with its logic.</summary>
public static class RealtimeLogicFactory
{
    public static string? GetLogicTypeString(LogicType type) => TypeConverter.GetString(type);

    public static IRealtimeLogic? Create(RealtimeSession session, LogicType type) =>
        type switch
        {
            LogicType.LobbyChat or LogicType.MatchChat => new ChatLogic(session),
            LogicType.LobbyAdvancedChat or LogicType.ClanAdvancedChat => new AdvanceChatLogic(session),
            LogicType.Match => new MatchLogic(session),
            LogicType.Party => new PartyLogic(session),
            _ => null,
        };
}
