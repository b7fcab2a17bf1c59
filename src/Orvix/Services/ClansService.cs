/*
 * Turns calls about clans into requests to paths under `/clans`, built from the slugs and ids
 * passed in, and hands back the task for the answer. Methods whose answer is one Clan also run
 * that task through AsTracked with the `_clans` cache; pages, search results, histories and
 * leaderboards bypass it. Results can be null, so callers have to check them. No call has to come
 * before another, and the cache is the only state the class declares.
 */
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Groups of players: founding and finding them, their rankings and histories. A clan that was asked for by itself is
/// kept by its id, so that news of it can give it.
/// </summary>
public sealed class ClansService(Context context) : Service(context)
{
    /// <summary>
    /// Comes from the context's ObjectCache and is not created here. A new method that returns one
    /// Clan should end with AsTracked on this field, as create, load and update do, or its result
    /// skips the cache.
    /// </summary>
    readonly ModelCache<Clan> _clans = context.ObjectCache.GetCache<Clan>();

    /// <summary>
    /// Sends the registration as the body. The clan in the answer is tracked, so a newly founded
    /// one needs no LoadClan to get into the cache.
    /// </summary>
    public Task<Clan?> CreateClan(string clanTypeSlug, ClanRegistration registration, Options? options = null) =>
        Post<Clan>($"/clans/{clanTypeSlug}", registration, options).AsTracked(_clans);

    /// <summary>
    /// The clans in a page don't pass through AsTracked; code that relies on the cache has to load
    /// the clan it wants by itself.
    /// </summary>
    public Task<ClanPagedResult?> LoadClans(string clanTypeSlug, PagedListOptions? options = null) =>
        Get<ClanPagedResult>($"/clans/{clanTypeSlug}", options);

    public Task<ClanPagedResult?> LoadClansForAccount(
        string clanTypeSlug,
        string accountId,
        ClansForAccountPagedListOptions? options = null
    ) => Get<ClanPagedResult>($"/clans/{clanTypeSlug}/for/{accountId}", options);

    /// <summary>
    /// Asks about the same account as LoadClansForAccount, but gives the membership records instead
    /// of the clans.
    /// </summary>
    public Task<ClanMembershipPagedResult?> LoadClanMembershipsForAccount(
        string clanTypeSlug,
        string accountId,
        ClanMembershipsForAccountPagedListOptions? options = null
    ) => Get<ClanMembershipPagedResult>($"/clans/{clanTypeSlug}/memberships_for/{accountId}", options);

    public Task<Clan?> LoadClan(string clanTypeSlug, string clanId, Options? options = null) =>
        Get<Clan>($"/clans/{clanTypeSlug}/{clanId}", options).AsTracked(_clans);

    /// <summary>
    /// The `unique` segment keeps a tag apart from an id: tag `ABC` in type `guild` asks for
    /// `/clans/guild/unique/ABC`, whereas LoadClan would ask for `/clans/guild/ABC` and so pass the
    /// text as an id.
    /// </summary>
    public Task<Clan?> LoadClanByTag(string clanTypeSlug, string clanTag, Options? options = null) =>
        Get<Clan>($"/clans/{clanTypeSlug}/unique/{clanTag}", options).AsTracked(_clans);

    /// <summary>
    /// The keys are the caller's choice and are not checked here; values may be null. What reaches
    /// the cache is the clan in the answer, not `data`.
    /// </summary>
    public Task<Clan?> UpdateClan(
        string clanTypeSlug,
        string clanId,
        Dictionary<string, object?> data,
        Options? options = null
    ) => Put<Clan>($"/clans/{clanTypeSlug}/{clanId}", data, options).AsTracked(_clans);

    /// <summary>
    /// Same request as the dictionary overload; the declared type of the third argument decides
    /// which one is called.
    /// </summary>
    public Task<Clan?> UpdateClan(
        string clanTypeSlug,
        string clanId,
        ModelUpdate modelUpdate,
        Options? options = null
    ) => Put<Clan>($"/clans/{clanTypeSlug}/{clanId}", modelUpdate, options).AsTracked(_clans);

    /// <summary>
    /// Yields no clan, so there is nothing to hand to AsTracked. Await the task to see a failure.
    /// </summary>
    public Task DeleteClan(string clanTypeSlug, string clanId, Options? options = null) =>
        Delete($"/clans/{clanTypeSlug}/{clanId}", options);

    public Task<List<ClanType>?> LoadClanTypes(Options? options = null) =>
        Get<List<ClanType>>($"/clans/types", options);

    public Task<ClanType?> LoadClanType(string clanTypeSlug, Options? options = null) =>
        Get<ClanType>($"/clans/types/{clanTypeSlug}", options);

    /// <summary>
    /// Gives the board itself; its entries come in pages from ShowLeaderboard, whose path is this
    /// one plus `/show`.
    /// </summary>
    public Task<LeaderBoard?> LoadLeaderboard(string clanTypeSlug, string leaderboardTypeID, Options? options = null) =>
        Get<LeaderBoard>($"/clans/types/{clanTypeSlug}/clan_leaderboards/{leaderboardTypeID}", options);

    public Task<List<LeaderBoard>?> LoadLeaderboards(string clanTypeSlug, Options? options = null) =>
        Get<List<LeaderBoard>>($"/clans/types/{clanTypeSlug}/clan_leaderboards", options);

