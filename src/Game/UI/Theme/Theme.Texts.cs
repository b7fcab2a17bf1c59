using System.Globalization;
using System.Text.RegularExpressions;
using VexoGame.Engine;

namespace VexoGame.UI;

public static partial class Theme
{
    static readonly Face _anton = new(Font("anton-400"), Font("anton-400-ext"), Font("fallback"));
    static readonly Face _barlow = new(
        Font("barlow-condensed-700"),
        Font("barlow-condensed-700-ext"),
        Font("fallback")
    );
    static readonly Face _barlowLight = new(
        Font("barlow-condensed-600"),
        Font("barlow-condensed-700-ext"),
        Font("fallback")
    );

    static string Font(string name) => Path.Combine(AppContext.BaseDirectory, "assets", "fonts", name + ".ttf");

    /// <summary>Headlines stand in capitals; tags in them stay as they are.</summary>
    public static string Spell(string text, TextLook look) =>
        look.Face != _anton ? text
        : !text.Contains('<') ? Capitals(text)
        : OutsideTags().Replace(text, match => Capitals(match.Value));

    /// <summary>
    /// The letter ß has no capital in this font, and .NET leaves it small. Turkish puts dots on a capital I; so the
    /// game's language counts, and not the system's.
    /// </summary>
    static string Capitals(string text) =>
        text.Replace("ß", "ss").ToUpper(CultureInfo.DefaultThreadCurrentCulture ?? CultureInfo.InvariantCulture);

    [GeneratedRegex("(?<=^|>)[^<]+")]
    private static partial Regex OutsideTags();

    static TextLook Headline(float size, float outline, float drop = 0) =>
        new(_anton, size, White)
        {
            Outline = outline,
            Drop = drop,
            Slant = 0.14f,
        };

    /// <summary>"VICTORY!"</summary>
    public static readonly TextLook Giant = Headline(170, 8, 10) with { Colour = C(0xFFE9A0), Bottom = C(0xFFB02E) };

    /// <summary>The one big word of a page.</summary>
    public static readonly TextLook Hero = Headline(105, 6, 7);

    public static readonly TextLook PageTitle = Headline(62, 4, 5) with { Bottom = C(0xD9CCFF) };

    /// <summary>Whom or what a page is about.</summary>
    public static readonly TextLook Name = Headline(66, 4, 5) with { Bottom = C(0xFFD98A) };

    /// <summary>On buttons.</summary>
    public static readonly TextLook Action = Headline(38, 4);

    /// <summary>Above a group, and on pop-ups.</summary>
    public static readonly TextLook Heading = Headline(37, 3);

    public static readonly TextLook CardName = new(_anton, 23, White) { Outline = 2 };
    public static readonly TextLook Number = new(_anton, 26, White);
    public static readonly TextLook Tab = new(_anton, 28, White);

    /// <summary>Running text.</summary>
    public static readonly TextLook Body = new(_barlowLight, 28, White);

    /// <summary>In a speech balloon.</summary>
    public static readonly TextLook Spoken = new(_barlow, 46, Ink);

    /// <summary>In a letter.</summary>
    public static readonly TextLook Written = new(_barlowLight, 36, Ink);

    /// <summary>Labels, values and short facts.</summary>
    public static readonly TextLook Strong = new(_barlow, 25, White);

    public static readonly TextLook Small = new(_barlow, 21, Muted);

    /// <summary>A price that no longer holds.</summary>
    public static readonly TextLook OldPrice = Strong with { Size = 31, Outline = 2, Struck = Red };
}
