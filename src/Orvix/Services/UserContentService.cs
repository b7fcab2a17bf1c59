/*
 * Calls the backend's endpoints for what players make: items with their versions, files, ratings,
 * histories, leaderboards and searches, and the channels of their events. A method builds a Route
 * and gives it to a verb of Service, which sends it through Context. An answer that is a single
 * item passes through Keep, which can store it by its id in Context.ObjectCache; versions, pages
 * and other records go straight to the caller. PlaceOf and Of hold two rules that several methods
 * share: where files lie, and which version a request is about.
 */
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>
/// What players make and share: items with versions, files and ratings. An item that was asked for by itself is kept, so
/// that its events and subscriptions can give it.
/// </summary>
public sealed class UserContentService(Context context) : Service(context)
{
    /// <summary>
    /// The body's members carry the names that are sent. The second takes its name from the
    /// parameter, so renaming the parameter would rename the member too.
    /// </summary>
    public Task<UserContentItem?> CreateItem(
        string typeSlug,
        string name,
        UserContentItemCreateOptions? options = null
    ) => Keep(Post<UserContentItem>($"/content/items", new { type_slug = typeSlug, name }, options));

    /// <summary>
    /// The task underneath carries an OrvixResponse, but its declared type shows callers no more
    /// than that the request is over.
    /// </summary>
    public Task DeleteItem(string itemId, Options? options = null) => Delete($"/content/items/{itemId}", options);

    public Task<UserContentItem?> LoadItem(string itemId, UserContentItemLoadOptions? options = null) =>
        Keep(Get<UserContentItem>($"/content/items/{itemId}", options), options);

    /// <summary>
    /// The options go to Put and to Keep, for Keep has to see whether fields were named. With one
    /// field named, the item is returned but not stored; with null options or no fields, it is
    /// stored under its id.
    /// </summary>
    public Task<UserContentItem?> UpdateItem(string itemId, ModelUpdate update, FieldsOptions? options = null) =>
        Keep(Put<UserContentItem>($"/content/items/{itemId}", update, options), options);

    public Task<UserContentItem?> UpdateItem(
        string itemId,
        Dictionary<string, object?> data,
        FieldsOptions? options = null
    ) => Keep(Put<UserContentItem>($"/content/items/{itemId}", data, options), options);

    /// <summary>
    /// Keep is given no options here, so the item in the answer is stored whenever it has an id, in
    /// place of what lay there under the same id.
    /// </summary>
    public Task<UserContentItem?> SetItemAccessControl(
        string itemId,
        UserContentAccessControl accessControl,
        Options? options = null
    ) => Keep(Put<UserContentItem>($"/content/items/{itemId}/acl", accessControl, options));

    public Task<UserContentItem?> ShareItem(string itemId, VersionOptions? options = null) =>
        Keep(Put<UserContentItem>($"/content/items/{itemId}/share", null, options));

    public Task<UserContentItem?> UnShareItem(string itemId, VersionOptions? options = null) =>
        Keep(Put<UserContentItem>($"/content/items/{itemId}/unshare", null, options));

    public Task<UserContentItem?> Publish(string itemId, VersionOptions? options = null) =>
        Keep(Put<UserContentItem>($"/content/items/{itemId}/publish", null, options));

    public Task<UserContentItem?> UnPublish(string itemId, VersionOptions? options = null) =>
        Keep(Put<UserContentItem>($"/content/items/{itemId}/unpublish", null, options));

    /// <summary>
    /// The answer is read as the whole item and not as the new version, so it can be kept like any
    /// other item.
    /// </summary>
    public Task<UserContentItem?> CreateVersion(string itemId, UserContentVersionCreateOptions? options = null) =>
        Keep(Post<UserContentItem>($"/content/items/{itemId}/versions", null, options));

