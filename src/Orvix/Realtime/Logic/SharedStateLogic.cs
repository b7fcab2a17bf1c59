using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>A state that all members of a session share; the backend keeps it and tells of its changes.</summary>
public abstract class SharedStateLogic(RealtimeSession session) : IRealtimeLogic
{
    public RealtimeSession Session { get; set; } = session;
    public Dictionary<object, object?> RawData { get; } = [];
    public MapHelper Data => new(RawData);

    public void Update(CommandList changes) =>
        _ = Session.LogicSend(ChatCommands.Command("update", changes.ConvertToRequest()), reliable: true);

    public void OnMessageObjectReceived(object? message)
    {
        if (message is not IDictionary map || HelperUtil.GetMap(map, "data") is not { } data)
            return;
        string? cmd = HelperUtil.GetString(map, "cmd");
        if (cmd is not ("init" or "update"))
            return;
        if (cmd == "init")
            RawData.Clear();
        Data.Merge(new MapHelper(data));
        OnUpdated();
    }

    public void OnMessageReceived(byte[] message) { }

    public void OnMessageStringReceived(string? message) { }

    public void OnPlayerAdded(RealtimePlayer player) { }

    public void OnPlayerRemoved(RealtimePlayer player) { }

    protected abstract void OnUpdated();
}

/// <summary>The state of a match.</summary>
public sealed class MatchLogic(RealtimeSession session) : SharedStateLogic(session)
{
    public event Action<MatchLogic>? MatchUpdated;

    protected override void OnUpdated() => MatchUpdated?.Invoke(this);
}

/// <summary>The state of a party.</summary>
public sealed class PartyLogic(RealtimeSession session) : SharedStateLogic(session)
{
    public event Action<PartyLogic>? PartyUpdated;

    protected override void OnUpdated() => PartyUpdated?.Invoke(this);
}
