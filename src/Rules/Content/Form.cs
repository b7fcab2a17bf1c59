using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>What an object that people write may hold: its members, by the kind of their values.</summary>
sealed record Form
{
    public string[] Texts { get; init; } = [];

    /// <summary>Whole numbers.</summary>
    public string[] Counts { get; init; } = [];

    public string[] Numbers { get; init; } = [];
    public string[] Maps { get; init; } = [];
    public string[] Lists { get; init; } = [];

    /// <summary>Other members go on as cells of a row, where the tables look at them.</summary>
    public bool IsOpen { get; init; }

    public IEnumerable<string> Members => [.. Texts, .. Counts, .. Numbers, .. Maps, .. Lists];

    /// <summary>What is wrong with a member, or null.</summary>
    public string? FaultOf(string member, object? value)
    {
        (string[] Members, string Kind, bool Fits)[] kinds =
        [
            (Texts, "a text", value is string),
            (Counts, "a whole number, without quotes and not below 0", value is >= 0L and <= int.MaxValue),
            (Numbers, "a number, without quotes and not below 0", value is >= 0L or >= 0.0),
            (Maps, "an object: { ... }", value is JsonMap),
            (Lists, "a list: [ ... ]", value is JsonList),
        ];
        foreach (var (members, kind, fits) in kinds)
            if (members.Contains(member))
                return fits ? null : $"must be {kind}";
        return IsOpen ? null : $"is unknown here; there are {string.Join(", ", Members)}";
    }
}
