using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

public sealed partial class Client
{
    readonly Lock _gate = new();
    Auth? _defaultAuth;
    Task? _logIn;

    /// <summary>How often a player was chosen. A log-in that began before gives way.</summary>
    int _choices;

    /// <summary>Remembered here, since a backend that has started anew merely calls the session expired.</summary>
    bool _isKicked;

    /// <summary>Who opened the session, if not the default one: renewed, it must stay the same player's.</summary>
    (Auth? Auth, string? Token) _openedWith;

    /// <summary>The backend named no environment for this player.</summary>
    public event Action? LocateOnStartUpError;

    public string? AccessToken { get; private set; }
    public bool IsAuthenticated => AccessToken != null;

    /// <summary>
    /// The backend is full; <see cref="LoginQueueService"/> tells when it is the player's turn. If that may have been missed
    /// for want of a connection, <see cref="Services.AccountService.GetSession"/> tells, too.
    /// </summary>
    public bool InQueue { get; private set; }
    public int QueuePosition { get; private set; } = -1;
    public StartupData DataToLoad { get; set; } = StartupData.All;
    public object? SessionMetadata { get; }

    /// <summary>The parts of the answer to a log-in; another service may register one of its own.</summary>
    public AccessOptionsRegistry AccessOptions => field ??= GetAccessOptions();

    /// <summary>The next log-in asks which environment is the player's.</summary>
    public bool EnvironmentLocatorStartup { get; private set; }
    public Options? EnvironmentLocatorStartupOptions { get; private set; }
    public Account? MyAccount { get; private set; }

    /// <summary>As the log-in brought it, like the account: loading or updating the profile leaves it alone.</summary>
    public Profile? MyProfile { get; private set; }

    /// <summary>Logs in, unless the session is running. However many ask at once, one log-in serves them all.</summary>
    public override Task Startup(CancellationToken cancellation = default) => StartupInternal(null, null, cancellation);

    /// <summary>
    /// Does nothing while a session is running, either: <see cref="UseDefaultAuthentication(Auth)"/> is the way to another
    /// account.
    /// </summary>
    public Task Startup(string authToken, CancellationToken cancellation = default) =>
        StartupInternal(null, authToken, cancellation);

    /// <inheritdoc cref="Startup(string, CancellationToken)"/>
    public Task Startup(Auth auth, CancellationToken cancellation = default) =>
        StartupInternal(auth, null, cancellation);

    /// <summary>Logs in, asks which environment is the player's, and logs in there.</summary>
    public Task LocateThenStartup(Auth auth, Options environmentLocatorOptions)
    {
        (EnvironmentLocatorStartup, EnvironmentLocatorStartupOptions) = (true, environmentLocatorOptions);
        return Startup(auth);
    }

    /// <summary>Trades a credential for a token that signs in later.</summary>
    public Task<AuthToken> GenerateAuthToken(
        Auth auth,
        AuthenticationOptions? options = null,
        CancellationToken cancellation = default
    ) => auth.Authenticate(this, options, cancellation);

    /// <summary>
    /// Ends the session on the backend, and then the client, which can't log in any more. Without a connection it fails
    /// and leaves the client as it is.
    /// </summary>
    public async Task Shutdown(CancellationToken cancellation = default)
    {
        if (IsAuthenticated && !IsDisposed)
        {
            // Without a session, what was dispatched could no longer be deleted.
            await Notifications.Complete().WaitAsync(cancellation).ConfigureAwait(false);
            await DoRequest(new OrvixRequest("/access", RequestMethod.Delete), cancellation).ConfigureAwait(false);
        }
        Dispose();
    }

    public void UseDefaultAuthentication(AuthType type) => UseDefaultAuthentication(Config.Authentications![type]);

    /// <summary>The next request logs in anew, with this credential.</summary>
    public void UseDefaultAuthentication(Auth auth)
    {
        lock (_gate)
        {
            _choices++;
            (_defaultAuth, _openedWith, AccessToken, Status) = (auth, default, null, ContextState.Unauthorized);
        }
    }

    public void OnQueueUpdate(int queuePosition) => QueuePosition = queuePosition;

    public void OnQueueComplete() => (QueuePosition, InQueue) = (0, false);

    /// <summary>Logs in as whoever was logged in before.</summary>
    internal Task Reopen(CancellationToken cancellation = default) =>
        StartupInternal(_openedWith.Auth, _openedWith.Token, cancellation);

