using System.Runtime.CompilerServices;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>
/// One family of the backend's endpoints. Each endpoint is a method of one line: its verb, its path, what it sends and
/// the record that comes back, which is null when the answer has none.
/// </summary>
public abstract class Service(Context context)
{
    public Context Context { get; } = context;

    protected Task<T?> Get<T>(Route path, Options? options, object? body = null) =>
        Context.DoRequest<T>(path.ToString(), RequestMethod.Get, body, options);

    protected Task<OrvixResponse> Get(Route path, Options? options) =>
        Context.DoRequest(path.ToString(), RequestMethod.Get, null, options);

    protected Task<T?> Post<T>(Route path, object? body, Options? options) =>
        Context.DoRequest<T>(path.ToString(), RequestMethod.Post, body, options);

    protected Task<OrvixResponse> Post(Route path, object? body, Options? options) =>
        Context.DoRequest(path.ToString(), RequestMethod.Post, body, options);

    protected Task<T?> Put<T>(Route path, object? body, Options? options) =>
        Context.DoRequest<T>(path.ToString(), RequestMethod.Put, body, options);

    protected Task<OrvixResponse> Put(Route path, object? body, Options? options) =>
        Context.DoRequest(path.ToString(), RequestMethod.Put, body, options);

    protected Task<T?> Delete<T>(Route path, Options? options) =>
        Context.DoRequest<T>(path.ToString(), RequestMethod.Delete, null, options);

    protected Task<OrvixResponse> Delete(Route path, Options? options) =>
        Context.DoRequest(path.ToString(), RequestMethod.Delete, null, options);

    /// <summary>For endpoints whose answer is only that it worked.</summary>
    protected async Task<bool> Succeeds(Route path, RequestMethod method, object? body, Options? options) =>
        (await Context.DoRequest(path.ToString(), method, body, options).ConfigureAwait(false)).IsSuccess;

    /// <summary>
    /// Keeps a record by its id, since news name it by nothing else. One of which only some fields were asked for is not
    /// kept: whoever finds it there would miss the others.
    /// </summary>
    protected async Task<T?> Keep<T>(Task<T?> loading, Options? options = null)
        where T : EntityModel
    {
        var loaded = await loading.ConfigureAwait(false);
        if (loaded?.Id != null && options is not FieldsOptions { Fields.Count: > 0 })
            Context.ObjectCache.GetCache<T>()[loaded.Id] = loaded;
        return loaded;
    }

    /// <summary>Some credentials travel in part as headers.</summary>
    protected Task<T?> SendCredentials<T>(RequestMethod method, Route path, Auth auth, Options? options)
    {
        var request = new OrvixRequest(path.ToString(), method, auth.GetRequestData(), options);
        auth.GetAuthHeaders(request.Headers);
        return Context.DoRequest<T>(request);
    }

    /// <summary>Refuses what only a game server may do.</summary>
    protected void RequireServer(string action, [CallerMemberName] string method = "")
    {
        if (Context.RequireServer($"{GetType().FullName}.{method}") == null)
            throw new InvalidOperationException($"Attempting to {action} as a client, using server only method.");
    }

    /// <summary>Refuses what only a player's client may do.</summary>
    protected void RequireClient(string action, [CallerMemberName] string method = "")
    {
        if (Context.RequireClient($"{GetType().FullName}.{method}") == null)
            throw new InvalidOperationException($"Attempting to {action} as a server, using client only method.");
    }

    /// <summary>Notes that news have come, also when nobody listens. What players write stays out of the log.</summary>
    protected void Note(string step, object? id) => Context.Logger?.Debug(GetType().Name, $"{step}: {id}");

    /// <summary>The path with one segment more, if there is one.</summary>
    protected static Route Append(Route path, string? segment) => segment == null ? path : $"{path}/{segment}";

    protected static string Text<T>(T value)
        where T : struct, Enum => TypeConverter.GetString(value) ?? "";
}
