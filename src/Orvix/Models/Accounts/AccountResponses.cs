namespace PellamGames.Orvix.Models;

/// <summary>The new account, and a token that signs in to it.</summary>
public class CreateAccountResponse : Model
{
    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("created_at")]
    public DateTime CreatedAt { get; set; }

    [Key("token")]
    public string? Token { get; set; }

    [Key("type")]
    public string? Type { get; set; }
}

/// <summary>A short code that signs in another device for a while.</summary>
public class ShortcodeResponse : Model
{
    [Key("shortcode")]
    public string? Shortcode { get; set; }

    [Key("expires_at")]
    public DateTime ExpiresAt { get; set; }
}

/// <summary>Whether a name is free.</summary>
public class UsernameCheckResponse : Model
{
    [Key("result")]
    public bool Result { get; set; }

    [Key("msg")]
    public string? Message { get; set; }

    public static implicit operator bool(UsernameCheckResponse? response) => response is { Result: true };
}
