using System.Globalization;
using System.Text.RegularExpressions;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>The file in which a changeset survives the end of the game.</summary>
public sealed partial class FileSystemChangesetLog
{
    readonly string _directory;

    public FileSystemChangesetLog(int logId, string logPath) => (Id, _directory) = (logId, logPath);

    public string Name => $"changeset_{Id}.log";
    public int Id { get; }

    string File => Path.Combine(_directory, Name);

    /// <summary>Logs in the order in which they were begun; whatever else lies there is none of ours.</summary>
    public static IEnumerable<FileSystemChangesetLog> In(string directory) =>
        new DirectoryInfo(directory)
            .EnumerateFiles()
            .Select(file => LogName().Match(file.Name))
            .Where(name => name.Success)
            .Select(name => new FileSystemChangesetLog(
                int.Parse(name.Groups[1].ValueSpan, CultureInfo.InvariantCulture),
                directory
            ))
            .OrderBy(log => log.Id);

    public IEnumerable<FileSystemChangesetEvent> ReadLog() =>
        ReadWhole()
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(FileSystemChangesetEvent.DeserializeEvent)
            .OfType<FileSystemChangesetEvent>();

    /// <summary>Appends to a copy that then takes the log's place, so that no moment leaves half a line.</summary>
    public void SaveEvent(FileSystemChangesetEvent saved)
    {
        string copy = Path.Combine(Directory.CreateDirectory(_directory).FullName, FileSystemPath.Temporary + Name);
        System.IO.File.WriteAllText(copy, ReadWhole() + saved.Serialize());
        FileHelper.Replace(File, copy);
    }

    public void DeleteLog() => System.IO.File.Delete(File);

    /// <summary>Keeps the file for whoever wants to look into it, but out of the way.</summary>
    public void SetAside() => System.IO.File.Move(File, Path.Combine(_directory, $"damaged_{Name}"), overwrite: true);

    /// <summary>Without the half line that a crash may have left at the end.</summary>
    string ReadWhole()
    {
        string text = System.IO.File.Exists(File) ? System.IO.File.ReadAllText(File) : "";
        return text[..(text.LastIndexOf('\n') + 1)];
    }

    [GeneratedRegex(@"^changeset_(\d{1,9})\.log$")]
    private static partial Regex LogName();
}
