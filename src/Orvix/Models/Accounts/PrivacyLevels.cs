namespace PellamGames.Orvix.Models;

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

public class PresencePrivacyLevels
{
    [Key("state")]
    public PrivacyLevelTypes StateLevel { get; set; }
}

public class MatchPrivacyLevels
{
    [Key("invitation")]
    public PrivacyLevelTypes InvitationLevel { get; set; }
}

public class ClanPrivacyLevels
{
    [Key("invitation")]
    public PrivacyLevelTypes InvitationLevel { get; set; }
}

public class RelationshipPrivacyLevels
{
    [Key("follow")]
    public PrivacyLevelTypes FollowLevel { get; set; }
}
