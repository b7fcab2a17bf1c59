namespace PellamGames.Orvix.Transports;

/// <summary>A step that a request passes on its way to the wire.</summary>
public interface IRequestHandler
{
    IRequestHandler? InnerHandler { get; set; }

    Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation);
}

/// <summary>A handler in front of a client's transport.</summary>
public abstract class RequestHandler(Client client) : IRequestHandler
{
    public IRequestHandler? InnerHandler { get; set; }

    protected Client Client { get; } = client;

    public virtual Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation) =>
        InnerHandler!.HandleRequestAsync(request, cancellation);
}
