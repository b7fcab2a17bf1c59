using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>
/// One family of the backend's endpoints. Each endpoint is a method of one line: its verb, its path, what it sends and
/// the record that comes back, which is null when the answer has none.
/// </summary>
public abstract class Service(Context context)
{
    public Context Context { get; } = context;

    protected Task<T?> Get<T>(string path, Options? options) =>
        Context.DoRequest<T>(path, RequestMethod.Get, null, options);

    protected Task<T?> Post<T>(string path, object? body, Options? options) =>
        Context.DoRequest<T>(path, RequestMethod.Post, body, options);

    protected Task<T?> Put<T>(string path, object? body, Options? options) =>
        Context.DoRequest<T>(path, RequestMethod.Put, body, options);

    protected Task<T?> Delete<T>(string path, Options? options) =>
        Context.DoRequest<T>(path, RequestMethod.Delete, null, options);

    protected Task Delete(string path, Options? options) =>
        Context.DoRequest(path, RequestMethod.Delete, null, options);

    /// <summary>For endpoints whose answer is only that it worked.</summary>
    protected async Task<bool> Succeeds(string path, RequestMethod method, object? body, Options? options) =>
        (await Context.DoRequest(path, method, body, options).ConfigureAwait(false)).IsSuccess;

    /// <summary>The context as a game server's, for what no player may do.</summary>
    protected Server RequireServer(
        string action,
        [System.Runtime.CompilerServices.CallerMemberName] string method = ""
    ) =>
        Context.RequireServer($"{GetType().FullName}.{method}")
        ?? throw new InvalidOperationException($"Attempting to {action} as a client, using server only method.");

    /// <summary>Several ids as one segment of a path.</summary>
    protected static string Join(IEnumerable<string> ids) => Uri.EscapeDataString(string.Join(',', ids));

    protected static string Text<T>(T value)
        where T : struct, Enum => TypeConverter.GetString(value) ?? "";
}
