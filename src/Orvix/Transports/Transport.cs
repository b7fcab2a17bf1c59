using System.Globalization;
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Transports;

/// <summary>Takes requests through its handlers to the backend.</summary>
public abstract class Transport : IRequestHandler, IDisposable
{
    readonly List<IRequestHandler> _handlers = [];

    public Context? Context { get; set; }

    /// <summary>The backend's clock at its last answer, in Unix seconds.</summary>
    public uint LastServerTime { get; protected set; }

    IRequestHandler? IRequestHandler.InnerHandler
    {
        get => null;
        set => throw new InvalidOperationException("The transport is the last of its handlers.");
    }

    public abstract Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation);

    /// <summary>Appends a handler; of each kind there is one.</summary>
    public Transport AddRequestHandler(IRequestHandler handler)
    {
        ArgumentNullException.ThrowIfNull(handler);
        if (_handlers.Any(known => known.GetType() == handler.GetType()))
            return this;
        handler.InnerHandler = this;
        if (_handlers is [.., var last])
            last.InnerHandler = handler;
        _handlers.Add(handler);
        return this;
    }

    public Task<OrvixResponse> Execute(OrvixRequest request, CancellationToken cancellation = default) =>
        request.Options.Batch is { } batch
            ? batch.AddRequest(request)
            : (_handlers.FirstOrDefault() ?? this).HandleRequestAsync(request, cancellation);

    public async Task<T?> Execute<T>(OrvixRequest request, CancellationToken cancellation = default) =>
        DeserializeResponse<T>(await Execute(request, cancellation).ConfigureAwait(false));

    public virtual T? DeserializeResponse<T>(OrvixResponse response) => Model.ToType<T>(response.Data, Context);

    public virtual void Dispose() { }

    protected void SetLastServerTime(string? header)
    {
        if (uint.TryParse(header, NumberStyles.None, CultureInfo.InvariantCulture, out uint seconds))
            LastServerTime = seconds;
    }
}
