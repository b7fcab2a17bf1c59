namespace VexoGame.Player;

/// <summary>The groups that the backend has put the player into.</summary>
public sealed class UserSegments
{
    const string kAdultKey = "adult_user";

    HashSet<string> _segments = [];

    /// <summary>The player has come into a group ("active") or left it ("Inactive"); the last value is all groups now.</summary>
    public event Action<string, string, IEnumerable<string>>? Changed;

    public IReadOnlySet<string> Segments => _segments;
    public bool IsAdult => IsOnSegment(kAdultKey);

    public bool IsOnSegment(string segment) => _segments.Contains(segment);

    public void UpdateSegments(IEnumerable<string> segments)
    {
        var before = _segments;
        _segments = [.. segments];
        foreach (string entered in _segments.Except(before))
            Changed?.Invoke("active", entered, _segments);
        foreach (string left in before.Except(_segments))
            Changed?.Invoke("Inactive", left, _segments);
    }
}
