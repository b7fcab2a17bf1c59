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

    public virtual void Track(ITracker tracker)
    {
        _tracker = tracker;
        tracker.Track(GetTrakingId(), this);
    }

    public void Dispose()
    {
        if (IsDisposed)
            return;
        OnDispose();
        IsDisposed = true;
    }

    protected virtual string GetTrakingId() => Id!;

    protected virtual void OnDispose()
    {
        _tracker?.UnTrack(GetTrakingId(), this);
        Diposed?.Invoke(this, EventArgs.Empty);
    }
}
