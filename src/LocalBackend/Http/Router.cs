namespace VexoGame.LocalBackend.Http;

/// <summary>Finds the endpoint of a verb and path.</summary>
public sealed class Router
{
    readonly Dictionary<(string Verb, string Path), Endpoint> _exact = [];
    readonly List<(string[] Segments, Endpoint Endpoint)> _patterns = [];

    public Router(IEnumerable<Endpoint> endpoints)
    {
        foreach (var endpoint in endpoints)
            if (endpoint.Path.Contains('{'))
                _patterns.Add((endpoint.Path.Split('/'), endpoint));
            else
                _exact.Add((endpoint.Verb, endpoint.Path), endpoint);
    }

    /// <summary>The endpoint, or nothing; parameters of the path are added to the arguments.</summary>
    public Endpoint? Find(string verb, string path, Dictionary<string, object?> arguments)
    {
        if (_exact.TryGetValue((verb, path), out var exact))
            return exact;
        string[] segments = path.Split('/');
        var (pattern, found) = _patterns.Find(candidate =>
            candidate.Endpoint.Verb == verb && Fits(candidate.Segments, segments)
        );
        if (found != null)
            for (int i = 0; i < segments.Length; i++)
                if (pattern[i].StartsWith('{'))
                    arguments[pattern[i].Trim('{', '}')] = segments[i];
        return found;
    }

    static bool Fits(string[] pattern, string[] segments) =>
        pattern.Length == segments.Length
        && pattern.Zip(segments).All(pair => pair.First.StartsWith('{') || pair.First == pair.Second);
}
