using System.Collections.ObjectModel;

namespace PellamGames.Orvix.Models;

/// <summary>Who a player is.</summary>
public class Identity : Model
{
    [Key("avatar")]
    public string? Avatar { get; set; }

    [Key("username")]
    public string? Username { get; set; }

    /// <summary>The name is still the one that the backend made up.</summary>
    [Key("default_username")]
    public bool IsDefaultUsername { get; set; }

    [Key("date_of_birth")]
    public DateTime? DateOfBirth { get; set; }

    [Key("email")]
    public string? Email { get; set; }

    [Key("country")]
    public string? Country { get; set; }

    [Key("language")]
    public string? Language { get; set; }

    [Key("alternate")]
    public ReadOnlyDictionary<string, List<AlternateIdentity>>? Alternate { get; set; }

    [Key("personal_data")]
    public Dictionary<string, object?>? PersonalData { get; set; }
}

/// <summary>Who the player is with another log-in service.</summary>
public class AlternateIdentity : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("username")]
    public string? Username { get; set; }

    [Key("avatar")]
    public string? Avatar { get; set; }

    [Key("email")]
    public string? Email { get; set; }
}

/// <summary>The parts of an identity that shall change; the others are left out.</summary>
public class IdentityUpdate : Model
{
    public static implicit operator IdentityUpdate(Identity identity) =>
        new()
        {
            Avatar = identity.Avatar,
            Username = identity.Username,
            DateOfBirth = identity.DateOfBirth,
            Email = identity.Email,
            Country = identity.Country,
            Language = identity.Language,
            PersonalData = identity.PersonalData,
        };

    [Key("avatar", SerializeNull = false)]
    public string? Avatar { get; set; }

    [Key("username", SerializeNull = false)]
    public string? Username { get; set; }

    [Key("date_of_birth", SerializeNull = false)]
    public DateTime? DateOfBirth { get; set; }

    [Key("email", SerializeNull = false)]
    public string? Email { get; set; }

    [Key("country", SerializeNull = false)]
    public string? Country { get; set; }

    [Key("language", SerializeNull = false)]
    public string? Language { get; set; }

    [Key("personal_data", SerializeNull = false)]
    public Dictionary<string, object?>? PersonalData { get; set; }
}

/// <summary>Who the player is with the publisher's own service.</summary>
public class KxPlayIdentity : Model
{
    [Key("email")]
    public string? Email { get; set; }
}

/// <summary>The parts of that identity that shall change.</summary>
public class KxIdentityUpdate : Model
{
    [Key("email", SerializeNull = false)]
    public string? Email { get; set; }
}
