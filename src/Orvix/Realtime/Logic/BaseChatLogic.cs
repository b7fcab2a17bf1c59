/*
 * Keeps a session's chat messages and turns incoming commands into events. OnMessageObjectReceived
 * converts "init" to a history and "msg" to a single message; both go through AddMessages, which
 * applies MaxCacheMessage, and then to the listeners. Subclasses choose the message type and what
 * is sent, and their overrides must call the base, or its events don't fire. ChatLogic is the
 * plain form.
 */
using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>The chat of a session: its newest messages, and events for new ones.</summary>
public abstract class BaseChatLogic<T>(RealtimeSession session) : IRealtimeLogic
    where T : Model
{
    /// <summary>
    /// Oldest first, as AddMessages appends at the end and trims at the front.
    /// </summary>
    readonly List<T> _messages = [];

    public event Action<BaseChatLogic<T>, RealtimePlayer>? PlayerAdded;
    public event Action<BaseChatLogic<T>, RealtimePlayer>? PlayerRemoved;
    public event Action<BaseChatLogic<T>, T>? ChatMessageReceived;
    public event Action<BaseChatLogic<T>, List<T>>? Initialized;

    public RealtimeSession Session { get; } = session;
    /// <summary>
    /// A read-only view of the live list, so later messages show in it.
    /// </summary>
    public IReadOnlyList<T> Messages => _messages.AsReadOnly();

    /// <summary>
    /// How many messages are kept: none at 0, all below it. Set it while the join is on its way, since what was said
    /// before comes right upon its answer.
    /// </summary>
    public int MaxCacheMessage { get; set; }

    public virtual void OnPlayerAdded(RealtimePlayer player) => PlayerAdded?.Invoke(this, player);

    public virtual void OnPlayerRemoved(RealtimePlayer player) => PlayerRemoved?.Invoke(this, player);

    public virtual void OnMessageReceived(byte[] message) { }

    public virtual void OnMessageStringReceived(string? message) { }

    public virtual void OnMessageObjectReceived(object? message)
    {
        if (message is not IDictionary map)
            return;
        switch (HelperUtil.GetString(map, "cmd"))
        {
            case "init":
                // An empty history is accepted; a missing one throws before anything is stored or
                // raised.
                var history = Model.ToType<List<T>>(
                    map["messages"] ?? throw new InvalidDataException("The chat's history is missing.")
                )!;
                AddMessages(history);
                // Listeners get the whole history, even if the cache kept less of it or nothing.
                Initialized?.Invoke(this, history);
                break;
            case "msg":
                var received = Model.ToType<T>(map["msg"])!;
                AddMessage(received);
                ChatMessageReceived?.Invoke(this, received);
                break;
        }
    }

    protected void AddMessage(T message) => AddMessages([message]);

    protected void AddMessages(IReadOnlyCollection<T> messages)
    {
        if (MaxCacheMessage == 0)
            return;
        _messages.AddRange(messages);
        // With a limit of 3 and 2 messages kept, 2 new ones make 4, so the oldest 1 goes. A
        // negative limit skips this step.
        if (MaxCacheMessage > 0 && _messages.Count > MaxCacheMessage)
            _messages.RemoveRange(0, _messages.Count - MaxCacheMessage);
    }

    /// <summary>Begins the list anew.</summary>
    protected void InitMessages(IReadOnlyCollection<T> messages)
    {
        if (MaxCacheMessage != 0)
            _messages.Clear();
        AddMessages(messages);
    }
}

/// <summary>What somebody has said.</summary>
public class ChatLogicMessage : Model
{
    [Key("account_id")]
    public string? SenderAccountId { get; set; }

    [Key("identity")]
    public Identity? Sender { get; set; }

    [Key("msg")]
    public string? Message { get; set; }

    [Key("time")]
    public DateTime Time { get; set; }
}

/// <summary>Plain chat.</summary>
public sealed class ChatLogic(RealtimeSession session) : BaseChatLogic<ChatLogicMessage>(session)
{
    /// <summary>
    /// Sends bare text without a command map and adds nothing to Messages itself; that happens when
    /// a "msg" command comes in.
    /// </summary>
    public Task SendMessage(string text) => Session.LogicSend(text, reliable: true);
}
