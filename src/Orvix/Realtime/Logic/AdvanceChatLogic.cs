/*
 * Adds a user list, direct messages and personal settings to a session's chat. ChatCommands builds
 * the settings commands, which either go out at once through AdvanceChatLogic or are collected in
 * an AdvanceChatJoinPayload for the join. Incoming maps are told apart by "cmd":
 * OnMessageObjectReceived handles users, direct messages and broadcasts first and then calls the
 * base, which handles the history and plain messages. Users are created by a player's arrival or
 * by the "init" command, whichever comes first, and leave with the player.
 */
using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>A message with data of the sender's.</summary>
public class AdvancedChatMessage : ChatLogicMessage
{
    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>One user of an advanced chat.</summary>
public sealed class AdvanceChatUser(string accountId)
{
    public string AccountId { get; } = accountId;
    /// <summary>
    /// Null until "init" or an update brings data.
    /// </summary>
    public Dictionary<string, object?>? Data { get; internal set; }
}

/// <summary>The commands by which a user sets up how a chat treats them.</summary>
static class ChatCommands
{
    /// <summary>
    /// Quiet(true), for one, gives { cmd: "quiet", data: { quiet: true } }. The anonymous objects'
    /// member names become part of the message, so renaming a parameter such as quiet changes what
    /// is sent.
    /// </summary>
    public static Dictionary<string, object?> Command(string cmd, object? data) =>
        new() { ["cmd"] = cmd, ["data"] = data };

    public static object UserData(CommandList changes) => Command("update-user-data", changes.ConvertToRequest());

    public static object Blocked(List<string> accountIds) => Command("block-list", new { blocked = accountIds });

    public static object Quiet(bool quiet) => Command("quiet", new { quiet });

    public static object Mute(bool mute) => Command("mute", new { mute });
}

/// <summary>What holds from the moment a user enters; sent along with the join.</summary>
public sealed class AdvanceChatJoinPayload
{
    /// <summary>
    /// Kept in the order of the calls; setting the same thing twice adds two commands.
    /// </summary>
    readonly List<object?> _commands = [];

    public AdvanceChatJoinPayload SetUserData(CommandList changes) => Add(ChatCommands.UserData(changes));

    public AdvanceChatJoinPayload SetBlocked(List<string> accountIds) => Add(ChatCommands.Blocked(accountIds));

    public AdvanceChatJoinPayload SetQuietMode(bool quiet) => Add(ChatCommands.Quiet(quiet));

    public AdvanceChatJoinPayload SetMute(bool mute) => Add(ChatCommands.Mute(mute));

    public List<object?> GetRequestMessage() => _commands;

    AdvanceChatJoinPayload Add(object command)
    {
        _commands.Add(command);
        return this;
    }
}

/// <summary>Chat with a list of users, direct messages, and ways to keep one's peace.</summary>
public sealed class AdvanceChatLogic(RealtimeSession session) : BaseChatLogic<AdvancedChatMessage>(session)
{
    /// <summary>
    /// Shared by all messages sent without data, so nothing may be added to it.
    /// </summary>
    static readonly Dictionary<string, object?> _emptyData = [];

    /// <summary>
    /// Ordinal comparison makes Users come sorted by account id in the same way under any culture.
    /// </summary>
    readonly SortedDictionary<string, AdvanceChatUser> _users = new(StringComparer.Ordinal);

    public event Action<AdvanceChatLogic, AdvancedChatMessage>? DirectMessageReceived;

    /// <summary>Tells what <see cref="SendMessage"/> sends, in place of the plain chat's event.</summary>
    public event Action<AdvanceChatLogic, AdvancedChatMessage>? BroadcastMessageReceived;
    public event Action<AdvanceChatLogic, AdvanceChatUser>? UserDataUpdated;

    /// <summary>
    /// A live view, not a copy: adding or removing a user while it is enumerated makes the
    /// enumeration throw.
    /// </summary>
    public IReadOnlyCollection<AdvanceChatUser> Users => _users.Values;

    public Task SendMessage(string msg, Dictionary<string, object?>? data = null) =>
        Send(ChatCommands.Command("broadcast-msg", new { msg, data = data ?? _emptyData }));

    public Task SendMessageTo(string accountId, string message, Dictionary<string, object?>? data = null) =>
        Send(
            ChatCommands.Command(
                "direct-msg",
                new
                {
                    account_id = accountId,
                    msg = message,
                    data = data ?? _emptyData,
                }
            )
        );

    public Task UpdateUserData(CommandList changes) => Send(ChatCommands.UserData(changes));

    public Task SetBlocked(List<string> accountIds) => Send(ChatCommands.Blocked(accountIds));

    public Task SetQuietMode(bool quiet) => Send(ChatCommands.Quiet(quiet));

    public Task SetMute(bool mute) => Send(ChatCommands.Mute(mute));

    public override void OnPlayerAdded(RealtimePlayer player)
    {
        // Comes before the base raises PlayerAdded, so listeners already find the user. An entry
        // made by "init" stays, with its data.
        FindOrAdd(player.AccountId!);
        base.OnPlayerAdded(player);
    }

    public override void OnPlayerRemoved(RealtimePlayer player)
    {
        // Removed first, so listeners of PlayerRemoved no longer see the user.
        _users.Remove(player.AccountId!);
        base.OnPlayerRemoved(player);
    }

    public override void OnMessageObjectReceived(object? message)
    {
        if (message is not IDictionary map)
            return;
        switch (HelperUtil.GetString(map, "cmd"))
        {
            case "init":
                // Runs before the base raises Initialized for the same command, so its listeners
                // find the users' data in place.
                foreach (var user in Model.ToType<List<UserInitPayload>>(map["users"]) ?? [])
                    FindOrAdd(user.AccountId!).Data = user.Data;
                break;
            // An update for an account that isn't in the list is ignored; a known user's data is
            // replaced whole, not merged.
            case "update-user-data"
                when _users.TryGetValue(HelperUtil.GetString(map, "account_id") ?? "", out var user):
                user.Data = Model.ToType<Dictionary<string, object?>>(map["data"]);
                UserDataUpdated?.Invoke(this, user);
                break;
            case "direct-msg":
                Receive(map, DirectMessageReceived);
                break;
            case "broadcast-msg":
                Receive(map, BroadcastMessageReceived);
                break;
        }
        // Needed for "init" and "msg", whose history and messages the base handles; it passes over
        // the commands known only here.
        base.OnMessageObjectReceived(message);
    }

    Task Send(object command) => Session.LogicSend(command, reliable: true);

    void Receive(IDictionary map, Action<AdvanceChatLogic, AdvancedChatMessage>? listeners)
    {
        var message = Model.ToType<AdvancedChatMessage>(map["data"])!;
        // Stored before the event, so a listener finds it in Messages if the cache is on.
        // ChatMessageReceived isn't raised, as only the base's "msg" case does that.
        AddMessage(message);
        listeners?.Invoke(this, message);
    }

    AdvanceChatUser FindOrAdd(string accountId)
    {
        if (!_users.TryGetValue(accountId, out var user))
            _users.Add(accountId, user = new AdvanceChatUser(accountId));
        return user;
    }

    sealed class UserInitPayload : Model
    {
        [Key("client", "id")]
        public string? AccountId { get; set; }

        [Key("data")]
        public Dictionary<string, object?>? Data { get; set; }
    }
}