    async Task StartupInternal(Auth? auth, string? authToken, CancellationToken cancellation)
    {
        Task logIn;
        lock (_gate)
        {
            ObjectDisposedException.ThrowIf(IsDisposed, this);
            if (Status == ContextState.FailedForMaintenance)
                throw new InvalidOperationException(
                    "Maintenance mode is active and this client does not have access during a maintenance"
                );
            if (Status == ContextState.Banned)
                throw new InvalidOperationException("Account is banned");
            if (Status == ContextState.Started)
                return;
            // One that only waits for the realtime channel has a token already, which may have expired since.
            if (_logIn is not { IsCompleted: false } || Status != ContextState.Starting)
            {
                (Status, _isKicked) = (ContextState.Starting, false);
                int choices = _choices;
                _logIn = Task.Run(() => LogIn(auth, authToken, choices), CancellationToken.None);
            }
            logIn = _logIn;
        }
        await logIn.WaitAsync(cancellation).ConfigureAwait(false);
    }

    async Task LogIn(Auth? auth, string? authToken, int choices)
    {
        try
        {
            // A connection of the session before, even one without an answer yet, would keep the new one from its place.
            await Realtime.Disconnect().ConfigureAwait(false);
            var reply = await Access(auth, authToken, choices).ConfigureAwait(false);
            if (EnvironmentLocatorStartup)
            {
                EnvironmentLocatorStartup = false;
                await LocateEnvironment().ConfigureAwait(false);
                reply = await Access(auth, authToken, choices).ConfigureAwait(false);
            }
            AccessOptions.HandleResponse(reply);
            Take(choices, () => (_openedWith, Status) = ((auth, authToken), ContextState.Started));
        }
        catch when (choices != _choices)
        {
            await Startup().ConfigureAwait(false);
            return;
        }
        catch when (Status == ContextState.Starting)
        {
            Status = ContextState.Unauthorized;
            throw;
        }
        try
        {
            await ConnectRealtime().ConfigureAwait(false);
        }
        catch (Exception e)
        {
            // The session is good without the realtime channel, too.
            Logger?.Error(LOG_TAG, e);
        }
    }

    async Task<IDictionary> Access(Auth? auth, string? authToken, int choices)
    {
        var options = new Options("Startup")
            .SetBodyOptions("options", AccessOptions.NamesOf(DataToLoad))
            .SetBodyOptions("metadata", SessionMetadata);
        var request = new OrvixRequest("/access", RequestMethod.Post, null, options, AuthType.ANONYMOUS);
        if (authToken != null)
            request.Content = new Dictionary<string, object?> { ["auth_token"] = authToken };
        else
        {
            auth ??= _defaultAuth
                ?? throw new InvalidOperationException("Authentication not found on the ClientConfig");
            request.Content = new Dictionary<string, object?> { ["auth"] = auth.GetRequestData() };
            auth.GetAuthHeaders(request.Headers);
        }
        var response = await DoRequest(request).ConfigureAwait(false);
        if (
            response.Data is not IDictionary reply
            || reply["token"] is not string token
            || reply["in_queue"] is not bool queued
        )
            throw new RequestException(401, "unauthorized");
        Take(choices, () => (AccessToken, InQueue) = (token, queued));
        return reply;
    }

    /// <summary>Takes what a log-in has brought, unless another player was chosen meanwhile.</summary>
    void Take(int choices, Action what)
    {
        lock (_gate)
            if (choices == _choices)
                what();
            else
                throw new OperationCanceledException("Another player came.");
    }

    async Task LocateEnvironment()
    {
        var options = EnvironmentLocatorStartupOptions;
        if (await EnvironmentLocatorService.Locate(options).ConfigureAwait(false) is not { } location)
        {
            LocateOnStartUpError?.Invoke();
            throw new OrvixClientException("The backend named no environment for this player.");
        }
        (Config.ApiKey, Config.BaseUrl) = (location.ApiKey, location.Domain);
    }

    AccessOptionsRegistry GetAccessOptions()
    {
        var parts = new AccessOptionsRegistry();
        parts.Register(StartupData.Configuration, "configuration", value =>
            CurrentConfiguration = new Configuration(value as IDictionary)
        );
        // The game keeps no achievements here, but the backend may still count them.
        parts.Register(StartupData.Achievements, "achievements", _ => { });
        parts.Register(StartupData.Account, "account", value => MyAccount = Read(value, MyAccount));
        parts.Register(StartupData.Profile, "profile", value => MyProfile = Read(value, MyProfile));
        parts.Register(StartupData.Notifications, "notifications", HandleNotificationResponse);
        return parts;

        T? Read<T>(object value, T? known) => value is IDictionary map ? Model.ToType<T>(map, this) : known;
    }
}
