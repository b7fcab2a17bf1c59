/*
 * Calls the backend's endpoints for seasons and raises events when news of them come in. A method
 * fills a Route from its arguments and hands it to a verb of Service, which passes its text, a
 * body and the options to Context.DoRequest; the record comes back in a task and may be null.
 * Route refuses a null, empty, "." or ".." segment with an ArgumentException, thrown by the call
 * itself and not through the task. The events stay silent until RegisterNotifications has tied
 * them to a NotificationService.
 */
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>Progressions that come again and again, with a reward on each tier.</summary>
public sealed class SeasonsService(Context context) : Service(context), INotificationListener
{
    /// <summary>
    /// RegisterNotifications ties these four events to their notifications and gives this service
    /// as the sender. Nothing here moves the work to another thread, so a handler runs wherever the
    /// notification is delivered.
    /// </summary>
    public event EventHandler<SeasonInstanceNotificationArgs>? SeasonReady;
    public event EventHandler<SeasonInstanceNotificationArgs>? SeasonComplete;
    public event EventHandler<SeasonInstanceNotificationArgs>? SeasonRewardsGranted;
    public event EventHandler<SeasonInstanceNotificationArgs>? SeasonDecay;

    /// <summary>
    /// The dollar sign is needed though no value is filled in: Get takes a Route, and an
    /// interpolated text turns into one while a plain string does not.
    /// </summary>
    public Task<List<SeasonType>?> LoadSeasonTypes(Options? options = null) =>
        Get<List<SeasonType>>($"/seasons/types", options);

    public Task<SeasonType?> LoadSeasonType(string seasonTypeSlug, Options? options = null) =>
        Get<SeasonType>($"/seasons/types/{seasonTypeSlug}", options);

    /// <summary>
    /// The slug follows /seasons directly here, while LoadSeasonType puts it after /seasons/types.
    /// A slug with a slash still makes one segment: "spring/1" gives /seasons/spring%2F1/instances.
    /// </summary>
    public Task<PagedResults<SeasonInstance>?> LoadSeasonInstances(
        string seasonTypeSlug,
        PagedListOptions? options = null
    ) => Get<PagedResults<SeasonInstance>>($"/seasons/{seasonTypeSlug}/instances", options);

    public Task<SeasonInstance?> LoadSeasonInstance(
        string seasonTypeSlug,
        string seasonInstanceId,
        FieldsOptions? options = null
    ) => Get<SeasonInstance>($"/seasons/{seasonTypeSlug}/instances/{seasonInstanceId}", options);

    /// <summary>
    /// Reads the participant within one named instance. The paths that join, advance, update or
    /// claim carry the season's type and the account, but no instance id.
    /// </summary>
    public Task<SeasonParticipant?> LoadSeasonInstanceParticipant(
        string seasonTypeSlug,
        string seasonInstanceId,
        string accountId,
        SeasonParticipantLoadOptions? options = null
    ) =>
        Get<SeasonParticipant>(
            $"/seasons/{seasonTypeSlug}/instances/{seasonInstanceId}/participants/{accountId}",
            options
        );

    public Task<SeasonParticipant?> JoinSeason(
        string seasonTypeSlug,
        string accountId,
        SeasonParticipantLoadOptions? options = null
    ) => Post<SeasonParticipant>($"/seasons/{seasonTypeSlug}/participants/{accountId}/join", null, options);

    public Task<SeasonParticipant?> AdvanceTier(string seasonTypeSlug, string accountId, Options? options = null)
    {
        // Stands before Put so that nothing is sent when Context.RequireServer gives null. The
        // InvalidOperationException then leaves the call directly, not through the task. The
        // action is worded to fit between "Attempting to" and "as a client", and the compiler adds
        // AdvanceTier as the method's name.
        RequireServer("advance the tier of the specified account");
        return Put<SeasonParticipant>(
            $"/seasons/{seasonTypeSlug}/participants/{accountId}/advance_tier",
            null,
            options
        );
    }

    public Task<SeasonParticipant?> UpdateParticipant(
        string seasonTypeSlug,
        string accountId,
        ModelUpdate cmds,
        SeasonParticipantLoadOptions? options = null
    ) => Put<SeasonParticipant>($"/seasons/{seasonTypeSlug}/participants/{accountId}", cmds, options);

    /// <summary>
    /// Sends the same PUT as the overload with a ModelUpdate, but with the dictionary as its body.
    /// The keys are typed as object, and dictionary types don't convert into each other, so one
    /// with string keys doesn't fit here.
    /// </summary>
    public Task<SeasonParticipant?> UpdateParticipant(
        string seasonTypeSlug,
        string accountId,
        Dictionary<object, object?> data,
        SeasonParticipantLoadOptions? options = null
    ) => Put<SeasonParticipant>($"/seasons/{seasonTypeSlug}/participants/{accountId}", data, options);

    /// <summary>
    /// Reads the path to which UpdateParticipant writes; the verb alone tells the two requests
    /// apart.
    /// </summary>
    public Task<SeasonParticipantPagedListResults?> ListSeasonParticipantsForAccount(
        string seasonTypeSlug,
        string accountID,
        ListSeasonParticipantOptions? options = null
    ) => Get<SeasonParticipantPagedListResults>($"/seasons/{seasonTypeSlug}/participants/{accountID}", options);

    /// <summary>
    /// Has no body, so whatever narrows the claim beyond the season's type and the account has to
    /// come in the options.
    /// </summary>
    public Task<SeasonParticipant?> ClaimParticipantRewards(
        string seasonTypeSlug,
        string accountID,
        SeasonParticipantClaimOptions? options = null
    ) => Put<SeasonParticipant>($"/seasons/{seasonTypeSlug}/participants/{accountID}/claim", null, options);

