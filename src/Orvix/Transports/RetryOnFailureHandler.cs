namespace PellamGames.Orvix.Transports;

/// <summary>
/// Sends again what failed on the backend's side, after short waits that differ from client to client.
/// </summary>
public sealed class RetryOnFailureHandler(Client client) : RequestHandler(client)
{
    readonly TimeSpan[] _waits =
    [
        TimeSpan.FromMilliseconds(32 + 10 * Random.Shared.NextDouble()),
        TimeSpan.FromMilliseconds(64 + 16 * Random.Shared.NextDouble()),
        TimeSpan.FromMilliseconds(256 + 32 * Random.Shared.NextDouble()),
    ];

    public override async Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation)
    {
        foreach (var wait in _waits)
        {
            try
            {
                return await base.HandleRequestAsync(request, cancellation).ConfigureAwait(false);
            }
            catch (Exception e) when (MayPass(e))
            {
                await Task.Delay(wait, cancellation).ConfigureAwait(false);
            }
        }
        return await base.HandleRequestAsync(request, cancellation).ConfigureAwait(false);
    }

    static bool MayPass(Exception? failure) =>
        failure switch
        {
            null => false,
            RequestException { StatusCode: 500 } or OrvixClientException => true,
            AggregateException several => several.InnerExceptions.Any(MayPass),
            _ => MayPass(failure.InnerException),
        };
}
