using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>A stretch of text in one style; what is null is as the label's look has it.</summary>
readonly record struct Span(string Text)
{
    public SKColor? Colour { get; init; }
    public byte Alpha { get; init; } = 255;
    public float? Size { get; init; }
    public bool Underlined { get; init; }
    public string? Link { get; init; }
}

/// <summary>
/// The tags that texts may hold: color (also in short, as &lt;#FFAA00&gt;), alpha, size, u and link.
/// Anything else in angle brackets is ordinary text.
/// </summary>
static partial class Markup
{
    [GeneratedRegex("""<(?:(/?)(color|alpha|size|u|link)(?:="?([^">]*)"?)?|(#)([0-9A-Fa-f]{6,8}))>""")]
    private static partial Regex Tag { get; }

    static readonly Dictionary<string, SKColor> _named = new()
    {
        ["red"] = SKColors.Red,
        ["green"] = new(0xFF008000),
        ["blue"] = SKColors.Blue,
        ["yellow"] = SKColors.Yellow,
        ["orange"] = SKColors.Orange,
        ["purple"] = SKColors.Purple,
        ["white"] = SKColors.White,
        ["black"] = SKColors.Black,
    };

    public static IReadOnlyList<Span> Parse(string text)
    {
        if (!text.Contains('<'))
            return [new Span(text)];
        var spans = new List<Span>();
        var open = new Stack<(string Tag, Span Before)>();
        var style = new Span("");
        int from = 0;
        foreach (Match match in Tag.Matches(text))
        {
            if (match.Index > from)
                spans.Add(style with { Text = text[from..match.Index] });
            from = match.Index + match.Length;
            string tag = match.Groups[4].Success ? "color" : match.Groups[2].Value;
            if (match.Groups[1].Length > 0)
                style = Close(open, tag, style);
            else
            {
                open.Push((tag, style));
                string value = match.Groups[4].Success ? "#" + match.Groups[5].Value : match.Groups[3].Value;
                style = Apply(style, tag, value);
            }
        }
        if (from < text.Length || spans.Count == 0)
            spans.Add(style with { Text = text[from..] });
        return spans;
    }

    /// <summary>Goes back to the style before the tag; one that was never opened changes nothing.</summary>
    static Span Close(Stack<(string Tag, Span Before)> open, string tag, Span style)
    {
        if (!open.Any(entry => entry.Tag == tag))
            return style;
        while (open.TryPop(out var entry))
            if (entry.Tag == tag)
                return entry.Before;
        return style;
    }

    static Span Apply(Span style, string tag, string value) =>
        tag switch
        {
            "color" => style with { Colour = ColourOf(value) ?? style.Colour },
            "alpha" when byte.TryParse(value.TrimStart('#'), NumberStyles.HexNumber, null, out byte alpha) => style with
            {
                Alpha = alpha,
            },
            "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float size) && size > 0 => style with
            {
                Size = size,
            },
            "u" => style with { Underlined = true },
            "link" => style with { Link = value },
            _ => style,
        };

    /// <summary>Hexadecimal colours end with their alpha, if they have one.</summary>
    static SKColor? ColourOf(string value)
    {
        if (_named.TryGetValue(value, out var named))
            return named;
        if (value is not ['#', ..] || !uint.TryParse(value[1..], NumberStyles.HexNumber, null, out uint bits))
            return null;
        return value.Length == 9 ? new SKColor(bits >> 8 | bits << 24) : new SKColor(bits | 0xFF000000);
    }
}
