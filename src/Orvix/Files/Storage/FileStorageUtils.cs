using System.Text.RegularExpressions;
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Util;

/// <summary>
/// The names of stored files on this machine: <c>slug.md5</c> when complete, <c>slug.md5.temp</c> on the way.
/// </summary>
public static partial class FileStorageUtils
{
    /// <summary>The parts come from the backend, and may lead nowhere but into the directory.</summary>
    public static string GetFilename(FileStorageItem item)
    {
        string name = $"{item.Slug}.{item.MD5Checksum}";
        return name == Path.GetFileName(name)
            ? name
            : throw new InvalidDataException($"A file can't be named '{name}'.");
    }

    public static string GetTempFilename(FileStorageItem item) => GetFilename(item) + ".temp";

    /// <summary>The slug that a file belongs to, or null for a file that is none of ours.</summary>
    public static string? GetSlug(string fileName, out string? md5, out bool isTemporary)
    {
        var parts = StoredFile().Match(fileName).Groups;
        isTemporary = parts["temp"].Success;
        md5 = parts["md5"].Success ? parts["md5"].Value : null;
        return md5 == null ? null : parts["slug"].Value;
    }

    [GeneratedRegex(@"^(?<slug>.*\S.*)\.(?<md5>[^.]{32})(?<temp>\.temp)?$")]
    private static partial Regex StoredFile();
}
