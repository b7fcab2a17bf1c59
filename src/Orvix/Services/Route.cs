using System.Runtime.CompilerServices;
using System.Text;

namespace PellamGames.Orvix.Services;

/// <summary>
/// A path of the backend, written as an interpolated text. Each value in braces stays one segment, whatever it holds.
/// </summary>
[InterpolatedStringHandler]
public readonly struct Route(int literalLength, int formattedCount)
{
    readonly StringBuilder _path = new(literalLength + 24 * formattedCount);

    public void AppendLiteral(string text) => _path.Append(text);

    /// <summary>The beginning that several paths share.</summary>
    public void AppendFormatted(Route beginning) => _path.Append(beginning._path);

    public void AppendFormatted(string? segment) => _path.Append(Escape(segment));

    /// <summary>Several ids in one segment; the format is what stands between them.</summary>
    public void AppendFormatted(IEnumerable<string> ids, string format = ",") =>
        _path.AppendJoin(format, ids.Select(Escape));

    public void AppendFormatted<T>(T value)
        where T : struct, Enum => _path.Append(Escape(TypeConverter.GetString(value)));

    public override string ToString() => _path.ToString();

    /// <summary>A step up or an empty segment would name another endpoint.</summary>
    static string Escape(string? segment) =>
        segment is null or "" or "." or ".."
            ? throw new ArgumentException($"'{segment}' can't be part of a path.")
            : Uri.EscapeDataString(segment);
}
