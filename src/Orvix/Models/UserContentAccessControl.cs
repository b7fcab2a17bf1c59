namespace PellamGames.Orvix.Models;

/// <summary>Who may read and write a piece of user content.</summary>
public class UserContentAccessControl : Model
{
    [Key("read")]
    public UserContentAccessList? ReadAccess { get; set; }

    [Key("write")]
    public UserContentAccessList? WriteAccess { get; set; }
}

/// <summary>The accounts and clans that have an access.</summary>
public class UserContentAccessList : Model
{
    [Key("friends")]
    public bool Friends { get; set; }

    [Key("users")]
    public List<string>? Users { get; set; }

    [Key("clans")]
    public List<string>? Clans { get; set; }
}
