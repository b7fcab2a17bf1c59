namespace PellamGames.Orvix;

/// <summary>Who founds or joins a party.</summary>
public class PartyCreateJoinOptions(string state = "") : Options(state)
{
    [Option("account_id", OptionType.Body)]
    public string? AccountId { get; set; }
}

/// <summary>Who is invited to a party.</summary>
public class PartyInviteOptions(string state = "") : Options(state)
{
    [Option("accounts", OptionType.Body)]
    public List<string>? Accounts { get; set; } = [];
}

/// <summary>Whose parties, or which, are searched for.</summary>
public class PartySearchOptions(string state = "") : Options(state)
{
    [Option("accounts", OptionType.Body)]
    public List<string>? Accounts { get; set; } = [];

    [Option("parties", OptionType.Body)]
    public List<string>? Parties { get; set; } = [];

    [Option("party_type_slug", OptionType.Body)]
    public string? PartyTypeSlug { get; set; }
}
