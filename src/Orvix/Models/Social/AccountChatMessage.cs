namespace PellamGames.Orvix.Models;

/// <summary>A message from one player to another.</summary>
public class AccountChatMessage : Model
{
    [Key("created_at")]
    public DateTime CreatedAt { get; set; }

    [Key("account_id")]
    public string? FromAccountId { get; set; }

    [Key("to_account_id")]
    public string? ToAccountId { get; set; }

    [Key("text")]
    public string? Text { get; set; }

    /// <summary>What the sender has added, if it is a map.</summary>
    [Form("data")]
    public Dictionary<object, object?>? Data { get; set; }
}
