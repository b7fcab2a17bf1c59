using System.Text.RegularExpressions;
using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A text whose links can be tapped.</summary>
public class LinkText : Label
{
    readonly Action<string>? _follow;

    /// <param name="follow">Gets the id of the tapped link; without it the id is opened as a web address.</param>
    public LinkText(string text, TextLook look, Action<string>? follow = null)
        : base(text, look)
    {
        _follow = follow;
        (Wraps, Solid) = (true, true);
    }

    /// <summary>Beside its links, touches are for what the text stands on.</summary>
    protected override Node? HitInside(SKPoint point) =>
        LinkAt(ToCanvas.MapPoint(point)) == null ? null : base.HitInside(point);

    protected override void OnRelease(SKPoint point, bool tapped)
    {
        if (!tapped || LinkAt(point) is not { Length: > 0 } link)
            return;
        if (_follow != null)
            _follow(link);
        else
            WebView.Show(link);
    }
}

/// <summary>
/// Makes the web addresses of a text tappable, bare ones and those written as [label](address). Full stops, quotes and
/// brackets around a bare one belong to the sentence; an address may have brackets of its own.
/// </summary>
public static partial class UrlClickableText
{
    const int LongAddress = 29;

    public static string WithLinks(string text, SKColor? urlColor = null)
    {
        var colour = urlColor ?? new SKColor(0xFF7F7FE5);
        string tint = $"#{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}";
        return Address()
            .Replace(text, match =>
            {
                string url = match.Groups["url"].Value;
                return $"<{tint}><u><link=\"{url}\">{LabelOf(match, url)}</link></u></color>";
            });
    }

    /// <summary>For a place where nothing can be tapped: of [label](address), only the label is left.</summary>
    public static string WithoutLinks(string text) =>
        Address().Replace(text, match => LabelOf(match, match.Groups["url"].Value));

    static string LabelOf(Match match, string url)
    {
        string label = match.Groups["text"].Value;
        return !string.IsNullOrWhiteSpace(label) ? label
            : url.Length < LongAddress ? url
            : $"{url[..9]}...{url[^16..]}";
    }

    [GeneratedRegex(
        """
            \[(?<text>[^\[\]]*)\]\((?<url>https?://(?:\([^\s()]*\)|.)*?)(?:\s"(?<alt>.*?)")?\)
            |(?<text>(?<url>https?://(?:\([^\s()]*\)|[^\s()<>"„“”«»])*(?<![.,;:!?'‘’])))
            """,
        RegexOptions.IgnoreCase | RegexOptions.Singleline | RegexOptions.IgnorePatternWhitespace
    )]
    private static partial Regex Address();
}
