namespace PellamGames.Orvix;

/// <summary>What to tell of an arena's participants.</summary>
public class ArenasParticipantLoadOptions(string state = "") : FieldsOptions(state)
{
    [Option("participant_account_fields")]
    public List<string>? ParticipantAccountField { get; set; } = [];

    [Option("participant_profile_fields")]
    public List<string>? ParticipantProfileField { get; set; } = [];
}

/// <summary>Whose place in a group is asked for.</summary>
public class ArenasGroupParticipantLoadOptions(string state = "") : ArenasParticipantLoadOptions(state)
{
    [Option("owner_id")]
    public string? OwnerId { get; set; }
}

/// <summary>Which page of an owner's past arenas.</summary>
public class ArenasParticipantPageListOptions(string state = "") : PagedListOptions(state)
{
    [Option]
    public ArenasParticipantLoadOptions? FieldOptions { get; set; }
}
