namespace PellamGames.Orvix.Models;

/// <summary>A record that can be kept by its id.</summary>
public interface ITrackeable
{
    void Track(ITracker tracker);
}

/// <summary>A record that stays alive and changes while the client holds it.</summary>
public abstract class TrackedModel : EntityModel, ITrackeable, IDisposable
{
    ITracker? _tracker;

    public event EventHandler? Diposed;

    public bool IsDisposed { get; private set; }

    /// <summary>A record of which only some fields were asked for may have no id to be kept by.</summary>
    public virtual void Track(ITracker tracker)
    {
        if (GetTrakingId() is not { } id)
            return;
        _tracker = tracker;
        tracker.Track(id, this);
    }

    public void Dispose()
    {
        if (IsDisposed)
            return;
        OnDispose();
        IsDisposed = true;
    }

    protected virtual string? GetTrakingId() => Id;

    protected virtual void OnDispose()
    {
        _tracker?.UnTrack(GetTrakingId()!, this);
        Diposed?.Invoke(this, EventArgs.Empty);
    }
}
