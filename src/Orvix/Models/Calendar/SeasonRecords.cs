/*
 * Holds the records of seasons, of their participants and of the participants' rankings. Most of
 * them only bind keys to properties. The leaderboard also acts: it passes its calls on to the
 * season service of its own Context, so it must have a Context before Show or Around is called.
 * Both calls return pages of leaderboard entries, and each entry carries the participant along
 * with the account and the profile.
 */
using PellamGames.Orvix.Services;

namespace PellamGames.Orvix.Models;

/// <summary>A progression that comes again and again.</summary>
public class SeasonType
{
    [Key("slug")]
    public string? Slug { get; set; }

    /// <summary>
    /// Shares the form name "name" with NameLocalization; the Rendered flag tells the shown text
    /// from the localized form, so the two attributes must be kept in step.
    /// </summary>
    [Form("name", Rendered = true)]
    public string? Name { get; set; }

    [Form("name")]
    public Localize? NameLocalization { get; set; }

    [Form("description", Rendered = true)]
    public string? Description { get; set; }

    /// <summary>
    /// Pairs with Description in the same way: one form name, two shapes, and no Rendered flag
    /// here.
    /// </summary>
    [Form("description")]
    public Localize? DescriptionLocalization { get; set; }
}

/// <summary>A player in one run of a season.</summary>
public class SeasonParticipant : Model
{
    /// <summary>
    /// SeasonInstance binds this same key to SeasonInstanceTypeSlug, while its own SeasonTypeSlug
    /// has the template's key. Compare by key, not by property name.
    /// </summary>
    [Key("season_type_slug")]
    public string? SeasonTypeSlug { get; set; }

    [Key("season_instance_id")]
    public string? SeasonInstanceID { get; set; }

    [Key("account_id")]
    public string? AccountID { get; set; }

    [Key("tier_slug")]
    public string? TierSlug { get; set; }

    [Key("did_participate")]
    public bool DidParticipate { get; set; }

    [Key("score")]
    public long Score { get; set; }
}

/// <summary>A ranking of a season's participants.</summary>
public class SeasonParticipantLeaderboard : LeaderBoard
{
    public Task<SeasonParticipantLeaderboardEntryPageResult?> Show(
        string seasonTypeSlug,
        string leaderboardTypeID,
        SeasonParticipantLeaderboardOptions? options = null
    ) => Seasons.ShowLeaderboard(seasonTypeSlug, leaderboardTypeID, options);

    /// <summary>Names the record's own id as the member; the season service takes any.</summary>
    public Task<SeasonParticipantLeaderboardEntryPageResult?> Around(
        string seasonTypeSlug,
        string leaderboardTypeID,
        SeasonParticipantLeaderboardOptions? options = null
    ) => Seasons.ShowLeaderboardAround(seasonTypeSlug, leaderboardTypeID, Id!, options);

    /// <summary>
    /// Read anew on each call. Show and Around are not async, so without a Context they throw at
    /// once instead of returning a failed task.
    /// </summary>
    SeasonsService Seasons => Context!.Seasons;
}

/// <summary>A participant's place in a ranking.</summary>
public class SeasonParticipantLeaderboardEntry : LeaderBoardEntryBase
{
    [Key("season_participant")]
    public SeasonParticipant? SeasonParticipant { get; set; }

    [Key("account")]
    public Account? Account { get; set; }

    [Key("profile")]
    public Profile? Profile { get; set; }
}

/// <summary>A participant's score and rank.</summary>
public class SeasonParticipandLeaderboardScoreAndRank : LeaderBoardScoreAndRank
{
    [Key("season_participant")]
    public SeasonParticipant? SeasonParticipant { get; set; }

    [Key("profile")]
    public Profile? Profile { get; set; }

    [Key("account")]
    public Account? Account { get; set; }
}

public sealed class SeasonParticipantLeaderboardEntryPageResult()
    : PagedResults<SeasonParticipantLeaderboardEntry>("leaders");

public sealed class SeasonParticipantPagedListResults() : PagedResults<SeasonParticipant>("results");