    /// <summary>
    /// Here too the answer is the item, without being asked for separately, and it replaces the one
    /// that was stored.
    /// </summary>
    public Task<UserContentItem?> DeleteVersion(string itemId, string versionId, Options? options = null) =>
        Keep(Delete<UserContentItem>($"/content/items/{itemId}/versions/{versionId}", options));

    /// <summary>
    /// Versions don't go through Keep. A version read or changed here leaves the stored item as it
    /// was.
    /// </summary>
    public Task<UserContentVersion?> LoadVersion(string itemId, string versionId, FieldsOptions? options = null) =>
        Get<UserContentVersion>($"/content/items/{itemId}/versions/{versionId}", options);

    /// <summary>With <see cref="PagedListOptions"/>, it gives the page that they name.</summary>
    public Task<UserContentVersionPage?> LoadVersions(string itemId, FieldsOptions? options = null) =>
        Get<UserContentVersionPage>($"/content/items/{itemId}/versions", options);

    public Task<UserContentVersion?> UpdateVersion(
        string itemId,
        string versionId,
        ModelUpdate commands,
        FieldsOptions? options = null
    ) => Put<UserContentVersion>($"/content/items/{itemId}/versions/{versionId}", commands, options);

    public Task<UserContentVersion?> UpdateVersion(
        string itemId,
        string versionId,
        Dictionary<string, object?> data,
        FieldsOptions? options = null
    ) => Put<UserContentVersion>($"/content/items/{itemId}/versions/{versionId}", data, options);

    /// <summary>
    /// Uses the same endpoint as ShareItem. The version isn't in the path but in the options, where
    /// Of puts it, and the answer is read as a version, so nothing is stored. The three methods
    /// that follow work in the same way.
    /// </summary>
    public Task<UserContentVersion?> ShareVersion(string itemId, string versionId, VersionOptions? options = null) =>
        Put<UserContentVersion>($"/content/items/{itemId}/share", null, Of(versionId, options));

    public Task<UserContentVersion?> UnshareVersion(string itemId, string versionId, VersionOptions? options = null) =>
        Put<UserContentVersion>($"/content/items/{itemId}/unshare", null, Of(versionId, options));

    public Task<UserContentVersion?> PublishVersion(string itemId, string versionId, VersionOptions? options = null) =>
        Put<UserContentVersion>($"/content/items/{itemId}/publish", null, Of(versionId, options));

    public Task<UserContentVersion?> UnpublishVersion(
        string itemId,
        string versionId,
        VersionOptions? options = null
    ) => Put<UserContentVersion>($"/content/items/{itemId}/unpublish", null, Of(versionId, options));

    /// <summary>
    /// The options come first, so a caller who wants another owner and no options has to name the
    /// argument ownerId. Left out, the word me stands where the owner's id would be.
    /// </summary>
    public Task<UserContentPage?> LoadItemsByOwner(
        UserContentItemListByOwnerOptions? options = null,
        string ownerId = "me"
    ) => Get<UserContentPage>($"/content/items/owner/{ownerId}", options);

    public Task<UserContentPage?> LoadItemsByType(string typeSlug, PagedListOptions? options = null) =>
        Get<UserContentPage>($"/content/items/type/{typeSlug}", options);

    public Task<UserContentItemType?> LoadItemType(string slug, Options? options = null) =>
        Get<UserContentItemType>($"/content/items/types/{slug}", options);

    public Task<List<UserContentItemType>?> LoadItemTypes(Options? options = null) =>
        Get<List<UserContentItemType>>($"/content/items/types", options);

    /// <summary>
    /// Runs a query that the backend knows by its slug; LoadItemSearchQuery reads the query itself,
    /// from the same path without /run. When the caller gives no options, SearchOptions.Default
    /// goes out in their place, and not null.
    /// </summary>
    public Task<SearchResult<UserContentItem>?> Search(
        string itemTypeSlug,
        string querySlug,
        SearchOptions? options = null
    ) =>
        Get<SearchResult<UserContentItem>>(
            $"/content/items/types/{itemTypeSlug}/search_queries/{querySlug}/run",
            options ?? SearchOptions.Default
        );

