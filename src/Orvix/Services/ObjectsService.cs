using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Objects of the game's own types, found by their id or by a key that is unique among all or for one owner.
/// </summary>
public sealed class ObjectsService(Context context) : Service(context)
{
    public Task<GenericObject?> CreateObject(string objectTypeSlug, ObjectCreateOptions? options = null) =>
        Post<GenericObject>($"/objects/{objectTypeSlug}", null, options);

    public Task<GenericObject?> UpdateObject(
        string objectTypeSlug,
        string objectId,
        ModelUpdate update,
        ObjectUpdateOptions? options = null
    ) => Put<GenericObject>($"/objects/{objectTypeSlug}/{objectId}", update, options);

    public Task<GenericObject?> UpdateObjectUnique(
        string objectTypeSlug,
        string uniqueKey,
        ModelUpdate update,
        ObjectUpdateOptions? options = null
    ) => Put<GenericObject>($"/objects/{objectTypeSlug}/unique/{uniqueKey}", update, options);

    public Task<GenericObject?> UpdateObjectUnique(
        string objectTypeSlug,
        string uniqueKey,
        string ownerId,
        ModelUpdate update,
        ObjectUpdateOptions? options = null
    ) => Put<GenericObject>($"/objects/{objectTypeSlug}/unique/{uniqueKey}/{ownerId}", update, options);

    /// <summary>Changes the object, or makes it.</summary>
    public Task<GenericObject?> UpsertObjectUnique(
        string objectTypeSlug,
        string uniqueKey,
        ModelUpdate update,
        ObjectUpsertOptions? options = null
    ) => Put<GenericObject>($"/objects/{objectTypeSlug}/unique/{uniqueKey}/upsert", update, options);

    public Task<GenericObject?> UpsertObjectUnique(
        string objectTypeSlug,
        string uniqueKey,
        ModelUpsert upsert,
        ObjectUpsertOptions? options = null
    ) => Put<GenericObject>($"/objects/{objectTypeSlug}/unique/{uniqueKey}/upsert", upsert, options);

    public Task<GenericObject?> UpsertObjectUnique(
        string objectTypeSlug,
        string uniqueKey,
        string ownerId,
        ModelUpdate update,
        ObjectUpsertOptions? options = null
    ) => Put<GenericObject>($"/objects/{objectTypeSlug}/unique/{uniqueKey}/{ownerId}/upsert", update, options);

    public Task<GenericObject?> UpsertObjectUnique(
        string objectTypeSlug,
        string uniqueKey,
        string ownerId,
        ModelUpsert upsert,
        ObjectUpsertOptions? options = null
    ) => Put<GenericObject>($"/objects/{objectTypeSlug}/unique/{uniqueKey}/{ownerId}/upsert", upsert, options);

    public Task DeleteObject(string objectTypeSlug, string objectId, Options? options = null) =>
        Delete($"/objects/{objectTypeSlug}/{objectId}", options);

    public Task DeleteObjectUnique(string objectTypeSlug, string uniqueKey, Options? options = null) =>
        Delete($"/objects/{objectTypeSlug}/unique/{uniqueKey}", options);

    public Task DeleteObjectUnique(string objectTypeSlug, string uniqueKey, string ownerId, Options? options = null) =>
        Delete($"/objects/{objectTypeSlug}/unique/{uniqueKey}/{ownerId}", options);

    public Task<GenericObject?> LoadObject(string objectTypeSlug, string objectId, FieldsOptions? options = null) =>
        Get<GenericObject>($"/objects/{objectTypeSlug}/{objectId}", options);

    public Task<GenericObject?> LoadObjectUnique(
        string objectTypeSlug,
        string uniqueKey,
        FieldsOptions? options = null
    ) => Get<GenericObject>($"/objects/{objectTypeSlug}/unique/{uniqueKey}", options);

    public Task<GenericObject?> LoadObjectUnique(
        string objectTypeSlug,
        string uniqueKey,
        string ownerId,
        FieldsOptions? options = null
    ) => Get<GenericObject>($"/objects/{objectTypeSlug}/unique/{uniqueKey}/{ownerId}", options);

    public Task<ObjectPagedResult?> LoadObjectsByType(string objectTypeSlug, PagedListOptions? options = null) =>
        Get<ObjectPagedResult>($"/objects/{objectTypeSlug}/list", options);

    public Task<ObjectPagedResult?> LoadObjectsByOwner(
        string objectTypeSlug,
        string ownerId,
        PagedListOptions? options = null
    ) => Get<ObjectPagedResult>($"/objects/{objectTypeSlug}/list/{ownerId}", options);

    public Task<List<GenericObject>?> BulkLoadObjects(
        string objectTypeSlug,
        IEnumerable<string> objectIds,
        FieldsOptions? options = null
    ) => Get<List<GenericObject>>($"/objects/{objectTypeSlug}/bulk/{objectIds}", options);

    public Task<Dictionary<string, GenericObject>?> BulkLoadObjectsByUniqueKeys(
        string objectTypeSlug,
        IEnumerable<string> uniqueKeys,
        FieldsOptions? options = null,
        string? ownerId = null
    ) =>
        Get<Dictionary<string, GenericObject>>(
            Append($"/objects/{objectTypeSlug}/unique/bulk/{uniqueKeys}", ownerId),
            options
        );

    public Task BulkDeleteObjects(string objectTypeSlug, IEnumerable<string> objectIds, Options? options = null) =>
        Delete($"/objects/{objectTypeSlug}/bulk/{objectIds}", options);

    public Task BulkDeleteObjectsByUniqueKeys(
        string objectTypeSlug,
        IEnumerable<string> uniqueKeys,
        Options? options = null,
        string? ownerId = null
    ) => Delete(Append($"/objects/{objectTypeSlug}/unique/bulk/{uniqueKeys}", ownerId), options);

