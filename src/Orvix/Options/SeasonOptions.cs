namespace PellamGames.Orvix;

/// <summary>In which order a player's seasons are told.</summary>
public class ListSeasonParticipantOptions(string state = "") : PagedListOptions(state)
{
    public Options SetAscending(bool ascending) => SetQueryOptions([new("order", ascending ? "asc" : "desc")]);
}

/// <summary>What to tell of the participants on a page.</summary>
public class SeasonParticipantOptions(string state = "") : PagedListOptions(state)
{
    [Option("participant_account_fields")]
    public List<string>? ParticipantAccountFields { get; set; }

    [Option("participant_profile_fields")]
    public List<string>? ParticipantProfileFields { get; set; }
}
