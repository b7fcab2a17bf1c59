using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>Players' profiles, their histories and rankings.</summary>
public sealed class ProfileService(Context context) : Service(context), INotificationListener
{
    /// <summary>The backend has news of the player's profile.</summary>
    public event EventHandler<ProfileNotification>? Notified;

    public Task<Profile?> Load(FieldsOptions? options = null, string accountId = "me") =>
        Get<Profile>($"/profiles/{accountId}", options);

    public Task<Profile?> UpdateProfile(ModelUpdate cmds, FieldsOptions? options = null, string accountId = "me") =>
        Put<Profile>($"/profiles/{accountId}", cmds, options);

    public Task NotifyProfile(string accountId, ProfileNotificationModel notification, FieldsOptions? options = null)
    {
        RequireServer("send profile notification");
        return Put($"/profiles/{accountId}/notify", notification, options);
    }

    public Task Notify(BatchProfileNotificationModel notification, FieldsOptions? options = null)
    {
        RequireServer("send profile notification");
        return Put($"/profiles/notify", notification, options);
    }

    public Task<List<Profile>?> BulkLoadProfilesByAccountId(
        IEnumerable<string> idList,
        FieldsOptions? options = null
    ) => Get<List<Profile>>($"/profiles/bulk/{idList:%2C}", options);

    public Task<FileAttachement?> CreateFileAttachment(
        CreateAttachementRequest attachement,
        FieldsOptions? options = null,
        string accountId = "me"
    ) => Post<FileAttachement>($"/profiles/{accountId}/files", attachement, options);

    public Task<FileAttachement?> LoadFileAttachement(
        string nameOrUUID,
        FieldsOptions? options = null,
        string accountId = "me"
    ) => Get<FileAttachement>(FilePath(accountId, nameOrUUID), options);

    public Task<FileAttachement?> UpdateFileAttachement(
        CreateAttachementRequest attachement,
        string nameOrUUID,
        FieldsOptions? options = null,
        string accountId = "me"
    ) => Put<FileAttachement>(FilePath(accountId, nameOrUUID), attachement, options);

    public Task<bool> DeleteFileAttachement(string nameOrUUID, Options? options = null, string accountId = "me") =>
        Succeeds(FilePath(accountId, nameOrUUID), RequestMethod.Delete, null, options);

    public Task<ProfileHistory?> LoadProfileHistory(
        string intervalTypeSlug,
        string history,
        FieldsOptions? options = null,
        string accountId = "me"
    ) => Get<ProfileHistory>($"/profiles/{accountId}/histories/{intervalTypeSlug}/{history}", options);

    public Task<CursorResult<ProfileHistory>?> ListProfileHistories(
        string intervalTypeSlug,
        HistoryListOptions? options = null,
        string accountId = "me"
    ) => Get<CursorResult<ProfileHistory>>($"/profiles/{accountId}/histories/{intervalTypeSlug}", options);

    public Task<SearchResult<Profile>?> Search(string querySlug, SearchOptions? options = null) =>
        Get<SearchResult<Profile>>($"/profiles/search_queries/{querySlug}/run", options);

    public Task<SearchQuery[]?> LoadSearchQueries(Options? options = null) =>
        Get<SearchQuery[]>($"/profiles/search_queries", options);

    public Task<TermCountResult?> LoadTermCounts(string querySlug, string field, TermsCountOptions? options = null) =>
        Get<TermCountResult>(
            $"/profiles/search_queries/{querySlug}/term_count/{field}",
            options ?? SearchOptions.Default
        );

    public Task<SearchQueryDetails?> LoadSearchQuery(string querySlug, Options? options = null) =>
        Get<SearchQueryDetails>($"/profiles/search_queries/{querySlug}", options);

    public Task<ProfileLeaderBoard?> LoadLeaderboard(string slug, Options? options = null) =>
        Get<ProfileLeaderBoard>($"/leaderboards/{slug}", options);

    public Task<ProfileLeaderBoard[]?> LoadLeaderboards(Options? options = null) =>
        Get<ProfileLeaderBoard[]>($"/leaderboards", options);

    public Task<ProfileLeaderBoardPageResult?> ShowLeaderboard(
        string slug,
        ProfileLeaderBoardOptions? options = null
    ) => Get<ProfileLeaderBoardPageResult>($"/leaderboards/{slug}/show", options);

    public Task<ProfileLeaderBoardPageResult?> ShowLeaderboardFriends(
        string slug,
        ProfileLeaderBoardShowFriendsOptions? options = null
    ) => Get<ProfileLeaderBoardPageResult>($"/leaderboards/{slug}/friends", options);

    public Task<ProfileLeaderBoardPageResult?> ShowLeaderboardAround(
        string slug,
        ProfileLeaderBoardOptions? options = null,
        string playerId = "me"
    ) => Get<ProfileLeaderBoardPageResult>($"/leaderboards/{slug}/around/{playerId}", options);

    public Task<LeaderboardMinMedianMax?> ShowLeaderboardMinMedianMax(
        string slug,
        ProfileLeaderBoardOptions? options = null
    ) => Get<LeaderboardMinMedianMax>($"/leaderboards/{slug}/min_median_max", options);

    public Task<LeaderBoardPercentiles?> ShowLeaderboardPercentiles(
        string slug,
        ProfileLeaderBoardOptions? options = null
    ) => Get<LeaderBoardPercentiles>($"/leaderboards/{slug}/percentiles", options);

    public Task<ProfileLeaderBoardScoreAndRank?> ShowLeaderboardScoreAndRank(
        string slug,
        ProfileLeaderBoardOptions? options = null,
        string accountId = "me"
    ) => Get<ProfileLeaderBoardScoreAndRank>($"/leaderboards/{slug}/score-and-rank/{accountId}", options);

    public Task<Dictionary<string, ProfileLeaderBoardScoreAndRank>?> ShowLeaderboardBulkScoreAndRank(
        IEnumerable<string> slugs,
        ProfileLeaderBoardOptions? options = null,
        string accountId = "me"
    ) =>
        Get<Dictionary<string, ProfileLeaderBoardScoreAndRank>>(
            $"/leaderboards/bulk/{slugs}/score-and-rank/{accountId}",
            options
        );

    public void RegisterNotifications(NotificationService notifications) =>
        notifications.RegisterNotification("profile-notification", (_, notification) =>
            Notified?.Invoke(this, new ProfileNotification(notification))
        );

    static Route FilePath(string accountId, string nameOrUUID) => $"/profiles/{accountId}/files/{nameOrUUID}";
}