    public Task<LeaderBoardPage<ClanLeaderboardEntry>?> ShowLeaderboard(
        string clanTypeSlug,
        string leaderboardTypeID,
        LeaderBoardOptions? options = null
    ) =>
        Get<LeaderBoardPage<ClanLeaderboardEntry>>(
            $"/clans/types/{clanTypeSlug}/clan_leaderboards/{leaderboardTypeID}/show",
            options
        );

    /// <summary>
    /// Gives the same kind of page as ShowLeaderboard, but the clan id at the end of the path picks
    /// the stretch of the board.
    /// </summary>
    public Task<LeaderBoardPage<ClanLeaderboardEntry>?> ShowLeaderboardAround(
        string clanTypeSlug,
        string leaderboardTypeID,
        string clanId,
        LeaderBoardOptions? options = null
    ) =>
        Get<LeaderBoardPage<ClanLeaderboardEntry>>(
            $"/clans/types/{clanTypeSlug}/clan_leaderboards/{leaderboardTypeID}/around/{clanId}",
            options
        );

    /// <summary>
    /// The method and its result type share a name. Inside `Get&lt;...&gt;` only a type can stand,
    /// so the compiler takes the type there.
    /// </summary>
    public Task<LeaderboardMinMedianMax?> LeaderboardMinMedianMax(
        string clanTypeSlug,
        string leaderboardTypeID,
        BaseLeaderBoardOptions? options = null
    ) =>
        Get<LeaderboardMinMedianMax>(
            $"/clans/types/{clanTypeSlug}/clan_leaderboards/{leaderboardTypeID}/min_median_max",
            options
        );

    public Task<LeaderBoardPercentiles?> LeaderboardPercentiles(
        string clanTypeSlug,
        string leaderboardTypeID,
        BaseLeaderBoardOptions? options = null
    ) =>
        Get<LeaderBoardPercentiles>(
            $"/clans/types/{clanTypeSlug}/clan_leaderboards/{leaderboardTypeID}/percentiles",
            options
        );

    public Task<ClanLeaderboardScoreAndRank?> LeaderboardScoreAndRank(
        string clanTypeSlug,
        string leaderboardTypeID,
        string clanId,
        LeaderBoardOptions? options = null
    ) =>
        Get<ClanLeaderboardScoreAndRank>(
            $"/clans/types/{clanTypeSlug}/clan_leaderboards/{leaderboardTypeID}/score-and-rank/{clanId}",
            options
        );

    /// <summary>
    /// One request covers one clan on several boards, with the ids written between `bulk/` and
    /// `/score-and-rank`. Look results up by key and allow for a missing one: nothing here makes
    /// sure that each id asked for has an entry.
    /// </summary>
    public Task<Dictionary<string, ClanLeaderboardScoreAndRank>?> LeaderboardScoreAndRankAcross(
        string clanTypeSlug,
        IEnumerable<string> leaderboardTypeIds,
        string clanId,
        Options? options = null
    ) =>
        Get<Dictionary<string, ClanLeaderboardScoreAndRank>>(
            $"/clans/types/{clanTypeSlug}/clan_leaderboards/bulk/{leaderboardTypeIds}/score-and-rank/{clanId}",
            options
        );

    /// <summary>
    /// Runs the query that LoadSearchQuery only describes. Null options become
    /// SearchOptions.Default, so Get is handed search options even when the caller gives none.
    /// </summary>
    public Task<SearchResult<Clan>?> Search(string clanTypeSlug, string querySlug, SearchOptions? options = null) =>
        Get<SearchResult<Clan>>(
            $"/clans/types/{clanTypeSlug}/search_queries/{querySlug}/run",
            options ?? SearchOptions.Default
        );

    public Task<ClanSearchQuery?> LoadSearchQuery(string clanTypeSlug, string querySlug, Options? options = null) =>
        Get<ClanSearchQuery>($"/clans/types/{clanTypeSlug}/search_queries/{querySlug}", options);

    public Task<List<ClanSearchQuery>?> LoadSearchQueries(string clanTypeSlug, Options? options = null) =>
        Get<List<ClanSearchQuery>>($"/clans/types/{clanTypeSlug}/search_queries", options);

    /// <summary>
    /// Falls back to SearchOptions.Default as Search does, so both start from the same options when
    /// the caller leaves them out.
    /// </summary>
    public Task<TermCountResult?> LoadTermCounts(
        string clanTypeSlug,
        string querySlug,
        string field,
        TermsCountOptions? options = null
    ) =>
        Get<TermCountResult>(
            $"/clans/types/{clanTypeSlug}/search_queries/{querySlug}/term_count/{field}",
            options ?? SearchOptions.Default
        );

    /// <summary>
    /// Needs all four parts to name one history: `guild`, `7`, `weekly` and `3` give
    /// `/clans/guild/7/histories/weekly/3`. LoadClanHistories stops before the last part and lists
    /// them.
    /// </summary>
    public Task<ClanHistory?> LoadClanHistory(
        string clanTypeSlug,
        string clanId,
        string intervalTypeSlug,
        string history,
        FieldsOptions? options = null
    ) => Get<ClanHistory>($"/clans/{clanTypeSlug}/{clanId}/histories/{intervalTypeSlug}/{history}", options);

    public Task<CursorResult<ClanHistory>?> LoadClanHistories(
        string clanTypeSlug,
        string clanId,
        string intervalTypeSlug,
        HistoryListOptions? options = null
    ) => Get<CursorResult<ClanHistory>>($"/clans/{clanTypeSlug}/{clanId}/histories/{intervalTypeSlug}", options);
}
