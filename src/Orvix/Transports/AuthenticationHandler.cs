namespace PellamGames.Orvix.Transports;

/// <summary>
/// Signs requests in the transport's own chain: by the environment that the client is set to, or else by its session.
/// </summary>
public sealed class AuthenticationHandler(Client client) : RequestHandler(client)
{
    readonly string? _apiKey = client.Config.ApiKey;
    readonly string? _environmentId = client.Config.EnvironmentId;

    public override async Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation)
    {
        if (request.IsAuthenticationRequired())
        {
            await Client.Reopen(cancellation).ConfigureAwait(false);
            if (_environmentId != null)
                request.Headers[Context.ORVIX_ENVIRONMENT] = _environmentId;
            else
                request.Headers[Context.ORVIX_ACCESS_TOKEN] = Client.AccessToken;
        }
        if (request.Headers[Context.ORVIX_ENVIRONMENT] == null && _apiKey != null)
            request.Headers[Context.ORVIX_API_KEY] = _apiKey;
        return await base.HandleRequestAsync(request, cancellation).ConfigureAwait(false);
    }
}
