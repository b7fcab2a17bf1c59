namespace PellamGames.Orvix;

/// <summary>Keeps live records by id.</summary>
public interface ITracker
{
    void Track(string id, object? item);

    void UnTrack(string id, object? item);
}
