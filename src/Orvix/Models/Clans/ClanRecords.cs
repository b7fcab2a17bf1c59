namespace PellamGames.Orvix.Models;

/// <summary>A clan's values over one interval.</summary>
public class ClanHistory : History
{
    [Key("clan_id")]
    public string? ClanId { get; set; }

    [Key("rollups")]
    public Dictionary<string, object?>? Rollups { get; set; }
}

/// <summary>A member's values over one interval.</summary>
public class ClanMemberHistory : History
{
    [Key("clan_id")]
    public string? ClanId { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("rollups")]
    public Dictionary<object, object?>? Rollups { get; set; }
}

/// <summary>A clan's place in a ranking.</summary>
public class ClanLeaderboardEntry : LeaderBoardEntryBase
{
    [Key("clan")]
    public Clan? Clan { get; set; }
}

/// <summary>A clan's score and rank.</summary>
public class ClanLeaderboardScoreAndRank : LeaderBoardScoreAndRank
{
    [Key("clan")]
    public Clan? Clan { get; set; }
}

/// <summary>A ranking of clans' members.</summary>
public class ClanMemberLeaderboard : LeaderBoard;

/// <summary>A member's place in a ranking.</summary>
public class ClanMemberLeaderboardEntry : LeaderBoardEntryBase
{
    [Key("clan_member")]
    public ClanMember? Member { get; set; }

    [Key("account")]
    public Account? Account { get; set; }

    [Key("profile")]
    public Profile? Profile { get; set; }
}

/// <summary>A member's score and rank.</summary>
public class ClanMemberLeaderboardScoreAndRank : LeaderBoardScoreAndRank
{
    [Key("clan_member")]
    public ClanMember? Member { get; set; }

    [Key("account")]
    public Account? Account { get; set; }

    [Key("profile")]
    public Profile? Profile { get; set; }
}
