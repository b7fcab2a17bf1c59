namespace VexoGame.Player;

/// <summary>The groups that the backend has put the player into.</summary>
public sealed class UserSegments
{
    const string kAdultKey = "adult_user";

    HashSet<string> _segments = [];

    /// <summary>Tells of every group that the player came into (true) or left (false).</summary>
    public event Action<string, bool>? OnSegmentChanged;

    public IReadOnlySet<string> Segments => _segments;
    public bool IsAdult => IsOnSegment(kAdultKey);

    public bool IsOnSegment(string segment) => _segments.Contains(segment);

    public void UpdateSegments(IEnumerable<string> segments)
    {
        var before = _segments;
        _segments = [.. segments];
        foreach (string entered in _segments.Except(before))
            OnSegmentChanged?.Invoke(entered, true);
        foreach (string left in before.Except(_segments))
            OnSegmentChanged?.Invoke(left, false);
    }
}
