namespace PellamGames.Orvix;

/// <summary>Which clans of an account, by where its membership stands.</summary>
public class ClansForAccountPagedListOptions(string state = "") : PagedListOptions(state)
{
    [Option("statuses")]
    public List<ClanMemberStatus>? Statuses { get; set; } = [];
}

/// <summary>What to tell of an account's memberships.</summary>
public class ClanMembershipsForAccountPagedListOptions(string state = "") : PagedListOptions(state)
{
    [Option("clan_fields")]
    public List<string>? ClanFields { get; set; } = [];

    [Option("member_account_fields")]
    public List<string>? MemberAccountFields { get; set; } = [];

    [Option("member_profile_fields")]
    public List<string>? MemberProfileFields { get; set; } = [];
}

/// <summary>Which members of a clan, and what to tell of them.</summary>
public class ClanMemberListOptions(string state = "") : PagedListOptions(state)
{
    [Option("member_account_fields")]
    public List<string>? MemberAccountFields { get; set; } = [];

    [Option("member_profile_fields")]
    public List<string>? MemberProfileFields { get; set; } = [];

    [Option("statuses")]
    public List<ClanMemberStatus>? Statuses { get; set; } = [];
}

/// <summary>What to tell of a clan's member.</summary>
public class ClanMemberLoadOptions(string state = "") : FieldsOptions(state)
{
    [Option("member_account_fields")]
    public List<string>? MemberAccountFields { get; set; } = [];

    [Option("member_profile_fields")]
    public List<string>? MemberProfileFields { get; set; } = [];
}

/// <summary>What to tell of ranked members.</summary>
public class ClanMemberLeaderboardOptions(string state = "") : LeaderBoardOptions(state)
{
    [Option("account_fields")]
    public IEnumerable<string>? AccountFields { get; set; }

    [Option("profile_fields")]
    public IEnumerable<string>? ProfileFields { get; set; }
}
