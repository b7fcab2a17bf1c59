using System.Collections.Concurrent;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Work on files that ends by saying how it went, and never by an exception. Of operations with the same id, only one
/// runs; another one ends at once.
/// </summary>
public abstract class FileSyncOperation(Context context)
{
    /// <summary>What runs at the moment, by id.</summary>
    protected ConcurrentDictionary<string, FileSyncOperation> Running => Context.FileOperationMap;

    public Context Context { get; } = context;

    /// <summary>Why it failed, if an exception says more than the result.</summary>
    public Exception? Exception { get; protected set; }

    public abstract string OperationId { get; }

    public async Task Execute()
    {
        try
        {
            await ExecuteInternal().ConfigureAwait(false);
        }
        catch (Exception e)
        {
            OnException(e);
        }
        finally
        {
            Running.TryRemove(KeyValuePair.Create(OperationId, this));
        }
    }

    protected abstract Task ExecuteInternal();

    protected abstract void OnException(Exception failure);

    /// <summary>Fetches a file to a temporary place; only when all of it is there, it is put to its own.</summary>
    protected async Task Download(string? url, string temporary, Action place)
    {
        try
        {
            await using (var file = File.Create(temporary))
                await FileTransfer.Download(Context, url, file).ConfigureAwait(false);
            place();
        }
        finally
        {
            File.Delete(temporary);
        }
    }

    /// <summary>Moves things a few at a time; the next few begin when the last of these is there.</summary>
    protected static async Task InBatches<T>(IEnumerable<T> things, int atOnce, Func<T, Task> move)
    {
        foreach (var batch in things.Chunk(atOnce))
            await Task.WhenAll(batch.Select(move)).ConfigureAwait(false);
    }
}
