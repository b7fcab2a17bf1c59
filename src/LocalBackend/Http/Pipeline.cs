using System.Globalization;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Data.Sqlite;
using PellamGames.Orvix.Util;
using VexoGame.Base;
using VexoGame.LocalBackend.Game;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.LocalBackend.Http;

/// <summary>A file's bytes, sent as they are.</summary>
public sealed record FileReply(byte[] Content, string ContentType);

/// <summary>
/// The road of every request: key, route, token, body, rule, store, reply. All that an endpoint changes is stored in
/// one transaction, or not at all.
/// </summary>
/// <param name="others">What speaks a language of its own, by its path.</param>
sealed class Pipeline(Backend backend, Router router, Dictionary<string, RequestDelegate> others)
    : IHttpApplication<HttpContext>
{
    const int RefusedByRule = 532;
    const string Number = "Idempotency-Key";

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public async Task ProcessRequestAsync(HttpContext http)
    {
        if (others.TryGetValue(http.Request.Path.Value!, out var other))
        {
            await other(http);
            return;
        }
        var (status, reply) = await AnswerAsync(http);
        http.Response.StatusCode = status;
        http.Response.Headers["x-orvix-server-time"] = backend
            .Clock.UtcNow.ToUnixSeconds()
            .ToString(CultureInfo.InvariantCulture);
        // Shows clients that they may ask again: nothing is done twice under one number.
        http.Response.Headers[Number] = http.Request.Headers[Number];
        byte[] body = (reply as FileReply)?.Content ?? BinaryPacker.encode(reply);
        http.Response.ContentType = (reply as FileReply)?.ContentType ?? BinaryPacker.MediaType;
        http.Response.ContentLength = body.Length;
        await http.Response.Body.WriteAsync(body);
    }

    async Task<(int Status, object? Reply)> AnswerAsync(HttpContext http)
    {
        bool isGame = false;
        try
        {
            var arguments = new Dictionary<string, object?>();
            var endpoint = Route(http, arguments);
            isGame = endpoint.IsGame;
            var session = SignedIn(http, endpoint, arguments);
            await ReadArguments(http, arguments);
            arguments["profileType"] = http.Request.Headers["X-Profile-Type"].ToString();
            return (200, Run(endpoint, new Call(backend, arguments, session), http.Request.Headers[Number]));
        }
        catch (Refusal refusal) when (isGame)
        {
            var error = new { name = refusal.Name, message = refusal.Message };
            return (RefusedByRule, Plain.From(new { return_code = refusal.Code, body = new { error } }));
        }
        catch (Refusal refusal)
        {
            return Failed(400, BackendError.InvalidData, refusal.Message);
        }
        catch (RequestError error)
        {
            return Failed(error.Status, error.Error, error.Message);
        }
        catch (SqliteException e) when (SaveException.From(e, backend.Store.Folder) is { } trouble)
        {
            Logger.LogException(trouble, $"[Backend] {http.Request.Method} {http.Request.Path} was not stored.");
            int status = trouble.Trouble == SaveTrouble.Full ? StatusCodes.Status507InsufficientStorage : 500;
            return Failed(status, BackendError.Unspecified, Describe(trouble.Trouble));
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"[Backend] {http.Request.Method} {http.Request.Path} failed.");
            return Failed(500, BackendError.Unspecified, "The backend could not do this. Nothing was changed.");
        }
    }

    static string Describe(SaveTrouble trouble) =>
        trouble switch
        {
            SaveTrouble.Full => "The disk is full. Make some room, then try again.",
            SaveTrouble.Locked => "The game may not write to its folder any more.",
            _ => "The saved game is damaged. Restart the game.",
        };

    static (int, object?) Failed(int status, BackendError error, string message) =>
        (
            status,
            Plain.From(
                new
                {
                    code = status,
                    msg = message,
                    orvix_error = (int)error,
                }
            )
        );

    Endpoint Route(HttpContext http, Dictionary<string, object?> arguments)
    {
        // A GET that carries a body arrives as a PUT that names its true verb.
        string verb = http.Request.Headers["x-orvix-http-method"].FirstOrDefault() ?? http.Request.Method;
        var endpoint = router.Find(verb.ToUpperInvariant(), http.Request.Path.Value!, arguments);
        if (!backend.AllowsDebugging && NewPlayer.DebugEndpoints.Contains(endpoint))
            endpoint = null;
        if (
            endpoint?.Caller != Caller.Anyone
            && !backend.ApiKey.Equals(http.Request.Headers["X-Orvix-API-Key"], StringComparison.OrdinalIgnoreCase)
        )
            throw new RequestError(401, BackendError.InvalidToken, "The API key is not this backend's.");
        return endpoint ?? throw new RequestError(404, BackendError.ScriptNotFound, "There is no such endpoint.");
    }

    Session? SignedIn(HttpContext http, Endpoint endpoint, Dictionary<string, object?> arguments)
    {
        if (endpoint.Caller != Caller.Player)
            return null;
        if (backend.Maintenance != null)
            throw new RequestError(403, BackendError.MaintenanceMode, "The backend is under maintenance.");
        var session = backend.Sessions.Find(http.Request.Headers["X-Orvix-Access-Token"]);
        if (
            arguments.TryGetValue("account", out object? account)
            && account is not "me"
            && !session.AccountId.Equals(account)
        )
            throw new RequestError(403, BackendError.InvalidData, "This belongs to another player.");
        return session;
    }

    static async Task ReadArguments(HttpContext http, Dictionary<string, object?> arguments)
    {
        foreach (var (name, values) in http.Request.Query)
            arguments.TryAdd(name, values.ToString());
        using var body = new MemoryStream();
        try
        {
            await http.Request.Body.CopyToAsync(body);
        }
        catch (BadHttpRequestException e) // cut off, or too large
        {
            throw new RequestError(e.StatusCode, BackendError.UnprocessableRequestBody, e.Message);
        }
        if (body.Length == 0)
            return;
        foreach (var (name, value) in Decode(body.ToArray()))
            if (name is string text)
                arguments.TryAdd(text, value);
    }

    static Dictionary<object, object?> Decode(byte[] body)
    {
        try
        {
            return BinaryPacker.decode(body) as Dictionary<object, object?>
                ?? throw new FormatException("It is no map.");
        }
        catch (Exception e)
        {
            throw new RequestError(400, BackendError.UnprocessableRequestBody, $"The body can't be read. {e.Message}");
        }
    }

    object? Run(Endpoint endpoint, Call call, string? number)
    {
        object? reply;
        lock (backend.Store.Gate)
        {
            using var transaction = backend.Store.Begin();
            // Replies are often lazy lists, which may still change the player while they are written out.
            reply =
                number != null && endpoint is { Verb: "POST", Caller: Caller.Player }
                    ? call.Once(Call.Deed + number, () => endpoint.Answer(call))
                    : endpoint.Answer(call);
            reply = reply is FileReply ? reply : Plain.From(reply);
            if (call.Touched)
                backend.Store.Save(call.Player, backend.Clock.UtcNow);
            backend.Store.Commit();
        }
        foreach (object notification in call.Notifications)
            _ = backend.Realtime.NotifyAsync(call.Player.Id, notification);
        return endpoint.IsGame ? new Dictionary<object, object?> { ["return_code"] = 200, ["body"] = reply } : reply;
    }
}
