namespace PellamGames.Orvix;

/// <summary>Lobbies of one cluster.</summary>
public class LobbyListOption(string state = "") : PagedListOptions(state)
{
    [Option("cluster")]
    public string? Cluster { get; set; }
}

/// <summary>What a new lobby holds.</summary>
public class LobbyCreateOption(string state = "") : Options(state)
{
    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; } = [];

    [Option("slug", OptionType.Body)]
    public string? Slug { get; set; }
}

/// <summary>What to tell of a lobby's members.</summary>
public class LobbyMemberListOption(string state = "") : PagedListOptions(state)
{
    [Option("member_account_fields")]
    public List<string>? MemberAccountFields { get; set; }

    [Option("member_profile_fields")]
    public List<string>? MemberProfileFields { get; set; }
}

/// <summary>What to tell of one member.</summary>
public class LobbyMemberLoadOption(string state = "") : FieldsOptions(state)
{
    [Option("member_account_fields")]
    public List<string>? MemberAccountFields { get; set; }

    [Option("member_profile_fields")]
    public List<string>? MemberProfileFields { get; set; }
}
