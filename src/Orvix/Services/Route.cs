using System.Runtime.CompilerServices;
using System.Text;

namespace PellamGames.Orvix.Services;

/// <summary>
/// A path of the backend, written as an interpolated text. Each value in braces stays one segment, or one value
/// of the query, whatever it holds.
/// </summary>
[InterpolatedStringHandler]
public readonly struct Route(int literalLength, int formattedCount)
{
    readonly StringBuilder _path = new(literalLength + 24 * formattedCount);

    public void AppendLiteral(string text) => _path.Append(text);

    /// <summary>The beginning that several paths share.</summary>
    public void AppendFormatted(Route beginning) => _path.Append(beginning._path);

    public void AppendFormatted(string? value) => _path.Append(Escape(value));

    /// <summary>Several ids in one segment; the format is what stands between them.</summary>
    public void AppendFormatted(IEnumerable<string> ids, string format = ",")
    {
        string[] escaped = [.. ids.Select(Escape)];
        if (escaped.Length == 0)
            throw new InvalidOperationException("A list of ids in a path can't be empty.");
        _path.AppendJoin(format, escaped);
    }

    public void AppendFormatted<T>(T value)
        where T : struct, Enum => _path.Append(Escape(TypeConverter.GetString(value)));

    public override string ToString() => _path.ToString();

    bool IsInQuery => ToString().Contains('?');

    /// <summary>Before the query, a step up or an empty segment would name another endpoint.</summary>
    string Escape(string? value) =>
        value is null or "" or "." or ".." && !IsInQuery
            ? throw new ArgumentException($"'{value}' can't be part of a path.")
            : Uri.EscapeDataString(value ?? "");
}
