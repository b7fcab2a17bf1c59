using PellamGames.Orvix.Util;
using VexoGame.Base;
using VexoGame.LocalBackend.Game;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Http;

/// <summary>One request: who asks, with what, and when.</summary>
public sealed class Call(Backend backend, Dictionary<string, object?> arguments, Session? session)
{
    /// <summary>Before a client's own number for what it asks for, a key of <see cref="Once"/>.</summary>
    public const string Deed = "deed:";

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

    public DateTime UtcNow => backend.Clock.UtcNow;

    public GameData Game => backend.Game;

    internal BackendSheets Sheets => backend.Sheets;

    public IRandom Random => backend.Random;

    /// <summary>Notifications that leave once the call's changes are stored.</summary>
    public List<object> Notifications { get; } = [];

    public bool Touched => _player != null;

    /// <summary>Does something at most once under a key, and gives the same answer until that is forgotten.</summary>
    public object? Once(string key, Func<object?> act)
    {
        if (backend.Store.FindReply(Player.Id, key) is { } earlier)
            return BinaryPacker.decode(earlier);
        object? reply = Plain.From(act());
        backend.Store.KeepReply(Player.Id, key, BinaryPacker.encode(reply));
        return reply;
    }
}
