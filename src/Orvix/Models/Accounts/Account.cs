using System.Collections.ObjectModel;

namespace PellamGames.Orvix.Models;

/// <summary>A player's account.</summary>
public class Account : EntityModel
{
    [Key("deleted")]
    public bool IsDeleted { get; set; }

    /// <summary>The id that other players see.</summary>
    [Key("public_id")]
    public string? PublicId { get; set; }

    [Key("identity")]
    public Identity? Identity { get; set; }

    [Key("email_verification")]
    public EmailVerifications? EmailVerification { get; set; }

    [Key("opt_ins")]
    public OptIns? OptIns { get; set; }

    /// <summary>The linked log-ins of each kind.</summary>
    [Key("auth")]
    public ReadOnlyDictionary<string, List<AuthIdContainer>>? Auth { get; set; }

    [Key("restriction_status")]
    public ReadOnlyDictionary<string, AccountRestriction>? Restrictions { get; set; }

    [Key("external_accounts")]
    public ReadOnlyDictionary<string, object?>? ExternalAccounts { get; set; }

    [Key("environment")]
    public ReadOnlyDictionary<string, object?>? Environment { get; set; }

    [Key("presence_state")]
    public long PresenceState { get; set; }

    [Key("visibility_state")]
    public long VisibilityState { get; set; }

    [Key("points")]
    public long Points { get; set; }

    [Key("state")]
    public string? State { get; set; }

    [Key("kxplay_data_synced")]
    public bool IsKxPlayDataSynced { get; set; }

    [Key("kxplay_identity")]
    public KxPlayIdentity? KxPlayIdentity { get; set; }

    [Key("state_data")]
    public ReadOnlyDictionary<string, object?>? StateData { get; set; }

    [Key("presence")]
    public string? Presence { get; set; }

    [Key("visibility")]
    public string? Visibility { get; set; }

    [Key("connections")]
    public ReadOnlyCollection<Connections>? Connections { get; set; }

    [Key("privacy_levels")]
    public PrivacyLevels? PrivacyLevels { get; set; }
}

/// <summary>Whether the player has confirmed the e-mail address.</summary>
public class EmailVerifications : Model
{
    [Key("state")]
    public string? State { get; set; }
}

/// <summary>What the player has agreed to receive.</summary>
public class OptIns : Model
{
    [Key("kxplay_optin")]
    public bool IsKxPlayOptin { get; set; }
}

/// <summary>One linked log-in.</summary>
public class AuthIdContainer : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("created_at")]
    public DateTime CreatedAt { get; set; }

    [Key("external_env_slug")]
    public string? ExternalEnvSlug { get; set; }
}

/// <summary>What an account may not do, and until when.</summary>
public class AccountRestriction : Model
{
    [Key("restriction_end_date")]
    public DateTime RestrictionEndDate { get; set; }

    [Key("data")]
    public ReadOnlyDictionary<string, object?>? ServerData { get; set; }

    [Key("is_restricted")]
    public bool IsRestricted { get; set; }
}

/// <summary>The units of a restriction's length.</summary>
public enum RestrictionUnits
{
    [StrValue("seconds")]
    Seconds = 0,

    [StrValue("minutes")]
    Minutes = 1,

    [StrValue("hours")]
    Hours = 2,

    [StrValue("days")]
    Days = 3,

    [StrValue("weeks")]
    Weeks = 4,
}

/// <summary>A kind of restriction, and how long it usually lasts.</summary>
public class RestrictionType : EntityModel
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("default_is_permanent")]
    public bool DefaultIsPermanent { get; set; }

    [Key("default_duration")]
    public int DefaultDuration { get; set; }

    [Key("default_units")]
    public RestrictionUnits DefaultUnits { get; set; }
}
