namespace PellamGames.Orvix.Models;

/// <summary>How two players stand to each other.</summary>
public enum RelationshipLevels
{
    [StrValue("unknown")]
    Unknown = 0,

    [StrValue("default")]
    Default = 1,

    [StrValue("blocked")]
    Blocked = 2,

    [StrValue("follower")]
    Follower = 3,

    [StrValue("mutual")]
    Mutual = 4,
}
