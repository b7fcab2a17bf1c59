using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>Who belongs to a clan: applying, inviting and leaving, roles, and members' rankings and histories.</summary>
public sealed class ClanMemberService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<ClanMembershipNotificationArgs>? ClanMembershipNotification;
    public event EventHandler<ClanMembershipNotificationArgs>? ClanMemberOnline;
    public event EventHandler<ClanMembershipNotificationArgs>? ClanMemberOffline;
    public event EventHandler<ClanCustomNotificationArg>? ClanCustomNotification;
    public event EventHandler<ClanMemberIdleWarningArgs>? ClanMemberIdleWarning;

    public Task<ClanMemberPagedResult?> LoadClanMembers(
        string clanTypeSlug,
        string clanId,
        ClanMemberListOptions? options = null
    ) => Get<ClanMemberPagedResult>($"/clans/{clanTypeSlug}/{clanId}/members", options);

    public Task<ClanMember?> LoadClanMember(
        string clanTypeSlug,
        string clanId,
        string accountId,
        ClanMemberLoadOptions? options = null
    ) => Get<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/{accountId}", options);

    public Task<ClanMember?> UpdateClanMember(
        string clanTypeSlug,
        string clanId,
        string accountId,
        ModelUpdate update,
        ClanMemberLoadOptions? options = null
    ) => Put<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/{accountId}", update, options);

    public Task<ClanMember?> UpdateClanMember(
        string clanTypeSlug,
        string clanId,
        string accountId,
        Dictionary<string, object?> data,
        ClanMemberLoadOptions? options = null
    ) => Put<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/{accountId}", data, options);

    public Task UpdateClanMemberRole(
        string clanTypeSlug,
        string clanId,
        string accountId,
        string roleSlug,
        ClanMemberLoadOptions? options = null
    ) => Put($"/clans/{clanTypeSlug}/{clanId}/members/{accountId}/update_role", new { role = roleSlug }, options);

    public Task<ClanMemberPagedResult?> LoadClanMemberInvitations(
        string clanTypeSlug,
        string clanId,
        ClanMemberListOptions? options = null
    ) => Get<ClanMemberPagedResult>($"/clans/{clanTypeSlug}/{clanId}/members", options);

    public Task<ClanMemberPagedResult?> LoadOpenClanMemberInvitations(
        string clanTypeSlug,
        string clanId,
        ClanMemberListOptions? options = null
    ) => Get<ClanMemberPagedResult>($"/clans/{clanTypeSlug}/{clanId}/members/open", options);

    public Task<ClanMember?> ApplyAsClanMember(
        string clanTypeSlug,
        string clanId,
        Options? options = null,
        ModelUpdate? update = null
    ) => Post<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/me/apply", update, options);

    public Task<ClanMember?> InviteClanMember(
        string clanTypeSlug,
        string clanId,
        string accountId,
        Options? options = null,
        ModelUpdate? update = null
    ) => Post<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/{accountId}/invite", update, options);

    public Task<ClanMember?> ApproveClanMember(
        string clanTypeSlug,
        string clanId,
        string accountId,
        Options? options = null,
        ModelUpdate? update = null
    ) => Put<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/{accountId}/approve", update, options);

    public Task<ClanMember?> RejectClanMember(
        string clanTypeSlug,
        string clanId,
        string accountId,
        Options? options = null,
        ModelUpdate? update = null
    ) => Put<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/{accountId}/reject", update, options);

    public Task<ClanMember?> DeclineAsClanMember(
        string clanTypeSlug,
        string clanId,
        Options? options = null,
        ModelUpdate? update = null
    ) => Put<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/me/decline", update, options);

    public Task<ClanMember?> JoinAsClanMember(
        string clanTypeSlug,
        string clanId,
        Options? options = null,
        ModelUpdate? update = null
    ) => Put<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/me/join", update, options);

    public Task<ClanMember?> LeaveClan(
        string clanTypeSlug,
        string clanId,
        Options? options = null,
        ModelUpdate? update = null
    ) => Put<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/me/leave", update, options);

    public Task<ClanMember?> KickClanMember(
        string clanTypeSlug,
        string clanId,
        string accountId,
        Options? options = null,
        ModelUpdate? update = null
    ) => Put<ClanMember>($"/clans/{clanTypeSlug}/{clanId}/members/{accountId}/kick", update, options);

    public Task SendCustomNotification(
        string clanTypeSlug,
        string clanId,
        Dictionary<string, object?> notificationData,
        Options? options = null
    ) => Post($"/clans/{clanTypeSlug}/{clanId}/notify", notificationData, options);

    public Task<ClanMemberHistory?> LoadClanMemberHistory(
        string clanTypeSlug,
        string clanId,
        string accountId,
        string intervalTypeSlug,
        string history,
        FieldsOptions? options = null
    ) =>
        Get<ClanMemberHistory>(
            $"/clans/{clanTypeSlug}/{clanId}/members/{accountId}/histories/{intervalTypeSlug}/{history}",
            options
        );

    /// <summary>To go on where the last answer ended, set the query option "cursor".</summary>
    public Task<CursorResult<ClanMemberHistory>?> ListClanMemberHistories(
        string clanTypeSlug,
        string clanId,
        string accountId,
        string intervalTypeSlug,
        FieldsOptions? options = null
    ) =>
        Get<CursorResult<ClanMemberHistory>>(
            $"/clans/{clanTypeSlug}/{clanId}/members/{accountId}/histories/{intervalTypeSlug}",
            options
        );

    public Task<List<ClanMember>?> BulkLoadClanMember(
        string clanTypeSlug,
        string clanId,
        IEnumerable<string> accountIds,
        ClanMemberLoadOptions? options = null
    ) => Get<List<ClanMember>>($"/clans/{clanTypeSlug}/{clanId}/members/bulk/{accountIds}", options);

    public Task<ClanMemberLeaderboard?> LoadLeaderboard(
        string clanTypeSlug,
        string leaderboardTypeID,
        Options? options = null
    ) => Get<ClanMemberLeaderboard>($"/clans/types/{clanTypeSlug}/member_leaderboards/{leaderboardTypeID}", options);

    public Task<List<ClanMemberLeaderboard>?> LoadLeaderboards(string clanTypeSlug, Options? options = null) =>
        Get<List<ClanMemberLeaderboard>>($"/clans/types/{clanTypeSlug}/member_leaderboards", options);

    public Task<LeaderBoardPage<ClanMemberLeaderboardEntry>?> ShowLeaderboard(
        string clanTypeSlug,
        string leaderboardTypeID,
        ClanMemberLeaderboardOptions? options = null
    ) =>
        Get<LeaderBoardPage<ClanMemberLeaderboardEntry>>(
            $"/clans/types/{clanTypeSlug}/member_leaderboards/{leaderboardTypeID}/show",
            options
        );

    public Task<LeaderBoardPage<ClanMemberLeaderboardEntry>?> ShowLeaderboardAround(
        string clanTypeSlug,
        string leaderboardTypeID,
        string clanMemberId,
        ClanMemberLeaderboardOptions? options = null
    ) =>
        Get<LeaderBoardPage<ClanMemberLeaderboardEntry>>(
            $"/clans/types/{clanTypeSlug}/member_leaderboards/{leaderboardTypeID}/around/{clanMemberId}",
            options
        );

    public Task<LeaderboardMinMedianMax?> GetLeaderboardMinMedianMax(
        string clanTypeSlug,
        string leaderboardTypeID,
        BaseLeaderBoardOptions? options = null
    ) =>
        Get<LeaderboardMinMedianMax>(
            $"/clans/types/{clanTypeSlug}/member_leaderboards/{leaderboardTypeID}/min_median_max",
            options
        );

    public Task<LeaderBoardPercentiles?> GetLeaderboardPercentiles(
        string clanTypeSlug,
        string leaderboardTypeID,
        BaseLeaderBoardOptions? options = null
    ) =>
        Get<LeaderBoardPercentiles>(
            $"/clans/types/{clanTypeSlug}/member_leaderboards/{leaderboardTypeID}/percentiles",
            options
        );

    public Task<ClanMemberLeaderboardScoreAndRank?> GetLeaderboardScoreAndRank(
        string clanTypeSlug,
        string leaderboardTypeID,
        string clanMemberId,
        ClanMemberLeaderboardOptions? options = null
    ) =>
        Get<ClanMemberLeaderboardScoreAndRank>(
            $"/clans/types/{clanTypeSlug}/member_leaderboards/{leaderboardTypeID}/score-and-rank/{clanMemberId}",
            options
        );

    public Task<Dictionary<string, ClanMemberLeaderboardScoreAndRank>?> GetLeaderboardScoreAndRankAcross(
        string clanTypeSlug,
        IEnumerable<string> leaderboardTypeIds,
        string clanMemberId,
        ClanMemberLeaderboardOptions? options = null
    ) =>
        Get<Dictionary<string, ClanMemberLeaderboardScoreAndRank>>(
            $"/clans/types/{clanTypeSlug}/member_leaderboards/bulk/{leaderboardTypeIds}/score-and-rank/{clanMemberId}",
            options
        );

    public void RegisterNotifications(NotificationService notifications)
    {
        foreach (string suffix in new[] { "-bulk", "" })
        foreach (var type in Enum.GetValues<ClanNotificationType>().Skip(1))
            notifications.RegisterNotification<ClanMembershipNotificationArgs>(
                $"clan-membership-{type.ToString().ToLowerInvariant()}{suffix}",
                OnMembership
            );
        notifications.RegisterNotification<ClanCustomNotificationArg>("clan-custom-notification", (_, args) =>
            ClanCustomNotification?.Invoke(this, args)
        );
        notifications.RegisterNotification<ClanMemberIdleWarningArgs>("clan-member-idle-warning", (_, args) =>
            ClanMemberIdleWarning?.Invoke(this, args)
        );
        notifications.RegisterNotification<ClanMembershipNotificationArgs>("clan-member-online", (_, args) =>
            ClanMemberOnline?.Invoke(this, args)
        );
        notifications.RegisterNotification<ClanMembershipNotificationArgs>("clan-member-offline", (_, args) =>
            ClanMemberOffline?.Invoke(this, args)
        );
    }

    /// <summary>The command's third word is what has happened; a fourth one says that it happened to many.</summary>
    void OnMembership(string cmd, ClanMembershipNotificationArgs args)
    {
        string[] words = cmd.Split('-');
        args.Type = Enum.Parse<ClanNotificationType>(words[2], ignoreCase: true);
        args.IsBulk = words.Length > 3;
        ClanMembershipNotification?.Invoke(this, args);
    }
}
