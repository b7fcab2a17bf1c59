namespace PellamGames.Orvix.Models;

/// <summary>How close somebody must be to be let in.</summary>
public enum PrivacyLevelTypes
{
    [StrValue("default")]
    Default = 0,

    [StrValue("private")]
    Private = 1,

    [StrValue("mutual")]
    Mutual = 2,

    [StrValue("social")]
    Social = 3,

    [StrValue("public")]
    Public = 4,
}

/// <summary>Who may see or ask what of a player.</summary>
public class PrivacyLevels
{
    [Key("presence")]
    public PresencePrivacyLevels? Presence { get; set; } = new();

    [Key("match")]
    public MatchPrivacyLevels? Match { get; set; } = new();

    [Key("clan")]
    public ClanPrivacyLevels? Clan { get; set; } = new();

    [Key("relationship")]
    public RelationshipPrivacyLevels? Relationship { get; set; } = new();
}

/// <summary>Who may see whether the player is there.</summary>
public class PresencePrivacyLevels
{
    [Key("state")]
    public PrivacyLevelTypes StateLevel { get; set; }
}

/// <summary>Who may invite the player to a match.</summary>
public class MatchPrivacyLevels
{
    [Key("invitation")]
    public PrivacyLevelTypes InvitationLevel { get; set; }
}

/// <summary>Who may invite the player to a clan.</summary>
public class ClanPrivacyLevels
{
    [Key("invitation")]
    public PrivacyLevelTypes InvitationLevel { get; set; }
}

/// <summary>Who may follow the player.</summary>
public class RelationshipPrivacyLevels
{
    [Key("follow")]
    public PrivacyLevelTypes FollowLevel { get; set; }
}
