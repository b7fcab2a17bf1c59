using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>Which interval and group of a ranking.</summary>
public class BaseLeaderBoardOptions(string state = "") : Options(state)
{
    [Option("history")]
    public string? History { get; set; }

    [Option("order")]
    public Sort Order { get; set; }

    public Options SetGroupValue(string name, string? value) => SetQueryOptions($"group.{name}", value);

    public Options SetGroupValue(IEnumerable<KeyValuePair<string, string?>> values)
    {
        foreach (var (name, value) in values)
            SetGroupValue(name, value);
        return this;
    }
}

/// <summary>Which page of a ranking.</summary>
public class LeaderBoardOptions(string state = "") : BaseLeaderBoardOptions(state)
{
    [Option("page")]
    public int Page { get; set; } = 1;

    [Option("count")]
    public int Count { get; set; } = 25;

    [Option("fields")]
    public IEnumerable<string>? Fields { get; set; }
}

/// <summary>What to tell of the ranked players.</summary>
public class ProfileLeaderBoardOptions(string state = "") : LeaderBoardOptions(state)
{
    [Option("account_fields")]
    public IEnumerable<string>? AccountFields { get; set; }
}

/// <summary>A ranking among friends.</summary>
public class ProfileLeaderBoardShowFriendsOptions(string state = "") : ProfileLeaderBoardOptions(state)
{
    [Option("hide_unranked")]
    public bool HideUnranked { get; set; }
}

/// <summary>What to tell of a season's ranked participants.</summary>
public class SeasonParticipantLeaderboardOptions(string state = "") : LeaderBoardOptions(state)
{
    [Option("participant_account_fields")]
    public IEnumerable<string>? AccountFields { get; set; }

    [Option("participant_profile_fields")]
    public IEnumerable<string>? ProfileFields { get; set; }
}

/// <summary>A season's ranking among those who stand in a relationship.</summary>
public class SeasonParticipantFriendsLeaderboardOptions(string state = "") : SeasonParticipantLeaderboardOptions(state)
{
    [Option("relationship")]
    public RelationshipLevels? Relationship { get; set; }
}

/// <summary>The same, with or without those who have no rank.</summary>
public class SeasonParticipantShowFriendsLeaderboardOptions(string state = "")
    : SeasonParticipantFriendsLeaderboardOptions(state)
{
    [Option("hide_unranked")]
    public bool HideUnranked { get; set; }
}

/// <summary>What to tell of a season's participants.</summary>
public class SeasonParticipantLoadOptions(string state = "") : Options(state)
{
    [Option("fields")]
    public IEnumerable<string>? Fields { get; set; }

    [Option("participant_account_fields")]
    public IEnumerable<string>? ParticipantAccountFields { get; set; }

    [Option("participant_profile_fields")]
    public IEnumerable<string>? ParticipantProfileFields { get; set; }
}

/// <summary>Which reward of a season is claimed.</summary>
public class SeasonParticipantClaimOptions(string state = "") : SeasonParticipantLoadOptions(state)
{
    [Option("tier_slug", OptionType.Body)]
    public string? TierSlug { get; set; }

    [Option("reward_slug", OptionType.Body)]
    public string? RewardSlug { get; set; }

    [Option("season_instance_id", OptionType.Body)]
    public string? SeasonInstanceId { get; set; }

    [Option("is_final_reward", OptionType.Body)]
    public bool? isFinalReward { get; set; }
}
