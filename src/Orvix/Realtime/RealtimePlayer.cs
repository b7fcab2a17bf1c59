using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>One member of a realtime session.</summary>
public sealed class RealtimePlayer
{
    public RealtimePlayer(string? id, string? accountId, IDictionary? data)
    {
        (Id, AccountId) = (id, accountId);
        Identity.Merge((data == null ? null : HelperUtil.GetMap(data, "identity")) ?? new Hashtable());
    }

    /// <summary>A member as the answer to a join lists it.</summary>
    public RealtimePlayer(IDictionary data)
        : this(HelperUtil.GetString(data, "connection"), HelperUtil.GetString(data, "id"), data) =>
        State = HelperUtil.GetString(data, "state") == "connected" ? PlayerState.Connected : PlayerState.Disconnected;

    /// <summary>Whether a member can be reached.</summary>
    public enum PlayerState
    {
        Connected = 0,
        Disconnected = 1,
    }

    /// <summary>The id of the player's connection.</summary>
    public string? Id { get; }
    public string? AccountId { get; }
    public Identity Identity { get; } = new();

    /// <summary>
    /// Told for those who were there when one joined, and for all who break off or come back. Until then, somebody who
    /// came later counts as disconnected.
    /// </summary>
    public PlayerState State { get; set; } = PlayerState.Disconnected;
}
