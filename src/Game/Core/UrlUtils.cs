using System.Text.RegularExpressions;

namespace VexoGame.Core;

/// <summary>Fills placeholders such as "{profile_id}" in web addresses.</summary>
public static partial class UrlUtils
{
    public static bool ContainsTags(string? url) => !string.IsNullOrEmpty(url) && Tag().IsMatch(url);

    /// <summary>Values go in as they are; whoever makes them escapes what needs it.</summary>
    public static string ReplaceTagsInUrl(string url, IReadOnlyDictionary<string, string> tagValueMap)
    {
        foreach (var (tag, value) in tagValueMap)
            url = url.Replace($"{{{tag}}}", value, StringComparison.OrdinalIgnoreCase);
        return url;
    }

    [GeneratedRegex(@"\{[^{}]+\}")]
    private static partial Regex Tag();
}
