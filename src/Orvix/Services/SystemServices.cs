/*
 * Holds four small services that need little more than one request each: the backend's clock, its
 * configuration, the player's environment and the game's own scripts. The first three have fixed
 * paths, while ServerSideCodeService sends its eight public methods through Invoke, with the
 * script as part of the path.
 */
using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>The backend's clock.</summary>
public sealed class HealthService(Context context) : Service(context)
{
    /// <summary>
    /// The result is a plain DateTime and can't be null, so this call relies on a record being in
    /// the answer.
    /// </summary>
    public async Task<DateTime> GetServerTime(Options? options = null) =>
        (await Get<GetTimeResponse>($"/health/time", options).ConfigureAwait(false))!.Time;

    /// <summary>The answer to the question for the time.</summary>
    public sealed class GetTimeResponse
    {
        /// <summary>
        /// Without a value for this key, it stays at DateTime.MinValue.
        /// </summary>
        [Key("time")]
        public DateTime Time { get; set; }
    }
}

/// <summary>What the backend tells clients about itself.</summary>
public sealed class ConfigurationService(Context context) : Service(context)
{
    public async Task<Configuration> Load(Options? options = null)
    {
        var answer = await Context
            .DoRequest("/configuration/sdk", RequestMethod.Get, null, options)
            .ConfigureAwait(false);
        // Data that is no map reaches the constructor as null, so the caller gets a Configuration
        // in that case as well, unless the constructor refuses it.
        return new Configuration(answer.Data as IDictionary);
    }
}

/// <summary>Finds the environment that a player belongs to.</summary>
public sealed class EnvironmentLocatorService(Context context) : Service(context)
{
    /// <summary>
    /// Names no player and sends no body.
    /// </summary>
    public Task<EnvironmentLocation?> Locate(Options? options = null) =>
        Put<EnvironmentLocation>($"/environment_locator/locate", null, options);
}

/// <summary>Runs the game's own scripts on the backend.</summary>
public sealed class ServerSideCodeService(Context context) : Service(context)
{
    public Task<ServerSideCodeResponse?> Get(string script, Options? options = null) =>
        Invoke<ServerSideCodeResponse>(script, RequestMethod.Get, null, options);

    /// <summary>
    /// The data is handed on untouched as the request's body; Get and Del have none to send.
    /// </summary>
    public Task<ServerSideCodeResponse?> Post(string script, object? data, Options? options = null) =>
        Invoke<ServerSideCodeResponse>(script, RequestMethod.Post, data, options);

    public Task<ServerSideCodeResponse?> Put(string script, object? data, Options? options = null) =>
        Invoke<ServerSideCodeResponse>(script, RequestMethod.Put, data, options);

    public Task<ServerSideCodeResponse?> Del(string script, Options? options = null) =>
        Invoke<ServerSideCodeResponse>(script, RequestMethod.Delete, null, options);

    /// <summary>
    /// T is the type within the answer: Invoke is asked for ServerSideCodeResponse of T. Inside
    /// this class, a Get with an interpolated path would choose this overload over the inherited
    /// one with a Route, and so go to a script, unescaped. With "top?count=3", the path is
    /// /ssc/invoke/top?count=3.
    /// </summary>
    public Task<ServerSideCodeResponse<T>?> Get<T>(string script, Options? options = null) =>
        Invoke<ServerSideCodeResponse<T>>(script, RequestMethod.Get, null, options);

    public Task<ServerSideCodeResponse<T>?> Post<T>(string script, object? data, Options? options = null) =>
        Invoke<ServerSideCodeResponse<T>>(script, RequestMethod.Post, data, options);

    public Task<ServerSideCodeResponse<T>?> Put<T>(string script, object? data, Options? options = null) =>
        Invoke<ServerSideCodeResponse<T>>(script, RequestMethod.Put, data, options);

    public Task<ServerSideCodeResponse<T>?> Del<T>(string script, Options? options = null) =>
        Invoke<ServerSideCodeResponse<T>>(script, RequestMethod.Delete, null, options);

    /// <summary>A script's name goes out as it is, since it may carry a query.</summary>
    Task<T?> Invoke<T>(string script, RequestMethod method, object? data, Options? options) =>
        Context.DoRequest<T>($"/ssc/invoke/{script}", method, data, options);
}
