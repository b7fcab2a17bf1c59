using System.Collections;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Models;

/// <summary>Several requests that travel as one; each caller gets its own answer.</summary>
public sealed class Batch : Model
{
    readonly List<(OrvixRequest Request, DeferredResult Result)> _requests = [];
    readonly BatchRequestService _service;
    readonly BatchRequestTransport _transport;
    readonly Context _batchContext;

    public Batch(Context context, BatchRequestService batchRequestService)
    {
        _service = batchRequestService;
        _transport = new BatchRequestTransport(context);
        _batchContext = context.GetBatchContext(_transport);
        _batchContext.ObjectCache = context.ObjectCache;
        _batchContext.Realtime.Cluster = context.Realtime.Cluster;
    }

    public Task<OrvixResponse> AddRequest(OrvixRequest request)
    {
        var result = new DeferredResult();
        _requests.Add((request, result));
        return result.Task;
    }

    /// <summary>Runs a call of any service, which must make one request, and catches that request.</summary>
    public DeferredResult AddRequest(Func<Context, Task> action) => Catch(new DeferredResult(), action);

    public DeferredResult<T> AddRequest<T>(Func<Context, Task<T>> action) => Catch(new DeferredResult<T>(), action);

    /// <summary>Sends the batch. Fails when a request failed, unless the options allow that.</summary>
    public async Task Execute(BatchOptions options)
    {
        try
        {
            await _service.Execute(this, options).ConfigureAwait(false);
        }
        finally
        {
            foreach (var (request, result) in _requests)
                if (!result.Task.IsCompleted)
                    result.Fail(new OrvixClientException($"The batch brought no answer for {request.RelativeUrl}"));
        }
    }

    public override Dictionary<string, object?> ToDictionary() =>
        new() { ["requests"] = _requests.ConvertAll(item => ToEntry(item.Request)) };

    public async Task ProcessResponses(IList responses, BatchOptions? options)
    {
        (OrvixRequest Request, DeferredResult Result)? failed = null;
        var taken = new List<Task>();
        for (int i = 0; i < responses.Count; i++)
        {
            var entry = _requests[i];
            var response = _transport.ToResponse((IDictionary)responses[i]!);
            taken.Add(entry.Result.SetResponse(response));
            if (!response.IsSuccess)
                failed = entry;
        }
        // An answer that its call can't read takes no other's along.
        await Task.WhenAll(taken).ConfigureAwait(false);
        if (failed is { } last && options is not { AllowFailures: true })
            throw new RequestException(400, $"Batch Request Error:{last.Request.Url}", last.Result.Error);
    }

    T Catch<T>(T result, Func<Context, Task> action)
        where T : DeferredResult
    {
        _transport.SetHandler(result);
        result.SetActionTask(action(_batchContext));
        var request = _transport.Request ?? throw new InvalidOperationException("actions does not return a request");
        _requests.Add((request, result));
        return result;
    }

    static Dictionary<string, object?> ToEntry(OrvixRequest request)
    {
        var (sent, body) = request.Prepare();
        var entry = new Dictionary<string, object?> { ["url"] = sent.RelativeUrl, ["verb"] = sent.Method.GetString() };
        if (sent.Headers.Count > 0)
            entry["headers"] = sent.Headers.AllKeys.ToDictionary(name => name!, name => sent.Headers[name]);
        if (body != null)
            entry["body"] = body;
        return entry;
    }
}
