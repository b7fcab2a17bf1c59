using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>Brings players together who look for a match by the same criteria.</summary>
public sealed class MatchMakingService : Service, INotificationListener
{
    /// <summary>After so much silence a request counts as timed out.</summary>
    public const int REQUEST_TIMEOUT_SECONDS = 300;

    const string LOG_TAG = "MatchMakingService";

    readonly ModelCache<Match> _matches;
    readonly ModelCache<MatchMakingRequest> _requests;
    Action<Client, MatchmakingInputRequest>? _inputHandler;

    /// <summary>The search that found a match last. The news of it may overtake the answer that brings its request.</summary>
    string? _lastFound;

    public MatchMakingService(Client client)
        : base(client)
    {
        Client = client;
        _matches = client.ObjectCache.GetCache<Match>();
        _requests = client.ObjectCache.GetCache<MatchMakingRequest>();
        client.Realtime.SubscribeRelayedRequestHandler(RelayedRequestOrigins.Matchmaking, OnRelayedRequest);
    }

    public event EventHandler<MatchMakingNotification>? Tick;
    public event EventHandler<MatchMakingNotification>? Timeout;
    public event EventHandler<MatchMakingNotification>? Cancelled;
    public event EventHandler<MatchMakingComplete>? Completed;

    public Client Client { get; }

    internal static TimeSpan MostSilence => TimeSpan.FromSeconds(REQUEST_TIMEOUT_SECONDS);

    public Task<List<Match>?> List(string criteriaSlug, MatchMakingListOptions? options = null) =>
        Put<List<Match>>($"/matches/matchmaking/{criteriaSlug}", null, options ?? new());

    public Task<List<MatchMakingCriteria>?> LoadCriterias(Options? options = null) =>
        Get<List<MatchMakingCriteria>>($"/matches/matchmaking/criteria", options);

    public Task<MatchMakingCriteria?> LoadCriteria(string criteriaSlug, Options? options = null) =>
        Get<MatchMakingCriteria>($"/matches/matchmaking/criteria/{criteriaSlug}", options);

    public Task<MatchMakingEstimate?> GetEstimate(string criteriaSlug, Options? options = null) =>
        Get<MatchMakingEstimate>($"/matches/matchmaking/{criteriaSlug}/estimate", options);

    public Task<Match?> Join(string criteriaSlug, MatchMakingOptions? options = null) =>
        Put<Match>($"/matches/matchmaking/{criteriaSlug}/join", null, options).AsTracked(_matches);

    public Task<Match?> JoinExisting(string criteriaSlug, string existingMatchId, MatchMakingOptions? options = null) =>
        Put<Match>($"/matches/matchmaking/{criteriaSlug}/join/{existingMatchId}", null, options).AsTracked(_matches);

    public Task<Match?> Create(string criteriaSlug, MatchMakingCreateOptions? options = null) =>
        Post<Match>($"/matches/matchmaking/{criteriaSlug}/create", null, options).AsTracked(_matches);

    /// <summary>Begins a search; the request tells how it goes.</summary>
    public async Task<MatchMakingRequest?> Submit(string criteriaSlug, MatchMakingSubmitOptions? options = null)
    {
        var request = await Post<MatchMakingRequest>($"/matches/matchmaking/{criteriaSlug}/request", null, options)
            .AsTracked(_requests)
            .ConfigureAwait(false);
        request?.Watch(Context.Interfaces.Time, () => Context.Post(() => OnSilence(request)));
        if (request?.Id is { } id && id == _lastFound)
            request.RaiseComplete();
        return request;
    }

    public async Task<MatchMakingRequest?> Cancel(string matchmakingRequestId, Options? options = null)
    {
        var answer = await Post<MatchMakingRequest>(
                $"/matches/matchmaking/request/{matchmakingRequestId}/cancel",
                null,
                options
            )
            .ConfigureAwait(false);
        Find(answer?.Id)?.RaiseCancel();
        return answer;
    }

    /// <summary>Who answers when matchmaking asks for values; there is one at a time.</summary>
    public void RegisterMatchmakingInputHandler(Action<Client, MatchmakingInputRequest> handler) =>
        _inputHandler = handler;

    public Task SendMatchMakingInputResponse(MatchmakingInputResponse inputResponse) =>
        Context.Realtime.Send(
            new RelayedResponse(RelayedRequestOrigins.Matchmaking, new { payload = inputResponse }),
            reliable: true
        );

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification<MatchMakingTickNotification>(
            (_, args) =>
            {
                Tick?.Invoke(this, args);
                Find(args.MatchRequestId)?.RaiseTick();
            }
        );
        notifications.RegisterNotification<MatchMakingComplete>(
            (_, args) =>
            {
                args.Match?.Track(_matches);
                _lastFound = args.MatchRequestId;
                Completed?.Invoke(this, args);
                Find(args.MatchRequestId)?.RaiseComplete();
            }
        );
        notifications.RegisterNotification<MatchMakingTimeOut>(
            (_, args) =>
            {
                Timeout?.Invoke(this, args);
                Find(args.MatchRequestId)?.RaiseTimeout();
            }
        );
        notifications.RegisterNotification<MatchMakingCancel>(
            (_, args) =>
            {
                Cancelled?.Invoke(this, args);
                Find(args.MatchRequestId)?.RaiseCancel();
            }
        );
    }

    MatchMakingRequest? Find(string? requestId) => requestId == null ? null : _requests[requestId];

    void OnSilence(MatchMakingRequest request)
    {
        if (request.IsDisposed || Context.IsDisposed)
            return;
        request.RaiseTimeout();
        Timeout?.Invoke(
            this,
            new MatchMakingNotification { State = MatchMakingState.Timeout, MatchRequestId = request.Id }
        );
    }

    void OnRelayedRequest(RelayedRequest relayed)
    {
        if (relayed.Data == null || HelperUtil.GetMap(relayed.Data, "payload") is not { } payload)
            return;
        if (payload["type"] is not (long)MatchMakingRelayedRequestTypes.MatchMakingInputRequest)
            return;
        if (_inputHandler is { } handler)
            handler(Client, Model.ToType<MatchmakingInputRequest>(payload, Client)!);
        else
            Context.Logger?.Warn(LOG_TAG, "No MatchmakingInputCallback registered to handle MatchMakingInputRequest");
    }
}
