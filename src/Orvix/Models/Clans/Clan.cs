/*
 * Models a clan together with the session of its chat. JoinSession describes the wanted session
 * and hands it to a slot, which is told to keep it only when the logic type is the clan's advanced
 * chat. ChatSession and ChatLogic read from that slot, LeaveChatSession releases it, and disposing
 * of the clan disposes of it too.
 */
using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>How a clan takes new members.</summary>
public enum ClanRecruitmentState
{
    [StrValue("")]
    Unknown = 0,

    [StrValue("free")]
    Free = 1,

    [StrValue("open")]
    Open = 2,

    [StrValue("closed")]
    Closed = 3,
}

/// <summary>A group of players with a name, and a chat of its own.</summary>
public class Clan : TrackedModel
{
    /// <summary>
    /// Belongs to this object alone. JoinSession names the session by id and type, so clan "42" of
    /// type "guild" asks for "42.guild"; both must be filled in before joining.
    /// </summary>
    readonly SessionSlot _chat = new();

    [Key("clan_type_slug")]
    public string? ClanTypeSlug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("tag")]
    public string? Tag { get; set; }

    [Key("avatar")]
    public string? Avatar { get; set; }

    [Key("recruitment_state")]
    public ClanRecruitmentState RecruitmentState { get; set; }

    [Key("member_count")]
    public uint MemberCount { get; set; }

    [Key("calculations")]
    public Dictionary<string, double?>? Calculations { get; set; }

    [Key("aggregates", Converter = typeof(Aggregate.Converter))]
    public Dictionary<string, Aggregate?> Aggregates { get; set; } = [];

    [Key("rollups", IsSerializable = false)]
    public Dictionary<object, object?> Rollups { get; set; } = [];

    /// <summary>
    /// Null while no chat is kept, and ChatLogic is then null as well. A session of another logic
    /// type is only returned to the caller of JoinSession and doesn't show up here.
    /// </summary>
    public RealtimeSession? ChatSession => _chat.Session;
    public IRealtimeLogic? ChatLogic => ChatSession?.Logic;

    /// <summary>Enters the chat of the clan.</summary>
    public Task<RealtimeSession> JoinAdvanceChatSession(AdvanceChatJoinPayload? joinPayload = null) =>
        JoinSession(LogicType.ClanAdvancedChat, joinPayload?.GetRequestMessage());

    /// <summary>Joins a session of the clan; only its chat is kept here.</summary>
    public Task<RealtimeSession> JoinSession(LogicType logicType, object? payload = null) =>
        _chat.Join(
            Context,
            new SessionWish($"{Id}.{ClanTypeSlug}", logicType, payload)
            {
                NoContext = "No Client Context was found. You must load this object using the SDK's ClansService",
                PlayersOnly = $"{typeof(Clan).FullName}.{nameof(JoinSession)}",
                NotConnected = "Could not join clan session, not connected to realtime",
                Refused = $"Session for clan {ClanTypeSlug}:{Id} could not join",
                TimedOut = "JoinChatSession timeout",
                IsKept = logicType == LogicType.ClanAdvancedChat,
            }
        );

    public Task LeaveChatSession() => _chat.Release();

    public override void Merge(IDictionary map)
    {
        // The base goes first because it fills the keyed properties; the check after it then has
        // the last word. A missing key and a null value look the same here, and both replace
        // earlier rollups with an empty map.
        base.Merge(map);
        if (map["rollups"] == null)
            Rollups = [];
    }

    protected override void OnDispose()
    {
        // The chat goes first, while what the base class disposes of is still in place.
        _chat.Dispose();
        base.OnDispose();
    }
}
