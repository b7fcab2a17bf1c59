/*
 * Describes the player's friends: the tie to another account, the friend on an outside platform,
 * what that friend is doing, and the user details of Steam, Nintendo Switch and Discord. These are
 * plain records that are filled by their keys and have no logic of their own. The two kinds of tie
 * don't share their keys: the owner is "owner" in one and "owner_account_id" in the other, so a
 * property can't be moved across with its attribute. A key of two steps, as for the environment's
 * id, looks inside a nested map.
 */
namespace PellamGames.Orvix.Models;

/// <summary>How the player stands to another account.</summary>
public class Relationship : EntityModel
{
    [Key("owner")]
    public string? OwnerAccountId { get; set; }

    [Key("account_id")]
    public string? TargetAccountId { get; set; }

    [Key("level")]
    public RelationshipLevels Level { get; set; }

    [Key("account")]
    public Account? TargetAccount { get; set; }
}

/// <summary>A friend on another platform, and the account if there is one.</summary>
public class PlatformRelationship : EntityModel
{
    [Key("owner_account_id")]
    public string? OwnerAccountId { get; set; }

    [Key("target_account_id")]
    public string? TargetAccountId { get; set; }

    [Key("platform")]
    public string? Platform { get; set; }

    [Key("platform_id")]
    public string? PlatformId { get; set; }

    [Key("platform_name")]
    public string? PlatformName { get; set; }

    [Key("platform_data")]
    public Dictionary<string, object?>? PlatformData { get; set; }

    [Key("account")]
    public Account? Account { get; set; }
}

/// <summary>What a friend is doing.</summary>
public class RelationshipSessionStatus : Model
{
    /// <summary>
    /// Typed as object, so whatever was decoded fits: FromWire returns it before any conversion,
    /// and a reader must test its type.
    /// </summary>
    [Key("data")]
    public object? Data { get; set; }

    [Key("current_environment")]
    public bool CurrentEnvironment { get; set; }

    /// <summary>
    /// Taken from the map under "environment"; if that is absent or no map, the property keeps the
    /// value it had.
    /// </summary>
    [Key("environment", "id")]
    public string? EnvironmentId { get; set; }
}

/// <summary>A Steam user, as that platform describes him.</summary>
[SerializationOptions(SerializeNulls = false)]
public class SteamUserData : Model
{
    [Key("personaname")]
    public string? PersonaName { get; set; }

    [Key("steamid")]
    public string? SteamId { get; set; }

    [Key("avatar")]
    public string? Avatar { get; set; }

    [Key("currency")]
    public string? Currency { get; set; }

    [Key("language")]
    public string? Language { get; set; }

    [Key("country")]
    public string? Country { get; set; }

    [Key("state")]
    public string? State { get; set; }
}

/// <summary>A Nintendo Switch user, as that platform describes him.</summary>
[SerializationOptions(SerializeNulls = false)]
public class SwitchUserData : Model
{
    [Key("account_id")]
    public long AccountId { get; set; }

    [Key("nickname")]
    public string? Nickname { get; set; }

    [Key("presence_status")]
    public int PresentStatus { get; set; }

    [Key("is_favorite")]
    public bool IsFavorite { get; set; }

    [Key("is_newly")]
    public bool IsNewly { get; set; }

    [Key("presence_last_update_time")]
    public long PresenseLastUpdateTime { get; set; }
}

/// <summary>A Discord user, as that platform describes him.</summary>
[SerializationOptions(SerializeNulls = false)]
public class DiscordUserData : Model
{
    /// <summary>
    /// An id that comes as text is parsed: "123" becomes 123, while text that is no whole number
    /// fails the read.
    /// </summary>
    [Key("id")]
    public long UserId { get; set; }

    [Key("username")]
    public string? Username { get; set; }

    [Key("discriminator")]
    public string? Discriminator { get; set; }

    [Key("avatar")]
    public string? Avatar { get; set; }

    [Key("is_bot")]
    public bool IsBot { get; set; }
}
