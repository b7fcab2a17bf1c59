namespace VexoGame.Engine;

/// <summary>Conditions that tasks wait for, asked once a frame in the order in which they came.</summary>
sealed class Waits
{
    sealed record Entry(Node Owner, Func<bool> Condition, TaskCompletionSource Done);

    readonly List<Entry?> _entries = [];

    public Task Add(Node owner, Func<bool> condition)
    {
        // Continuations run inside SetResult: on the loop's thread and in order, never through the thread pool.
        var entry = new Entry(owner, condition, new TaskCompletionSource());
        _entries.Add(entry);
        return entry.Done.Task;
    }

    public void Check()
    {
        int count = _entries.Count; // what is added meanwhile waits for the next frame
        for (int i = 0; i < count; i++)
        {
            if (_entries[i] is not { } entry)
                continue;
            try
            {
                if (!entry.Condition())
                    continue;
                _entries[i] = null;
                entry.Done.TrySetResult();
            }
            catch (Exception fault)
            {
                _entries[i] = null;
                entry.Done.TrySetException(fault);
            }
        }
        _entries.RemoveAll(entry => entry == null);
    }

    public void Cancel(Node owner)
    {
        for (int i = 0; i < _entries.Count; i++)
            if (_entries[i] is { } entry && entry.Owner == owner)
            {
                _entries[i] = null;
                entry.Done.TrySetCanceled();
            }
    }
}
