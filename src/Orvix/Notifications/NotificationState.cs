namespace PellamGames.Orvix;

/// <summary>Whether the player has read a notification.</summary>
public enum NotificationState
{
    [StrValue("unknown")]
    None = 0,

    [StrValue("new")]
    New = 1,

    [StrValue("read")]
    Read = 2,
}
