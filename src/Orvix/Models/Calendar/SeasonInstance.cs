namespace PellamGames.Orvix.Models;

/// <summary>How far a season has come.</summary>
public enum SeasonInstanceState
{
    [StrValue("pending")]
    Pending = 0,

    [StrValue("running")]
    Running = 1,

    [StrValue("building")]
    Building = 2,

    [StrValue("completed")]
    Completed = 3,

    [StrValue("error")]
    Error = 4,
}

/// <summary>How far the granting of a season's rewards has come.</summary>
public enum SeasonInstanceRewardState
{
    [StrValue("pending")]
    Pending = 0,

    [StrValue("rewarding")]
    Rewarding = 1,

    [StrValue("completed")]
    Completed = 2,

    [StrValue("error")]
    Error = 3,
}

/// <summary>One run of a season.</summary>
public class SeasonInstance : Model
{
    [Form("name", Rendered = true)]
    public string? Name { get; set; }

    [Form("name")]
    public Localize? NameLocalization { get; set; }

    /// <summary>The template that the run was made from.</summary>
    [Key("season_instance_template_slug")]
    public string? SeasonTypeSlug { get; set; }

    /// <summary>The season that the run belongs to.</summary>
    [Key("season_type_slug")]
    public string? SeasonInstanceTypeSlug { get; set; }

    [Key("state")]
    public SeasonInstanceState State { get; set; }

    [Key("reward_state")]
    public SeasonInstanceRewardState RewardState { get; set; }

    [Form("enabled", Rendered = true)]
    public bool Enabled { get; set; }

    [Form("enabled")]
    public CalendarControlled? EnabledCalendarControlled { get; set; }

    [Key("final_instance_id")]
    public string? FinalInstanceID { get; set; }

    [Key("started_at")]
    public DateTime StartedAt { get; set; }

    [Key("completed_at")]
    public DateTime CompletedAt { get; set; }
}
