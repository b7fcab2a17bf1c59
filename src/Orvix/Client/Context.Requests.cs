using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix;

public abstract partial class Context
{
    public Task<OrvixResponse> DoRequest(
        string endpoint,
        RequestMethod method,
        object? content = null,
        Options? options = null,
        AuthType authType = AuthType.UNKNOWN
    ) => DoRequest(new OrvixRequest(endpoint, method, content, options, authType));

    /// <summary>Gives the answer's body as a record, or null when there is none.</summary>
    public Task<T?> DoRequest<T>(
        string endpoint,
        RequestMethod method,
        object? content = null,
        Options? options = null,
        AuthType authType = AuthType.UNKNOWN
    ) => DoRequest<T>(new OrvixRequest(endpoint, method, content, options, authType));

    public Task<OrvixResponse> DoRequest(OrvixRequest request, CancellationToken cancellation = default)
    {
        // Every path begins with a slash, and a second one would lead elsewhere.
        request.BaseUrl ??= BaseConfig.BaseUrl?.TrimEnd('/');
        return Run(request, () => DoRequestInternal(request, cancellation));
    }

    public Task<T?> DoRequest<T>(OrvixRequest request, CancellationToken cancellation = default)
    {
        return Run(request, Send);

        async Task<T?> Send() =>
            Transport.DeserializeResponse<T>(await DoRequest(request, cancellation).ConfigureAwait(false));
    }

    /// <summary>A context whose requests are caught for a batch.</summary>
    public virtual Context GetBatchContext(Transport batchTransport) => throw new NotImplementedException();

    /// <summary>Called for a refused request. Returns when it may be sent again, and throws otherwise.</summary>
    public virtual Task HandlerError(int statusCode, OrvixRequest request, ErrorInfo? errorInfo) =>
        throw new RequestException(statusCode, $"{errorInfo?.Message}:({errorInfo?.Details})", errorInfo);

    public virtual Task OnUnauthorized()
    {
        Status = ContextState.Unauthorized;
        return Realtime.IsConnected ? Realtime.Disconnect() : Task.CompletedTask;
    }

    protected virtual async Task<OrvixResponse> DoRequestInternal(OrvixRequest request, CancellationToken cancellation)
    {
        SetRequestHeaders(request);
        var response = await Transport.Execute(request, cancellation).ConfigureAwait(false);
        LastClientResponseTimeSeconds = _interfaces.ClockManager.Now;
        LastServerResponseTimeSeconds = Transport.LastServerTime;
        return response;
    }

    /// <summary>What joins a batch must be in it when the call returns, or the batch could leave without it.</summary>
    Task<T> Run<T>(OrvixRequest request, Func<Task<T>> work) =>
        Runner == null || request.Options.Batch != null ? work() : Runner.Run(work);

    protected virtual void SetRequestHeaders(OrvixRequest request)
    {
        request.Headers[ORVIX_API_KEY] = BaseConfig.ApiKey;
        request.Headers[USER_AGENT] = $"Orvix-Vesk/{GetSdkVersion()}";
    }
}
