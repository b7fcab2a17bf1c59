using System.Collections;
using System.Collections.Specialized;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Transports;

/// <summary>Catches the one request that a call makes, to be sent with its batch.</summary>
public sealed class BatchRequestTransport : Transport
{
    readonly Context _owner;
    DeferredResult? _handler;

    public BatchRequestTransport(Context context) => Context = _owner = context;

    public OrvixRequest? Request { get; private set; }

    public void SetHandler(DeferredResult handler) => (_handler, Request) = (handler, null);

    public override Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation)
    {
        if (Request != null)
            throw new InvalidOperationException("Only one request is allowed per AddRequest invocation");
        Request = request;
        return _handler!.Task;
    }

    /// <summary>Records outlive the batch, and go on asking through the context that it came from.</summary>
    public override T? DeserializeResponse<T>(OrvixResponse response)
        where T : default => Model.ToType<T>(response.Data, _owner);

    internal OrvixResponse ToResponse(IDictionary entry)
    {
        var headers = new NameValueCollection();
        foreach (DictionaryEntry header in HelperUtil.GetMap(entry, "headers") ?? new Hashtable())
            headers.Add((string)header.Key, header.Value as string);
        SetLastServerTime(headers["x-orvix-server-time"]);
        return new OrvixResponse
        {
            ResponseCode = (int)HelperUtil.GetInt64(entry, "status_code"),
            Data = entry["body"],
            Headers = headers,
        };
    }
}
