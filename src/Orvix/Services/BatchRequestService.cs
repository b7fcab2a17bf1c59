using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>Sends many requests as one.</summary>
public sealed class BatchRequestService(Context context) : Service(context)
{
    const string endpoint = "/batch";

    public Batch CreateBatch() => new(Context, this);

    /// <summary>Called by <see cref="Batch.Execute"/>.</summary>
    public async Task Execute(Batch batch, BatchOptions options)
    {
        var wrapped = new Options(options.GetState()).SetBodyOptions("options", options);
        var answer = await Context.DoRequest(endpoint, RequestMethod.Put, batch, wrapped).ConfigureAwait(false);
        if (answer.Data is IDictionary map && HelperUtil.GetList(map, "responses") is { } responses)
            await batch.ProcessResponses(responses, options).ConfigureAwait(false);
    }
}
