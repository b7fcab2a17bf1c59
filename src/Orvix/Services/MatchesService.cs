using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Matches between players. The backend's news of one reach the record that was last asked for by itself, and then
/// whoever listens to all. A match from a list hears none until its own <see cref="Match.Load"/>.
/// </summary>
public sealed class MatchesService(Context context) : Service(context), INotificationListener
{
    const string LOG_TAG = "MatchesService";

    readonly ModelCache<Match> _matches = context.ObjectCache.GetCache<Match>();

    public event EventHandler<MatchUpdateArgs>? MatchUpdated;
    public event EventHandler<MatchPlayerEventArg>? PlayerJoined;
    public event EventHandler<MatchPlayerEventArg>? PlayerLeft;
    public event EventHandler<MatchPlayerEventArg>? PlayerKicked;
    public event EventHandler<MatchPlayerEventArg>? PlayerBanned;
    public event EventHandler<MatchPlayerEventArg>? PlayerInvited;
    public event EventHandler<MatchPlayerEventArg>? PlayerChallenge;
    public event EventHandler<MatchPlayerEventArg>? MatchCompleted;
    public event EventHandler<MatchPlayerEventArg>? MatchArbitrationStarted;
    public event EventHandler<MatchEventArg>? MatchExpirationWarning;

    /// <summary>Makes a match on the cluster that the player is connected to.</summary>
    public Task<Match?> CreateNew(string templateType, CreateMatchOptions? options = null)
    {
        RequireClient("create match");
        return Create(templateType, Context.Realtime.Cluster?.Name, options);
    }

    public Task<Match?> CreateNew(string templateType, string? cluster, CreateMatchOptions? options = null)
    {
        RequireServer("create match");
        return Create(templateType, cluster, options);
    }

    public Task<MatchesPagedResult?> LoadCurrent(
        PagedListOptions? options = null,
        string accountId = "me",
        IEnumerable<string>? templateSlugs = null
    ) => Get<MatchesPagedResult>($"/matches/current/{accountId}", Select(options, null, templateSlugs));

    public Task<MatchesPagedResult?> LoadAll(
        PagedListOptions? options = null,
        string accountId = "me",
        IEnumerable<string>? templateSlugs = null
    ) => Get<MatchesPagedResult>($"/matches/all/{accountId}", Select(options, null, templateSlugs));

    public Task<MatchesPagedResult?> LoadPublic(
        PagedListOptions? options = null,
        string? cluster = null,
        IEnumerable<string>? templateSlugs = null
    ) => Get<MatchesPagedResult>($"/matches/public", Select(options, cluster, templateSlugs));

    public Task<Match?> Load(FieldsOptions? options = null, string matchId = "me") =>
        Get<Match>($"/matches/{matchId}", options).AsTracked(_matches);

    public Task<Match?> Update(string matchId, CommandList cmds, UpdateMatchOptions? options = null) =>
        Put<Match>($"/matches/{matchId}", cmds, options).AsTracked(_matches);

    /// <summary>Tells the players itself what has changed, in place of the usual notification.</summary>
    public Task<Match?> AdvancedUpdate(string matchId, MatchUpdateModel model, UpdateMatchOptions? options = null)
    {
        options = Options.CopyOf(options ?? new());
        options.CustomNotification = true;
        return Put<Match>($"/matches/{matchId}", model, options).AsTracked(_matches);
    }

    public Task<Match?> InvitePlayerById(
        string matchId,
        string playerId,
        bool reserve = true,
        FieldsOptions? options = null
    ) => Put<Match>($"/matches/{matchId}/invite", ById(playerId, reserve), options).AsTracked(_matches);

    public Task<Match?> InvitePlayerByUsername(
        string matchId,
        string playerUsername,
        bool reserve = true,
        FieldsOptions? options = null
    ) => Put<Match>($"/matches/{matchId}/invite", ByName(playerUsername, reserve), options).AsTracked(_matches);

    public Task<Match?> ChallengeByPlayerId(
        string matchId,
        string playerId,
        bool reserve = true,
        FieldsOptions? options = null
    ) => Put<Match>($"/matches/{matchId}/challenge", ById(playerId, reserve), options).AsTracked(_matches);

    public Task<Match?> ChallengeByUsername(
        string matchId,
        string playerUsername,
        bool reserve = true,
        FieldsOptions? options = null
    ) => Put<Match>($"/matches/{matchId}/challenge", ByName(playerUsername, reserve), options).AsTracked(_matches);

    public Task<Match?> Join(
        string matchId,
        MatchJoinOptions? options = null,
        string? fromMatchId = null,
        bool reserve = true
    ) =>
        Put<Match>(
                $"/matches/{matchId}/join",
                fromMatchId == null ? null : new { match = fromMatchId, reserve },
                options
            )
            .AsTracked(_matches);

