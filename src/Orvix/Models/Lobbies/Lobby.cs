/*
 * Describes chat lobbies, their members and their templates as the backend sends them, and lets
 * the holder of a lobby join its realtime chat. Both short joins end in the overload that takes a
 * logic type, which builds a session wish and hands it to the lobby's one session slot. The chat
 * properties read whatever session that slot holds. A lobby needs its id and its context before a
 * join, and disposing it disposes the slot too.
 */
namespace PellamGames.Orvix.Models;

/// <summary>A room in which players meet and talk.</summary>
public class Lobby : TrackedModel
{
    /// <summary>
    /// Plain and advanced chat share this slot, so the session in it may be of either kind.
    /// </summary>
    readonly SessionSlot _chat = new();

    [Key("slug")]
    public string? Slug { get; set; }

    [Key("current_occupancy")]
    public int CurrentOccupancy { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("template_slug")]
    public string? TemplateSlug { get; set; }

    /// <summary>The realtime servers that the lobby's chat runs on.</summary>
    [Key("cluster")]
    public string? Cluster { get; set; }

    public RealtimeSession? ChatSession => _chat.Session;
    /// <summary>
    /// Null as long as the slot has no session, so await a join before using it.
    /// </summary>
    public IRealtimeLogic? ChatLogic => ChatSession?.Logic;

    public Task<RealtimeSession> JoinChatSession() => JoinChatSession(LogicType.LobbyChat);

    /// <summary>
    /// Without a payload the join data is null, not an empty message.
    /// </summary>
    public Task<RealtimeSession> JoinAdvanceChatSession(AdvanceChatJoinPayload? joinPayload = null) =>
        JoinChatSession(LogicType.LobbyAdvancedChat, joinPayload?.GetRequestMessage());

    /// <summary>
    /// The cluster check gives null when both names are equal; a lobby on "eu" with a connection to
    /// "us" gives the text that names both.
    /// </summary>
    public Task<RealtimeSession> JoinChatSession(LogicType logicType, object? joinData = null) =>
        _chat.Join(
            Context,
            new SessionWish(Id!, logicType, joinData)
            {
                NoContext = "No Client Context was found. You must load this object using the SDK's LoobiesService",
                PlayersOnly = $"{typeof(Lobby).FullName}.{nameof(JoinChatSession)}",
                NotConnected = "Could not join lobby session, not connected to realtime",
                WrongCluster = connected =>
                    connected == Cluster
                        ? null
                        : $"Attempting to join a lobby on cluster {Cluster} while connected to {connected}",
                Refused = $"Session for lobby {Slug ?? Id} could not join",
                TimedOut = "JoinChatSession timeout",
            }
        );

    public Task LeaveChatSession() => _chat.Release();

    protected override void OnDispose()
    {
        _chat.Dispose();
        base.OnDispose();
    }
}

/// <summary>A player in a lobby.</summary>
public class LobbyMember : EntityModel
{
    [Key("lobby_id")]
    public string? LobbyId { get; set; }

    [Key("lobby_template_slug")]
    public string? LobbyTemplateSlug { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("account")]
    public Account? Account { get; set; }

    [Key("profile")]
    public Profile? Profile { get; set; }
}

/// <summary>Who may open a lobby.</summary>
public enum LobbyCreatorType
{
    [StrValue("admin")]
    Admin = 0,

    [StrValue("user")]
    User = 1,
}

/// <summary>A kind of lobby.</summary>
public class LobbyTemplate : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("max_occupants")]
    public int MaxOccupants { get; set; }

    /// <summary>
    /// Reads Admin, the zero value, until something sets it.
    /// </summary>
    [Key("creator_type")]
    public LobbyCreatorType CreatorType { get; set; }
}

public sealed class LobbyPagedResult() : PagedResults<Lobby>("lobbies");

public sealed class LobbyMemberPagedResult() : PagedResults<LobbyMember>("lobby_members");
