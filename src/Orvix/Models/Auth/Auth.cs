using System.Collections.Specialized;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>A credential of one kind of log-in. It goes into requests only, never into a log.</summary>
public abstract class Auth(AuthType authType)
{
    public AuthType AuthType { get; } = authType;
    public AuthToken? AuthToken { get; set; }

    /// <summary>Entries that are sent beside the credential, or in place of what is sent by default.</summary>
    public Dictionary<string, object?>? AdditionalData { get; set; }

    /// <summary>An unknown credential makes a new account.</summary>
    public bool AutoAccountCreate { get; set; } = true;

    public abstract object? GetAuthData();

    public virtual void GetAuthHeaders(NameValueCollection headers) { }

    public Dictionary<string, object?> GetRequestData()
    {
        var data = new Dictionary<string, object?>
        {
            [TypeConverter.GetString(AuthType)!] = GetAuthData(),
            ["fail_on_missing"] = !AutoAccountCreate,
        };
        foreach (var (key, value) in AdditionalData ?? [])
            data[key] = value;
        return data;
    }

    /// <summary>Trades the credential for a token, which is kept until it expires.</summary>
    public virtual async Task<AuthToken> Authenticate(
        Client client,
        AuthenticationOptions? options = null,
        CancellationToken cancellation = default
    )
    {
        if (AuthToken == null || AuthToken.IsExpired(client.Interfaces.ClockManager.Now))
        {
            var body = new Dictionary<string, object?> { ["auth"] = GetRequestData() };
            var request = new OrvixRequest("/auth", RequestMethod.Post, body, options, AuthType.ANONYMOUS);
            GetAuthHeaders(request.Headers);
            AuthToken = await client.DoRequest<AuthToken>(request, cancellation).ConfigureAwait(false);
        }
        return AuthToken?.Token == null ? throw new RequestException(401, "unauthorized") : AuthToken;
    }
}

/// <summary>What a credential was traded for.</summary>
public class AuthToken : Model
{
    [Key("token")]
    public string? Token { get; set; }

    [Key("auth_id")]
    public string? AuthId { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("created_at")]
    public DateTime CreatedAt { get; set; }

    [Key("type")]
    public AuthType Type { get; set; }

    [Key("expires_at")]
    public DateTime ExpiresAt { get; set; }

    [Key("fingerprint")]
    public string? Fingerprint { get; set; }

    /// <summary>A token without a date holds for ever.</summary>
    internal bool IsExpired(uint now) =>
        ExpiresAt != default && HelperUtil.GetMilisecondsSinceEpoch(ExpiresAt) <= now * 1000L;
}

/// <summary>What a log-in is answered with.</summary>
public class AccessResponse : Model
{
    [Key("token")]
    public string? Token { get; set; }
}