    /// <summary>
    /// Falls back on the same default options as Search. The field is a segment of the path, so an
    /// empty one is refused before anything is sent.
    /// </summary>
    public Task<TermCountResult?> LoadTermCounts(
        string itemTypeSlug,
        string querySlug,
        string field,
        TermsCountOptions? options = null
    ) =>
        Get<TermCountResult>(
            $"/content/items/types/{itemTypeSlug}/search_queries/{querySlug}/term_count/{field}",
            options ?? SearchOptions.Default
        );

    public Task<UserContentItemSearchQuery?> LoadItemSearchQuery(
        string itemTypeSlug,
        string querySlug,
        Options? options = null
    ) => Get<UserContentItemSearchQuery>($"/content/items/types/{itemTypeSlug}/search_queries/{querySlug}", options);

    public Task<List<UserContentItemSearchQuery>?> LoadItemSearchQueries(
        string itemTypeSlug,
        Options? options = null
    ) => Get<List<UserContentItemSearchQuery>>($"/content/items/types/{itemTypeSlug}/search_queries", options);

    /// <summary>Adds a file to a version, or to the item itself when none is named.</summary>
    public Task<UserContentFile?> CreateFile(
        string itemId,
        string? versionId,
        string fileTypeLabel,
        UserContenFileCreateOptions? options = null
    ) => Post<UserContentFile>($"{PlaceOf(itemId, versionId)}/files", new { type_label = fileTypeLabel }, options);

    /// <param name="typeLabel">Stays what it was when the file was made, and isn't sent.</param>
    public Task<UserContentFile?> UpdateFile(
        string itemId,
        string typeLabel,
        string fileUUID,
        string? versionId,
        UserContenFileCreateOptions? options = null
    ) => Put<UserContentFile>($"{PlaceOf(itemId, versionId)}/files/{fileUUID}", null, options);

    /// <summary>
    /// The version may be null, and the file is then looked for under the item itself. The
    /// arguments come in another order than the path: the file's id stands before the version.
    /// </summary>
    public Task DeleteFile(string itemId, string fileUUID, string? versionId, Options? options = null) =>
        Delete($"{PlaceOf(itemId, versionId)}/files/{fileUUID}", options);

    public Task<CursorResult<UserContentItemHistory>?> LoadItemHistories(
        string itemId,
        string intervalTypeSlug,
        HistoryListOptions? options = null
    ) => Get<CursorResult<UserContentItemHistory>>($"/content/items/{itemId}/histories/{intervalTypeSlug}", options);

    /// <summary>
    /// Adds one segment to the path of LoadItemHistories, so the interval has to be named again to
    /// reach a single history.
    /// </summary>
    public Task<UserContentItemHistory?> LoadItemHistory(
        string itemId,
        string intervalTypeSlug,
        string history,
        FieldsOptions? options = null
    ) => Get<UserContentItemHistory>($"/content/items/{itemId}/histories/{intervalTypeSlug}/{history}", options);

    /// <summary>
    /// The item's id and the rating's type go into the body, while the path has just the item's
    /// type. Route therefore checks neither of the two: an empty itemId, which
    /// LoadItemRatingsByItem would refuse, goes out from here.
    /// </summary>
    public Task<UserContentItemRating?> CreateRating(
        string itemTypeSlug,
        string itemId,
        int score,
        string typeSlug,
        UserContentItemRatingCreateOptions? options = null
    ) =>
        Post<UserContentItemRating>(
            $"/content/items/types/{itemTypeSlug}/item_ratings",
            new
            {
                score,
                item_id = itemId,
                type_slug = typeSlug,
            },
            options
        );

    /// <summary>
    /// Needs no id of a rating: the item and the rating's type name it. The word me is fixed in the
    /// path, so this method has no way to name another author.
    /// </summary>
    public Task DeleteItemRating(string itemTypeSlug, string itemId, string typeSlug, Options? options = null) =>
        Delete($"/content/items/types/{itemTypeSlug}/item_ratings/me/item/{itemId}/type/{typeSlug}", options);

