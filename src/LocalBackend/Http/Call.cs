using VexoGame.Base;
using VexoGame.LocalBackend.Store;

namespace VexoGame.LocalBackend.Http;

/// <summary>One request: who asks, with what, and when.</summary>
public sealed class Call(Backend backend, Dictionary<string, object?> arguments, Session? session) : IServerClock
{
    Player? _player;

    public Backend Backend => backend;

    /// <summary>The members of the path, the query and the body, by name.</summary>
    public Dictionary<string, object?> Arguments => arguments;

    /// <summary>The signed-in session; only endpoints for any client may be called without.</summary>
    public Session Session => session ?? throw new InvalidOperationException("Nobody is signed in.");

    /// <summary>The caller's state, read once; what a successful call leaves in it is stored.</summary>
    public Player Player
    {
        get => _player ??= backend.Store.Load(Session.AccountId);
        set => _player = value;
    }

    /// <summary>The player's own time, which every date rule goes by.</summary>
    public DateTime UtcNow => backend.Clock.UtcNow.AddMilliseconds(Player.TimeOffset);

    /// <summary>Notifications that leave once the call's changes are stored.</summary>
    public List<object> Notifications { get; } = [];

    public bool Touched => _player != null;
}