    public Task<Match?> Complete(string matchId, MatchUpdateResult result, MatchCompleteOptions? options = null) =>
        Put<Match>($"/matches/{matchId}/complete", result, options);

    public Task<Match?> Leave(string matchId, FieldsOptions? options = null, string? accountId = null) =>
        Put<Match>($"/matches/{matchId}/leave", Account(accountId), options);

    public Task<Match?> Kick(string matchId, string? accountId, MatchRemovalOptions? options = null) =>
        Put<Match>($"/matches/{matchId}/kick", Account(accountId), options);

    public Task<Match?> Ban(string matchId, string? accountId, MatchRemovalOptions? options = null) =>
        Put<Match>($"/matches/{matchId}/ban", Account(accountId), options);

    public Task<List<MatchTemplate>?> LoadMatchTypes(Options? options = null) =>
        Get<List<MatchTemplate>>($"/matches/templates", options);

    public Task<OrvixResponse> SendCustomNotification(
        string matchId,
        MatchUpdateNotification notification,
        FieldsOptions? options = null
    ) => Post($"/matches/{matchId}/notify", notification.ToCustomNotificationDictionary(), options);

    public void RegisterNotifications(NotificationService notifications) =>
        notifications.RegisterNotification(
            [
                "invite",
                "challenge",
                "update",
                "join",
                "leave",
                "kick",
                "ban",
                "complete",
                "arbitration",
                "expiration-warning",
            ],
            OnPushNotification
        );

    public void OnPushNotification(string cmd, Notification notification)
    {
        var payload = notification.Payload ?? [];
        if (HelperUtil.GetMap(payload, "match") is not { } map || HelperUtil.GetString(map, "id") is not { } id)
        {
            Context.Logger?.Warn(LOG_TAG, $"The notification '{cmd}' names no match.");
            return;
        }
        var match = _matches.Get(id, _ => Model.ToType<Match>(map, Context))!;
        var player = HelperUtil.GetMap(payload, "frm") is { } from ? FindPlayer(match, from) : null;
        var news = new MatchPlayerEventArg(notification.Header, match, player);
        match.HandleMatchPlayerNotification(notification, news);
        switch (cmd)
        {
            case "join":
                PlayerJoined?.Invoke(this, news);
                break;
            case "leave":
                PlayerLeft?.Invoke(this, news);
                break;
            case "kick":
                PlayerKicked?.Invoke(this, news);
                break;
            case "ban":
                PlayerBanned?.Invoke(this, news);
                break;
            case "invite":
                PlayerInvited?.Invoke(this, news);
                break;
            case "challenge":
                PlayerChallenge?.Invoke(this, news);
                break;
            case "complete":
                MatchCompleted?.Invoke(this, news);
                break;
            case "arbitration":
                MatchArbitrationStarted?.Invoke(this, news);
                break;
            case "expiration-warning":
                MatchExpirationWarning?.Invoke(this, news);
                break;
            case "update":
                var update = new MatchUpdateArgs(notification.Header, match, player, notification.Data);
                MatchUpdated?.Invoke(this, update);
                match.HandleMatchUpdateNotification(update);
                break;
        }
    }

    Task<Match?> Create(string templateType, string? cluster, CreateMatchOptions? options)
    {
        options = Options.CopyOf(options ?? new());
        options.Cluster = cluster;
        return Post<Match>($"/matches", new { template = templateType }, options).AsTracked(_matches);
    }

    static Options? Select(Options? options, string? cluster, IEnumerable<string>? templateSlugs) =>
        cluster == null && templateSlugs == null
            ? options
            : Options
                .CopyOf(options ?? Options.Empty)
                .SetQueryOptions("cluster", cluster)
                .SetQueryListOptions("templates", templateSlugs);

    static object ById(string playerId, bool reserve) => new { id = playerId, reserve };

    static object ByName(string playerUsername, bool reserve) =>
        new
        {
            id = playerUsername,
            reserve,
            type = "name",
        };

    static object? Account(string? accountId) => accountId == null ? null : new { account_id = accountId };

    /// <summary>A player whom the match doesn't know yet is read from the notification.</summary>
    static MatchPlayer? FindPlayer(Match match, IDictionary from)
    {
        if (match.Players.GetValueOrDefault(HelperUtil.GetString(from, "id") ?? "") is { } known)
            return known;
        var player = Model.ToType<MatchPlayer>(from);
        player!.Id = HelperUtil.GetString(from, "id");
        return player;
    }
}

public sealed class MatchesPagedResult() : PagedResults<Match>("matches");
