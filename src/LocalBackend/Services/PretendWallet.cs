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
/// <param name="owner">The same text always has the same made-up wallet.</param>
sealed class PretendWallet(string owner, IServerClock clock, Func<bool> isOn)
{
    public const string Path = "/pretend-wallet";
    public const string TokenPath = Path + "/token";

    static readonly TimeSpan _patience = TimeSpan.FromMinutes(5);

    readonly ConcurrentDictionary<string, (string Challenge, DateTime Until)> _codes = new();
    readonly ConcurrentDictionary<string, DateTime> _tokens = new();

    readonly string _address = "0x" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(owner)))[..40];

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

    /// <summary>Trades a code for a token, once, if the client proves that it asked for the code.</summary>
    public async Task TradeAsync(HttpContext http)
    {
        using var body = new StreamReader(http.Request.Body);
        http.Response.ContentType = "application/json";
        if (Find(await body.ReadToEndAsync()) is { } token)
            await http.Response.WriteAsync(
                Json.Encode(new JsonMap { ["id_token"] = token, ["wallet_address"] = _address })
            );
        else
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
    }

    string? Find(string request)
    {
        try
        {
            var asked = Json.DecodeMap(request);
            string proof = Base64Url.EncodeToString(
                SHA256.HashData(Encoding.ASCII.GetBytes(asked.Text("code_verifier")))
            );
            if (
                !_codes.TryRemove(asked.Text("code"), out var grant)
                || grant.Until < clock.UtcNow
                || grant.Challenge != proof
            )
                return null;
            string token = Ids.New(bytes: 32);
            _tokens[token] = clock.UtcNow + _patience;
            return token;
        }
        catch (Exception fault) when (fault is FormatException or JsonException or InvalidCastException)
        {
            return null;
        }
    }

    /// <summary>Whose token it is; a token counts once.</summary>
    public string? Redeem(string token) =>
        _tokens.TryRemove(token, out var until) && until >= clock.UtcNow ? _address : null;
}