    public Task<List<SeasonParticipantLeaderboard>?> LoadLeaderboards(string seasonTypeSlug, Options? options = null) =>
        Get<List<SeasonParticipantLeaderboard>>($"/seasons/types/{seasonTypeSlug}/participant_leaderboards", options);

    public Task<SeasonParticipantLeaderboard?> LoadLeaderboard(
        string seasonTypeSlug,
        string leaderboardTypeID,
        Options? options = null
    ) =>
        Get<SeasonParticipantLeaderboard>(
            $"/seasons/types/{seasonTypeSlug}/participant_leaderboards/{leaderboardTypeID}",
            options
        );

    public Task<SeasonParticipantLeaderboardEntryPageResult?> ShowLeaderboard(
        string seasonTypeSlug,
        string leaderboardTypeID,
        SeasonParticipantLeaderboardOptions? options = null
    ) =>
        Get<SeasonParticipantLeaderboardEntryPageResult>(
            $"/seasons/types/{seasonTypeSlug}/participant_leaderboards/{leaderboardTypeID}/show",
            options
        );

    public Task<SeasonParticipantLeaderboardEntryPageResult?> ShowLeaderboardAround(
        string seasonTypeSlug,
        string leaderboardTypeID,
        string memberID,
        SeasonParticipantLeaderboardOptions? options = null
    ) =>
        Get<SeasonParticipantLeaderboardEntryPageResult>(
            $"/seasons/types/{seasonTypeSlug}/participant_leaderboards/{leaderboardTypeID}/around/{memberID}",
            options
        );

    public Task<SeasonParticipantLeaderboardEntryPageResult?> LoadFriendsLeaderboard(
        string seasonTypeSlug,
        string leaderboardTypeID,
        string memberID,
        SeasonParticipantShowFriendsLeaderboardOptions? options = null
    ) =>
        Get<SeasonParticipantLeaderboardEntryPageResult>(
            $"/seasons/types/{seasonTypeSlug}/participant_leaderboards/{leaderboardTypeID}/friends/{memberID}",
            options
        );

    public Task<LeaderboardMinMedianMax?> GetLeaderboardMinMedianMax(
        string seasonTypeSlug,
        string leaderboardTypeID,
        LeaderBoardOptions? options = null
    ) =>
        Get<LeaderboardMinMedianMax>(
            $"/seasons/types/{seasonTypeSlug}/participant_leaderboards/{leaderboardTypeID}/min_median_max",
            options
        );

    public Task<LeaderBoardPercentiles?> GetLeaderboardPercentiles(
        string seasonTypeSlug,
        string leaderboardTypeID,
        LeaderBoardOptions? options = null
    ) =>
        Get<LeaderBoardPercentiles>(
            $"/seasons/types/{seasonTypeSlug}/participant_leaderboards/{leaderboardTypeID}/percentiles",
            options
        );

    public Task<SeasonParticipandLeaderboardScoreAndRank?> GetLeaderboardScoreAndRank(
        string seasonTypeSlug,
        string leaderboardTypeID,
        string memberID,
        SeasonParticipantLeaderboardOptions? options = null
    ) =>
        Get<SeasonParticipandLeaderboardScoreAndRank>(
            $"/seasons/types/{seasonTypeSlug}/participant_leaderboards/{leaderboardTypeID}/score-and-rank/{memberID}",
            options
        );

    /// <summary>
    /// Asks for one member's standing on several leaderboards. The word bulk takes the segment
    /// where GetLeaderboardScoreAndRank has the leaderboard's id, and the list goes into the body,
    /// as ids, although this is a GET. The ids don't pass through Route, so an empty list isn't
    /// refused here, as it is in UserContentService.LeaderboardScoreAndRankAcross.
    /// </summary>
    public Task<Dictionary<string, SeasonParticipandLeaderboardScoreAndRank>?> GetLeaderboardScoreAndRankAcross(
        string seasonTypeSlug,
        IEnumerable<string> idList,
        string memberID,
        SeasonParticipantLeaderboardOptions? options = null
    ) =>
        Get<Dictionary<string, SeasonParticipandLeaderboardScoreAndRank>>(
            $"/seasons/types/{seasonTypeSlug}/participant_leaderboards/bulk/score-and-rank/{memberID}",
            options,
            new { ids = idList }
        );

    /// <summary>
    /// Has to run before an event can be raised. Each lambda looks up its event when the
    /// notification arrives, so handlers added after this call are reached too, and without any
    /// handler nothing happens.
    /// </summary>
    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification<SeasonInstanceNotificationArgs>("season-instance-ready", (_, args) =>
            SeasonReady?.Invoke(this, args)
        );
        notifications.RegisterNotification<SeasonInstanceNotificationArgs>("season-instance-complete", (_, args) =>
            SeasonComplete?.Invoke(this, args)
        );
        notifications.RegisterNotification<SeasonInstanceNotificationArgs>("season-rewards-granted", (_, args) =>
            SeasonRewardsGranted?.Invoke(this, args)
        );
        notifications.RegisterNotification<SeasonInstanceNotificationArgs>("season-decay", (_, args) =>
            SeasonDecay?.Invoke(this, args)
        );
    }
}

/// <summary>News of a run of a season.</summary>
public sealed class SeasonInstanceNotificationArgs : ContentNotification
{
    /// <summary>
    /// Ties the property to the name season_instance. It stays null when nothing fills it, so a
    /// handler has to check it.
    /// </summary>
    [Key("season_instance")]
    public SeasonInstance? SeasonInstance { get; set; }
}
