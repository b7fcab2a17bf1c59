namespace PellamGames.Orvix.Models;

/// <summary>Something that players can achieve.</summary>
public class Achievement : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("tagline")]
    public string? TagLine { get; set; }

    [Key("points")]
    public int Points { get; set; }

    [Key("image_url")]
    public string? ImageUrl { get; set; }

    [Key("tracked_stat")]
    public string? TrackedStat { get; set; }

    [Key("threshold")]
    public long Threshold { get; set; }

    [Key("is_time_limited")]
    public bool IsTimeLimited { get; set; }

    [Key("start_at")]
    public DateTime? StartAt { get; set; }

    [Key("end_at")]
    public DateTime? EndAt { get; set; }
}

/// <summary>How far a player has come towards an achievement.</summary>
public class AwardedAchievement : ContextModel
{
    [Key("account_id")]
    public string? AcountId { get; set; }

    [Key("progress")]
    public double Progress { get; set; }

    [Key("awarded")]
    public bool IsAwarded { get; set; }

    [Key("achievement_id")]
    public string? AchievementId { get; set; }

    [Key("achievement")]
    public Achievement? Achievement { get; set; }

    /// <summary>Asks for the achievement unless it came along.</summary>
    public async Task<Achievement?> LoadAchievement()
    {
        if (string.IsNullOrEmpty(AchievementId))
            Achievement = null;
        else
            Achievement ??= await Context!
                .Achievements.Load(AchievementId, new Options("LoadAchievement"))
                .ConfigureAwait(false);
        return Achievement;
    }
}
