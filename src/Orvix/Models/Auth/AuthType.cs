namespace PellamGames.Orvix.Models;

/// <summary>The kinds of log-in. A request may name one; unknown stands for the client's default.</summary>
public enum AuthType
{
    [StrValue("")]
    UNKNOWN = 0,

    [StrValue("UUID")]
    UUID = 1,

    [StrValue("anonymous")]
    ANONYMOUS = 2,

    [StrValue("user")]
    ORVIX = 3,

    [StrValue("facebook")]
    FACEBOOK = 4,

    [StrValue("live")]
    LIVE = 5,

    [StrValue("google")]
    GOOGLE = 6,

    [StrValue("steam")]
    STEAM = 7,

    [StrValue("recovery")]
    RECOVERY = 8,

    [StrValue("twitter")]
    TWITTER = 9,

    [StrValue("xb1")]
    XB1 = 10,

    [StrValue("ps4")]
    PS4 = 11,

    [StrValue("agc")]
    APPLE_GAMECENTER = 12,

    [StrValue("custom")]
    CUSTOM = 13,

    [StrValue("shortcode")]
    SHORTCODE = 14,

    [StrValue("external_orvix")]
    EXTERNAL_ORVIX = 15,

    [StrValue("xbox_live")]
    XBOX_LIVE = 16,

    [StrValue("nintendo_service")]
    NINTENDO_SERVICE = 17,

    [StrValue("lego_life")]
    LEGO_LIFE = 18,

    [StrValue("nintendo_account")]
    NINTENDO_ACCOUNT = 19,

    [StrValue("discord")]
    DISCORD = 20,

    [StrValue("twitch")]
    TWITCH = 21,

    [StrValue("epic")]
    EPIC = 22,

    [StrValue("apple_sign_in")]
    APPLE_SIGN_IN = 23,

    [StrValue("kx_network")]
    KX_NETWORK = 24,

    [StrValue("google_pgs")]
    GOOGLE_PLAY = 25,

    [StrValue("apple_vendor_id")]
    APPLE_VENDOR_ID = 26,

    [StrValue("android_app_set_id")]
    ANDROID_APP_SET_ID = 27,
}
