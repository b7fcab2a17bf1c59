namespace PellamGames.Orvix.Models;

/// <summary>A file's place in an instance; directories are joined by slashes, and the top level is empty.</summary>
public readonly record struct FileSystemPath(string RelativePath, string Filename)
{
    /// <summary>Where the changes that are not pushed yet are written down.</summary>
    public const string Logs = ".changeset_logs";

    /// <summary>How the names begin that files have there until they are whole.</summary>
    public const string Temporary = "_temp_";

    /// <summary>
    /// As a look at the disk finds it, however the game has written it: "saves/", "./saves", or with another slash.
    /// </summary>
    public string RelativePath { get; } =
        string.Join(
            '/',
            RelativePath
                .Split('/', Path.DirectorySeparatorChar)
                .Where((step, i) => step != "." && (step != "" || i == 0))
        );

    /// <summary>
    /// The place on this machine. Shared instances hold files of other players, whose names must not lead out of here.
    /// </summary>
    public string In(string instance)
    {
        string path = Path.GetFullPath(Path.Combine(instance, RelativePath, Filename));
        string[] steps = Path.GetRelativePath(instance, path).Split(Path.DirectorySeparatorChar);
        return steps[^1] == Filename && !steps.Contains("..") && !steps.Contains(Logs)
            ? path
            : throw new UnauthorizedAccessException($"'{this}' is no place in a file system.");
    }

    public override string ToString() => Path.Combine(RelativePath, Filename);
}
