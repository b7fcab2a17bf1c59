namespace PellamGames.Orvix.Models;

/// <summary>Where a participant goes when an arena ends.</summary>
public enum ArenaParticipantTransition
{
    [StrValue("promote")]
    Promote = 0,

    [StrValue("demote")]
    Demote = 1,

    [StrValue("static")]
    Static = 2,
}

/// <summary>A player or a clan in one run of an arena.</summary>
public class ArenaParticipant : EntityModel
{
    [Key("arena_type_slug")]
    public string? ArenaTypeSlug { get; set; }

    [Key("arena_instance_id")]
    public string? ArenaInstanceId { get; set; }

    [Key("group_id")]
    public string? GroupId { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("finalized_rank")]
    public int FinalizedRank { get; set; }

    [Key("finalized_transition")]
    public ArenaParticipantTransition? FinalizedTransition { get; set; }

    [Key("score")]
    public int Score { get; set; }

    [Key("score_updated_at")]
    public DateTime? ScoreUpdatedAt { get; set; }

    [Key("tier_slug")]
    public string? TierSlug { get; set; }

    [Key("account")]
    public Account? Account { get; set; }

    [Key("profile")]
    public Profile? Profile { get; set; }
}

/// <summary>A participant's present place.</summary>
public class RankedArenaParticipant : Model
{
    [Key("participant")]
    public ArenaParticipant? Participant { get; set; }

    [Key("rank")]
    public int Rank { get; set; }

    [Key("transition")]
    public ArenaParticipantTransition? FinalizedTransition { get; set; }
}

/// <summary>Those who compete with each other in a tier.</summary>
public class ArenaGroup : EntityModel
{
    [Key("arena_type_slug")]
    public string? ArenaTypeSlug { get; set; }

    [Key("tier_slug")]
    public string? TierSlug { get; set; }

    [Key("arena_instance_id")]
    public string? ArenaInstanceId { get; set; }

    [Key("participants")]
    public List<string>? Participant { get; set; }

    [Key("participant_count")]
    public int ParticipantCount { get; set; }

    [Key("index")]
    public int Index { get; set; }
}

/// <summary>What a game server writes into a run of an arena.</summary>
public class ArenaInstanceModel : Model
{
    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }
}

public sealed class ArenasPageResult() : PagedResults<ArenaInstance>("arena_instances");

public sealed class ArenaParticipantPageResult() : PagedResults<ArenaParticipant>("arena_participants");

public sealed class ArenaGroupPageResult() : PagedResults<ArenaGroup>("arena_groups");
