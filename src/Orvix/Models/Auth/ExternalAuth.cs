using System.Collections.Specialized;

namespace PellamGames.Orvix.Models;

/// <summary>A credential of another log-in service.</summary>
public abstract class ExternalAuth(AuthType authType) : Auth(authType);

/// <summary>A service whose whole credential is one text.</summary>
public abstract class TokenAuth(AuthType authType, string token) : ExternalAuth(authType)
{
    public override object GetAuthData() => token;
}

/// <summary>A service whose credential has several parts; those that may be absent are then left out.</summary>
public abstract class PartsAuth(AuthType authType, params (string Key, object? Value)[] parts) : ExternalAuth(authType)
{
    public override object GetAuthData() =>
        parts.Where(part => part.Value != null).ToDictionary(part => part.Key, part => part.Value);
}

public class AuthAndroidAppSetId(string token) : TokenAuth(AuthType.ANDROID_APP_SET_ID, token);

public class AuthAppleVendorId(string token) : TokenAuth(AuthType.APPLE_VENDOR_ID, token);

public class AuthCustom(string token) : TokenAuth(AuthType.CUSTOM, token);

public class AuthDiscord(string token) : TokenAuth(AuthType.DISCORD, token);

public class AuthEpic(string token) : TokenAuth(AuthType.EPIC, token);

public class AuthGooglePGS(string token) : TokenAuth(AuthType.GOOGLE_PLAY, token);

public class AuthGooglePlay(string token) : TokenAuth(AuthType.GOOGLE, token);

public class AuthKXNetwork(string token) : TokenAuth(AuthType.KX_NETWORK, token);

public class AuthLegoLife(string token) : TokenAuth(AuthType.LEGO_LIFE, token);

public class AuthLive(string token) : TokenAuth(AuthType.LIVE, token);

public class AuthPS4(string token, AuthType authType = AuthType.PS4) : TokenAuth(authType, token);

public class AuthPS5(string token) : AuthPS4(token);

public class AuthSteam(string userTicket) : TokenAuth(AuthType.STEAM, userTicket);

public class AuthXboxLive(string token) : TokenAuth(AuthType.XBOX_LIVE, token);

public class AuthAppleGameCenter(
    string bundleId,
    string playerId,
    string publicKeyUrl,
    string salt,
    string signature,
    int timestamp
)
    : PartsAuth(
        AuthType.APPLE_GAMECENTER,
        ("player_id", playerId),
        ("bundle_id", bundleId),
        ("public_key_url", publicKeyUrl),
        ("signature", signature),
        ("salt", salt),
        ("timestamp", timestamp)
    );

public class AuthAppleSignIn(string identityToken, string? nonce = null)
    : PartsAuth(AuthType.APPLE_SIGN_IN, ("identity_token", identityToken), ("nonce", nonce));

public class AuthExternalOrvix(string environmentSlug, Auth auth)
    : PartsAuth(AuthType.EXTERNAL_ORVIX, ("environment_slug", environmentSlug), ("auth", auth.GetRequestData()))
{
    public override void GetAuthHeaders(NameValueCollection headers) => auth.GetAuthHeaders(headers);
}

public class AuthNintendoAccount(string idToken, string? nickname = null)
    : PartsAuth(AuthType.NINTENDO_ACCOUNT, ("id_token", idToken), ("username", nickname));

public class AuthNintendoService(string idToken, string? nickname = null, string? email = null)
    : PartsAuth(AuthType.NINTENDO_SERVICE, ("nsa_id_token", idToken), ("username", nickname), ("email", email));

public class AuthShortcode(string email, string code) : PartsAuth(AuthType.SHORTCODE, ("email", email), ("code", code));

public class AuthTwitch(string token, string? nonce = null)
    : PartsAuth(AuthType.TWITCH, ("id_token", token), ("nonce", nonce));

public class AuthTwitter(string accessTokenKey, string accessTokenSecret)
    : PartsAuth(AuthType.TWITTER, ("access_token_key", accessTokenKey), ("access_token_secret", accessTokenSecret));

/// <summary>How much the service may follow the player.</summary>
public enum FacebookLoginTracking
{
    [StrValue("enabled")]
    ENABLED = 0,

    [StrValue("limited")]
    LIMITED = 1,
}

public abstract class AuthFacebookBase(FacebookLoginTracking tracking) : ExternalAuth(AuthType.FACEBOOK)
{
    public FacebookLoginTracking FacebookLoginTracking { get; } = tracking;
}

public class AuthFacebook(string token) : AuthFacebookBase(FacebookLoginTracking.ENABLED)
{
    public override object GetAuthData() => token;
}

public class AuthFacebookLimited(string idToken, string? nonce = null) : AuthFacebookBase(FacebookLoginTracking.LIMITED)
{
    public override object GetAuthData()
    {
        var data = new Dictionary<string, object?>
        {
            ["id_token"] = idToken,
            ["login_tracking"] = TypeConverter.GetString(FacebookLoginTracking),
        };
        if (nonce != null)
            data["nonce"] = nonce;
        return data;
    }
}

/// <summary>Its token travels as a header.</summary>
public class AuthXB1SeriesX(string token) : ExternalAuth(AuthType.XB1)
{
    public override object GetAuthData() => "header-authorization";

    public override void GetAuthHeaders(NameValueCollection headers) => headers["authorization"] = token;
}
