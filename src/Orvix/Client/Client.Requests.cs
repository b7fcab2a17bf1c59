using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix;

public sealed partial class Client
{
    const string Renewed = "OnUnauthorized";

    protected override async Task<OrvixResponse> DoRequestInternal(OrvixRequest request, CancellationToken cancellation)
    {
        // Requests of a batch travel inside another one, which has the headers.
        if (!_enableAuthentication || request.Options.Batch != null)
            return await Transport.Execute(request, cancellation).ConfigureAwait(false);
        var auth = request.IsAuthenticationRequired() ? GetRequestAuth(request) : null;
        // Whoever is shut out may still ask why.
        bool shutOut = Status is ContextState.Banned or ContextState.FailedForMaintenance;
        if (request.IsAuthenticationRequired() && !IsAuthenticated && !shutOut)
        {
            await (auth == null ? Reopen(cancellation) : Startup(auth, cancellation)).ConfigureAwait(false);
            Authorize(request);
        }
        else
            SetRequestHeaders(request);
        return await Transport.Execute(request, cancellation).ConfigureAwait(false);
    }

    public override async Task HandlerError(int statusCode, OrvixRequest request, ErrorInfo? errorInfo)
    {
        if (errorInfo is { Code: 401 or 403 })
            switch ((OrvixError)errorInfo.OrvixError)
            {
                case OrvixError.AccountBanned:
                    Status = ContextState.Banned;
                    break;
                case OrvixError.SessionExpired
                    when request.IsAuthenticationRequired() && !request.HasProperty(Renewed) && !_isKicked:
                    await RenewSession(request).ConfigureAwait(false);
                    return;
                case OrvixError.SessionKicked:
                    _isKicked = true;
                    await OnUnauthorized().ConfigureAwait(false);
                    break;
                case OrvixError.MaintenanceMode or OrvixError.SessionMaintenance:
                    Status = ContextState.FailedForMaintenance;
                    break;
            }
        await base.HandlerError(statusCode, request, errorInfo).ConfigureAwait(false);
    }

    protected override void SetRequestHeaders(OrvixRequest request)
    {
        if (request.IsAuthenticationRequired())
            request.Headers[ORVIX_ACCESS_TOKEN] = AccessToken;
        if (Config.DeviceFingerprint != null)
            request.Headers[DEVICE_FINGERPRINT] = Config.DeviceFingerprint;
        base.SetRequestHeaders(request);
    }

    /// <summary>Null for a request that leaves it to the session who asks.</summary>
    Auth? GetRequestAuth(OrvixRequest request) =>
        request.Authentication == AuthType.UNKNOWN
            ? null
            : Config.Authentications?.GetValueOrDefault(request.Authentication)
                ?? throw new InvalidOperationException("Authentication not found on the ClientConfig");

    /// <summary>A request that began or renewed the session says no more than who sends it.</summary>
    void Authorize(OrvixRequest request)
    {
        request.Headers[ORVIX_ACCESS_TOKEN] = AccessToken;
        if (request.Headers[ORVIX_ENVIRONMENT] == null && Config.ApiKey != null)
            request.Headers[ORVIX_API_KEY] = Config.ApiKey;
    }

    /// <summary>Logs in again, once per request, and leaves it with the new token to be sent again.</summary>
    async Task RenewSession(OrvixRequest request)
    {
        request.Properties[Renewed] = true;
        // Of several requests that were refused together, only the first finds its own token still in use.
        lock (_gate)
            if (AccessToken != null && AccessToken == request.Headers[ORVIX_ACCESS_TOKEN])
                (AccessToken, Status) = (null, ContextState.Unauthorized);
        await Reopen().ConfigureAwait(false);
        Authorize(request);
    }
}