    public Task<List<ObjectType>?> LoadObjectTypes(FieldsOptions? options = null) =>
        Get<List<ObjectType>>($"/objects/types", options);

    public Task<ObjectType?> LoadObjectType(string objectTypeSlug, FieldsOptions? options = null) =>
        Get<ObjectType>($"/objects/types/{objectTypeSlug}", options);

    public Task<ObjectSearchQuery[]?> LoadSearchQueries(string objectTypeSlug, FieldsOptions? options = null) =>
        Get<ObjectSearchQuery[]>($"/objects/types/{objectTypeSlug}/search_queries", options);

    public Task<ObjectSearchQuery?> LoadSearchQuery(
        string objectTypeSlug,
        string querySlug,
        FieldsOptions? options = null
    ) => Get<ObjectSearchQuery>($"/objects/types/{objectTypeSlug}/search_queries/{querySlug}", options);

    public Task<SearchResult<GenericObject>?> Search(
        string objectTypeSlug,
        string querySlug,
        SearchOptions? options = null
    ) => Get<SearchResult<GenericObject>>($"/objects/types/{objectTypeSlug}/search_queries/{querySlug}/run", options);

    public Task<TermCountResult?> LoadTermCounts(
        string objectTypeSlug,
        string querySlug,
        string field,
        TermsCountOptions? options = null
    ) =>
        Get<TermCountResult>($"/objects/types/{objectTypeSlug}/search_queries/{querySlug}/term_count/{field}", options);

    public Task<ObjectLeaderboard?> LoadObjectLeaderboard(
        string objectTypeSlug,
        string leaderboardSlug,
        Options? options = null
    ) => Get<ObjectLeaderboard>($"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}", options);

    public Task<List<ObjectLeaderboard>?> LoadObjectLeaderboards(
        string objectTypeSlug,
        ObjectLeaderboardListOptions? options = null
    ) => Get<List<ObjectLeaderboard>>($"/objects/types/{objectTypeSlug}/leaderboards", options);

    public Task<ObjectLeaderBoardEntryPageResult?> ShowLeaderboard(
        string objectTypeSlug,
        string leaderboardSlug,
        ObjectShowFriendsLeaderboardListOptions? options = null
    ) =>
        Get<ObjectLeaderBoardEntryPageResult>(
            $"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}/show",
            options
        );

    public Task<ObjectLeaderBoardEntryPageResult?> ShowObjectLeaderboardAround(
        string objectTypeSlug,
        string leaderboardSlug,
        string objectId,
        ObjectLeaderboardListOptions? options = null
    ) =>
        Get<ObjectLeaderBoardEntryPageResult>(
            $"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}/around/{objectId}",
            options
        );

    public Task<ObjectLeaderBoardEntryPageResult?> ShowObjectLeaderboardFriends(
        string objectTypeSlug,
        string leaderboardSlug,
        ObjectLeaderboardListOptions? options = null
    ) =>
        Get<ObjectLeaderBoardEntryPageResult>(
            $"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}/friends/me",
            options
        );

    public Task<LeaderboardMinMedianMax?> GetLeaderboardMinMedianMax(
        string objectTypeSlug,
        string leaderboardSlug,
        BaseLeaderBoardOptions? options = null
    ) =>
        Get<LeaderboardMinMedianMax>(
            $"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}/min_median_max",
            options
        );

    public Task<LeaderBoardPercentiles?> GetLeaderboardPercentiles(
        string objectTypeSlug,
        string leaderboardSlug,
        BaseLeaderBoardOptions? options = null
    ) =>
        Get<LeaderBoardPercentiles>(
            $"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}/percentiles",
            options
        );

    public Task<ObjectLeaderboardScoreAndRank?> GetObjectLeaderboardScoreAndRank(
        string objectTypeSlug,
        string leaderboardSlug,
        string objectId,
        ObjectLeaderboardListOptions? options = null
    ) =>
        Get<ObjectLeaderboardScoreAndRank>(
            $"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}/score-and-rank/{objectId}",
            options
        );

    public Task<Dictionary<string, ObjectLeaderboardScoreAndRank>?> GetObjectLeaderboardScoreAndRankAcrossLeaderboards(
        string objectTypeSlug,
        IEnumerable<string> leaderboardSlugs,
        string objectId,
        ObjectLeaderboardListOptions? options = null
    ) =>
        Get<Dictionary<string, ObjectLeaderboardScoreAndRank>>(
            $"/objects/types/{objectTypeSlug}/leaderboards/bulk/{leaderboardSlugs}/score-and-rank/{objectId}",
            options
        );

    public Task<List<ObjectLeaderboardScoreAndRank>?> GetObjectLeaderboardScoreAndRankForObjects(
        string objectTypeSlug,
        string leaderboardSlug,
        IEnumerable<string> objectIds,
        ObjectLeaderboardListOptions? options = null
    ) =>
        Get<List<ObjectLeaderboardScoreAndRank>>(
            $"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}/score-and-rank/bulk/{objectIds}",
            options
        );

    public Task<List<UniqueObjectLeaderboardScoreAndRank>?> GetObjectLeaderboardScoreAndRankForUniqueObjects(
        string objectTypeSlug,
        string leaderboardSlug,
        IEnumerable<string> uniqueKeys,
        string? ownerId = null,
        ObjectLeaderboardListOptions? options = null
    ) =>
        Get<List<UniqueObjectLeaderboardScoreAndRank>>(
            Append(
                $"/objects/types/{objectTypeSlug}/leaderboards/{leaderboardSlug}/score-and-rank/unique/bulk/{uniqueKeys}",
                ownerId
            ),
            options
        );
}