    /// <summary>
    /// The fixed word item sets this path apart from the one by author. For item 7 and type stars
    /// it ends in /item_ratings/item/7/type/stars, for author 7 in /item_ratings/7/type/stars.
    /// </summary>
    public Task<UserContentItemRatingPage?> LoadItemRatingsByItem(
        string itemTypeSlug,
        string itemId,
        string typeSlug,
        UserContentItemRatingListOptions? options = null
    ) =>
        Get<UserContentItemRatingPage>(
            $"/content/items/types/{itemTypeSlug}/item_ratings/item/{itemId}/type/{typeSlug}",
            options
        );

    public Task<UserContentItemRatingPage?> LoadItemRatingsByAuthor(
        string itemTypeSlug,
        string authorId,
        string typeSlug,
        UserContentItemRatingListOptions? options = null
    ) =>
        Get<UserContentItemRatingPage>(
            $"/content/items/types/{itemTypeSlug}/item_ratings/{authorId}/type/{typeSlug}",
            options
        );

    /// <summary>
    /// Puts me in the author's place, the same word that DeleteItemRating has in its path.
    /// </summary>
    public Task<UserContentItemRatingPage?> LoadMyItemRatings(
        string itemTypeSlug,
        string typeSlug,
        UserContentItemRatingListOptions? options = null
    ) => LoadItemRatingsByAuthor(itemTypeSlug, "me", typeSlug, options);

    public Task<UserContentItemLeaderboard?> LoadItemLeaderboard(
        string itemTypeSlug,
        string id,
        FieldsOptions? options = null
    ) => Get<UserContentItemLeaderboard>($"/content/items/types/{itemTypeSlug}/item_leaderboards/{id}", options);

    public Task<List<UserContentItemLeaderboard>?> LoadItemLeaderboards(
        string itemTypeSlug,
        FieldsOptions? options = null
    ) => Get<List<UserContentItemLeaderboard>>($"/content/items/types/{itemTypeSlug}/item_leaderboards", options);

    public Task<LeaderboardPageResult<UserContentItemLeaderboardEntry>?> ShowLeaderboard(
        string itemTypeSlug,
        string id,
        UserContentItemLeaderboardOptions? options = null
    ) =>
        Get<LeaderboardPageResult<UserContentItemLeaderboardEntry>>(
            $"/content/items/types/{itemTypeSlug}/item_leaderboards/{id}/show",
            options
        );

    /// <summary>
    /// The id is the leaderboard's and itemId the entry's. Both are strings, so the compiler
    /// doesn't notice when they are swapped.
    /// </summary>
    public Task<LeaderboardPageResult<UserContentItemLeaderboardEntry>?> ShowLeaderboardAround(
        string itemTypeSlug,
        string id,
        string itemId,
        UserContentItemLeaderboardOptions? options = null
    ) =>
        Get<LeaderboardPageResult<UserContentItemLeaderboardEntry>>(
            $"/content/items/types/{itemTypeSlug}/item_leaderboards/{id}/around/{itemId}",
            options
        );

    public Task<LeaderboardMinMedianMax?> GetItemLeaderboardMinMedianMax(
        string itemTypeSlug,
        string id,
        BaseLeaderBoardOptions? options = null
    ) =>
        Get<LeaderboardMinMedianMax>(
            $"/content/items/types/{itemTypeSlug}/item_leaderboards/{id}/min_median_max",
            options
        );

    public Task<LeaderBoardPercentiles?> GetItemLeaderboardPercentiles(
        string itemTypeSlug,
        string id,
        BaseLeaderBoardOptions? options = null
    ) =>
        Get<LeaderBoardPercentiles>($"/content/items/types/{itemTypeSlug}/item_leaderboards/{id}/percentiles", options);

