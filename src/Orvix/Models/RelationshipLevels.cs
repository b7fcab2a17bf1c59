namespace PellamGames.Orvix.Models;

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
