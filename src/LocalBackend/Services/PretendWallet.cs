using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using VexoGame.Base;

namespace VexoGame.LocalBackend.Services;

/// <summary>
/// A wallet service for trying out: a page in the browser that signs in whoever asks. It speaks like a real one, with a
/// code that only the client who asked for it can trade.
/// </summary>
/// <param name="folder">Where it remembers its one user. The same folder always has the same made-up wallet.</param>
sealed class PretendWallet(string folder, IServerClock clock, Func<bool> isOn)
{
    public const string Path = "/pretend-wallet";
    public const string TokenPath = Path + "/token";
    public const string RegisterPath = Path + "/register";
    public const string LogoutPath = Path + "/logout";

    static readonly TimeSpan _patience = TimeSpan.FromMinutes(5);

    readonly ConcurrentDictionary<string, (string Challenge, DateTime Until)> _codes = new();
    readonly ConcurrentDictionary<string, DateTime> _tokens = new();

    readonly string _address = "0x" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..40];

    /// <summary>Holds the digest of the last refresh token, which is of no use to whoever reads it.</summary>
    readonly string _session = System.IO.Path.Combine(folder, "pretend-wallet", "session");

    /// <summary>Is there once the wallet is registered.</summary>
    readonly string _registration = System.IO.Path.Combine(folder, "pretend-wallet", "registration");

    /// <summary>The question. Answers lead back to this machine only.</summary>
    public Task ShowAsync(HttpContext http)
    {
        var query = http.Request.Query;
        if (
            !isOn()
            || !Uri.TryCreate(query["redirect_uri"], UriKind.Absolute, out var back)
            || back is not { Scheme: "http", IsLoopback: true }
            || query["code_challenge"].ToString() is not { Length: > 0 } challenge
        )
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return Task.CompletedTask;
        }
        string code = Ids.New(bytes: 16);
        _codes[code] = (challenge, clock.UtcNow + _patience);
        string state = "&state=" + Uri.EscapeDataString(query["state"].ToString());
        http.Response.ContentType = "text/html; charset=utf-8";
        return http.Response.WriteAsync(
            $"""
            <!doctype html>
            <html lang="en">
            <meta charset="utf-8">
            <title>Pretend wallet</title>
            <link rel="stylesheet" href="/docs/page.css">
            <h1>Pretend wallet</h1>
            <p>This wallet is made up. It holds nothing, costs nothing, and is known to nobody outside this computer.</p>
            <p><a class="button" id="sign-in" href="{WebUtility.HtmlEncode($"{back}?code={code}{state}")}">Sign in</a>
            <a class="button" id="cancel" href="{WebUtility.HtmlEncode(
                $"{back}?error=access_denied{state}"
            )}">Cancel</a></p>
            </html>
            """
        );
    }

    /// <summary>Trades a code, or the last refresh token, for new tokens. Either counts once.</summary>
    public Task TradeAsync(HttpContext http) => AnswerAsync(http, asked => HasCode(asked) || IsSignedIn(asked), Grant);

    public Task RegisterAsync(HttpContext http) =>
        AnswerAsync(http, IsSignedIn, () => new() { ["registered"] = SafeFile.TryWrite(_registration, "") });

    public Task LogoutAsync(HttpContext http) => AnswerAsync(http, IsSignedIn, () =>
        {
            SafeFile.Remove(_session);
            _tokens.Clear();
            return [];
        });

    /// <summary>Whose token it is; a token counts once, and only for a registered wallet.</summary>
    public string? Redeem(string token) =>
        _tokens.TryRemove(token, out var until) && until >= clock.UtcNow && File.Exists(_registration)
            ? _address
            : null;

    static string Digest(string secret) => Base64Url.EncodeToString(SHA256.HashData(Encoding.ASCII.GetBytes(secret)));

    /// <summary>The client proves that it is the one who asked for the code.</summary>
    bool HasCode(JsonMap asked) =>
        _codes.TryRemove(asked.Text("code"), out var grant)
        && grant.Until >= clock.UtcNow
        && grant.Challenge == Digest(asked.Text("code_verifier"));

    bool IsSignedIn(JsonMap asked) => SafeFile.TryReadText(_session) == Digest(asked.Text("refresh_token"));

    JsonMap Grant()
    {
        var (token, refresh) = (Ids.New(bytes: 32), Ids.New(bytes: 32));
        _tokens[token] = clock.UtcNow + _patience;
        SafeFile.TryWrite(_session, Digest(refresh), isSecret: true);
        return new()
        {
            ["id_token"] = token,
            ["refresh_token"] = refresh,
            ["wallet_address"] = _address,
            ["registered"] = File.Exists(_registration),
        };
    }

    async Task AnswerAsync(HttpContext http, Func<JsonMap, bool> isAllowed, Func<JsonMap> answer)
    {
        using var body = new StreamReader(http.Request.Body);
        bool allowed;
        try
        {
            allowed = isOn() && isAllowed(Json.DecodeMap(await body.ReadToEndAsync()));
        }
        catch (Exception fault) when (fault is FormatException or JsonException or InvalidCastException)
        {
            allowed = false;
        }
        http.Response.StatusCode = allowed ? StatusCodes.Status200OK : StatusCodes.Status400BadRequest;
        http.Response.ContentType = "application/json";
        await http.Response.WriteAsync(Json.Encode(allowed ? answer() : new() { ["error"] = "invalid_grant" }));
    }
}