    public Task<UserContentItemLeaderboardScoreAndRank?> GetItemLeaderboardScoreAndRank(
        string itemTypeSlug,
        string id,
        string itemId,
        UserContentItemLeaderboardOptions? options = null
    ) =>
        Get<UserContentItemLeaderboardScoreAndRank>(
            $"/content/items/types/{itemTypeSlug}/item_leaderboards/{id}/score-and-rank/{itemId}",
            options
        );

    /// <summary>
    /// The ids go into the path as one segment, joined by commas: "a" and "b" for item 7 give
    /// /bulk/a,b/score-and-rank/7. Each is escaped before the joining, so a comma within an id
    /// becomes %2C and doesn't split it. An empty list throws an InvalidOperationException on the
    /// call itself, since the path would have an empty segment.
    /// </summary>
    public Task<Dictionary<string, UserContentItemLeaderboardScoreAndRank>?> LeaderboardScoreAndRankAcross(
        string typeSlug,
        IEnumerable<string> leaderboardTypeIds,
        string itemId,
        UserContentItemLeaderboardOptions? options = null
    ) =>
        Get<Dictionary<string, UserContentItemLeaderboardScoreAndRank>>(
            $"/content/items/types/{typeSlug}/item_leaderboards/bulk/{leaderboardTypeIds}/score-and-rank/{itemId}",
            options
        );

    /// <summary>
    /// Gives the beginning of the path for a file's requests: /content/items/7 for item 7 without a
    /// version, /content/items/7/versions/3 with version 3. Only null means that there is no
    /// version; an empty text is taken for one, and Route refuses it with an ArgumentException.
    /// </summary>
    static Route PlaceOf(string itemId, string? versionId)
    {
        // The type has to be written out. With var this would be a string, and the next line would
        // escape its slashes and make one segment of it, %2Fcontent%2Fitems%2F7.
        Route item = $"/content/items/{itemId}";
        // As a Route, the item's path is appended as it stands, since its ids were escaped when it
        // was built.
        return versionId == null ? item : $"{item}/versions/{versionId}";
    }

    /// <summary>The version that is asked for counts, whatever the caller's options name.</summary>
    static VersionOptions Of(string versionId, VersionOptions? options)
    {
        // The id is set on what CopyOf gives back, so that the caller's own options can be used
        // again for another version. This rests on CopyOf giving a new object.
        options = Options.CopyOf(options ?? new());
        // Comes after the copying, so it wins over a version that the caller named: options with
        // "v1" and a call for "v2" send "v2".
        options.VersionId = versionId;
        return options;
    }
}

/// <summary>The channels on which items' events are posted.</summary>
public sealed class UserContentItemEventChannelService(Context context) : Service(context)
{
    /// <summary>
    /// A channel's type belongs to the item's type and is found by two slugs; no single item plays
    /// a part.
    /// </summary>
    public Task<UserContentItemEventChannelType?> LoadChannelType(
        string itemTypeSlug,
        string channelSlug,
        Options? options = null
    ) =>
        Get<UserContentItemEventChannelType>(
            $"/content/items/types/{itemTypeSlug}/event_channels/{channelSlug}",
            options
        );

    public Task<List<UserContentItemEventChannelType>?> LoadChannelTypes(
        string itemTypeSlug,
        Options? options = null
    ) => Get<List<UserContentItemEventChannelType>>($"/content/items/types/{itemTypeSlug}/event_channels", options);

    /// <summary>
    /// Reads the events of one item, so the path starts from the item's id and not from its type,
    /// unlike the two methods above. The events come with a cursor and aren't stored here.
    /// </summary>
    public Task<CursorResult<UserContentItemEvent>?> ShowChannel(
        string itemId,
        string channelSlug,
        CursorListOptions? options = null
    ) => Get<CursorResult<UserContentItemEvent>>($"/content/items/{itemId}/event_channels/{channelSlug}/show", options);
}
