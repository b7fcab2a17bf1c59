using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>Which instance is meant: by its id, or by a key that its owner uses only once.</summary>
public sealed record FileSystemTarget(string Slug, string Identifier, bool ByUniqueKey = false, string? OwnerId = null);

/// <summary>
/// Decides over files that have changed here and on the backend: true keeps those of this machine, as happens without
/// a handler, and false takes the backend's. It is asked away from the game's thread, and may wait for the player.
/// </summary>
public delegate bool ConflictHandler(List<Conflict> conflicts);

/// <summary>Work on an instance that talks to the backend about it.</summary>
public abstract class FileSystemTransferOperation(Context context, FileSystemTarget target, bool hasParentOp)
    : FileSystemOperation(context, target.Identifier)
{
    string? _instanceId = target.ByUniqueKey ? null : target.Identifier;

    protected FileSystemTarget Target => target;

    /// <summary>Another operation has started this one, and keeps others away.</summary>
    protected bool HasParentOp => hasParentOp;

    /// <summary>False when this work, or other work that would be in its way, is running.</summary>
    protected bool Begin(Func<string, bool> isInTheWay) =>
        Running.TryAdd(OperationId, this) && (hasParentOp || !Running.Keys.Any(isInTheWay));

    /// <summary>The backend's id of the instance, which it is asked for once when only the key is known.</summary>
    protected async Task<string> FindInstance()
    {
        if (_instanceId != null)
            return _instanceId;
        var options = new Options($"{GetType().Name} ExecuteInternal");
        var instance = await Context
            .FileSystem.LoadFileSystemInstanceUnique(target.Slug, target.Identifier, target.OwnerId, options)
            .ConfigureAwait(false);
        return _instanceId = instance!.Id!;
    }

    protected async Task<T?> Send<T>(RequestMethod method, Route path, object body)
    {
        string instanceId = await FindInstance().ConfigureAwait(false);
        Route whole = $"/file_systems/{target.Slug}/instances/{instanceId}/{path}";
        return await Context.DoRequest<T>(whole.ToString(), method, body).ConfigureAwait(false);
    }

    /// <summary>Moves files, a few at a time, until one can't be moved.</summary>
    protected async Task Transfer<T>(
        IEnumerable<T> files,
        int atOnce,
        Func<T, Task> move,
        FileSystemResultCode onFailure
    )
    {
        try
        {
            await InBatches(files, atOnce, move).ConfigureAwait(false);
        }
        catch (HttpRequestException e)
        {
            (ResultCode, Exception) = (onFailure, e);
        }
    }
}
