/*
 * Describes a kind of clan with its limits, roles and member attributes, and the data with which a
 * clan is founded. ClanType only carries the rules; nothing here checks a clan or a registration
 * against them. A ClanRegistration can hold a ClanCreatorData, so that the founder's membership
 * gets its data along with the clan.
 */
namespace PellamGames.Orvix.Models;

/// <summary>A kind of clan, and the rules that the backend keeps for it.</summary>
public class ClanType : SearchType
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("use_tags")]
    public bool UseTags { get; set; }

    /// <summary>
    /// Null means that no length is given, which differs from a length of zero.
    /// </summary>
    [Key("tag_length")]
    public int? TagLength { get; set; }

    [Key("notify_when_idle")]
    public bool NotifyWhenIdle { get; set; }

    [Key("days_until_idle")]
    public int DaysUntilIdle { get; set; }

    [Key("auto_join")]
    public bool AutoJoin { get; set; }

    [Key("use_kicked_state")]
    public bool UseKickedState { get; set; }

    [Key("use_rejected_state")]
    public bool UseRejectedState { get; set; }

    /// <summary>
    /// Has the same unsigned type as Clan.MemberCount, so the two compare directly. Zero is also
    /// the value when no limit was filled in.
    /// </summary>
    [Key("member_limit")]
    public uint MemberLimit { get; set; }

    /// <summary>The role of whoever founds a clan.</summary>
    [Key("creator_role")]
    public string? CreatorRole { get; set; }

    [Key("default_role")]
    public string? DefaultRole { get; set; }

    [Key("application_expiration")]
    public uint ApplicationExpiration { get; set; }

    [Key("member_attributes")]
    public List<ClanAttribute>? Attributes { get; set; }

    [Key("member_roles")]
    public List<ClanRole>? Roles { get; set; }

    /// <summary>
    /// One key can hold several configurations. The map is null until it is filled in.
    /// </summary>
    [Key("events")]
    public Dictionary<string, List<EventNotificationConfig>>? Events { get; set; }
}

/// <summary>What a role has of an attribute.</summary>
public class ClanRoleAttribute : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>An attribute that members can have.</summary>
public class ClanAttribute : ClanRoleAttribute
{
    /// <summary>
    /// Comes on top of the inherited slug and data. The entries of ClanRole.Attributes are typed as
    /// the base class, so they offer no name.
    /// </summary>
    [Key("name")]
    public string? Name { get; set; }
}

/// <summary>A clan that is to be founded.</summary>
public class ClanRegistration : Model
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("avatar")]
    public string? Avatar { get; set; }

    /// <summary>
    /// An enum can't be null, so a registration that never sets this holds Unknown.
    /// </summary>
    [Key("recruitment_state")]
    public ClanRecruitmentState RecruitmentState { get; set; }

    /// <summary>
    /// A null is left out instead of being sent as null. An empty map is not null, so this flag
    /// doesn't hold it back.
    /// </summary>
    [Key("data", SerializeNull = false)]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("clan_creator", SerializeNull = false)]
    public ClanCreatorData? ClanCreator { get; set; }
}

/// <summary>What the founder's membership holds from the start.</summary>
public class ClanCreatorData : Model
{
    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    /// <summary>
    /// Neither this nor Data has the SerializeNull flag that the registration's own optional parts
    /// carry.
    /// </summary>
    [Key("server_data")]
    public Dictionary<string, object?>? ServerData { get; set; }
}

public sealed class ClanPagedResult() : PagedResults<Clan>("clans");
