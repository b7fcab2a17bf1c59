using System.Globalization;
using System.Text.RegularExpressions;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>One line of a reward as authors write it: "100 Coins", "2-4 foam" or "25% 1 Gems".</summary>
sealed partial record Reward(string Item, long Min, long? Max, long? Chance)
{
    public string Amount => Max is { } max ? $"{Min}-{max}" : Min.ToString(CultureInfo.InvariantCulture);

    /// <summary>Null for what can't be read, such as a chance or a range that makes no sense.</summary>
    public static Reward? Parse(string text)
    {
        var match = Line().Match(text);
        if (!match.Success)
            return null;
        var line = new Reward(
            match.Groups["item"].Value,
            Number(match, "min") ?? 1,
            Number(match, "max"),
            Number(match, "chance")
        );
        return line.Min < 1 || line.Max < line.Min || line.Chance is < 1 or > 100 ? null : line;
    }

    public JsonMap ToPackLine()
    {
        var line = new JsonMap { ["rewardId"] = Item, ["min"] = Min };
        // Draws stop below the document's upper end, so it stands one higher.
        if (Max is { } max)
            line["max"] = max + 1;
        if (Chance is { } chance)
            line["probability"] = chance;
        return line;
    }

    /// <summary>Nine digits, so that everybody who counts has room for them.</summary>
    static long? Number(Match match, string group) =>
        match.Groups[group].Success ? long.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture) : null;

    [GeneratedRegex(@"^((?<chance>\d{1,9})% )?(?<min>\d{1,9})(-(?<max>\d{1,9}))? (?<item>\S+)$")]
    private static partial Regex Line();
}
