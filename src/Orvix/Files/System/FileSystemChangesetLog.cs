using System.Globalization;
using System.Text.RegularExpressions;

namespace PellamGames.Orvix.Models;

/// <summary>The file in which a changeset survives the end of the game.</summary>
public sealed partial class FileSystemChangesetLog
{
    readonly string _directory;

    public FileSystemChangesetLog(string logName, string logPath) =>
        (Name, _directory, Id) = (
            logName,
            logPath,
            int.Parse(Digits().Match(logName).ValueSpan, CultureInfo.InvariantCulture)
        );

    public FileSystemChangesetLog(int logId, string logPath)
        : this($"changeset_{logId}.log", logPath) { }

    public string Name { get; }
    public int Id { get; }

    string File => Path.Combine(_directory, Name);

    /// <summary>Logs in the order in which they were begun, without what an interrupted save has left.</summary>
    public static IEnumerable<FileSystemChangesetLog> In(string directory) =>
        new DirectoryInfo(directory)
            .EnumerateFiles()
            .Where(file => !file.Name.Contains("temp"))
            .Select(file => new FileSystemChangesetLog(file.Name, directory))
            .OrderBy(log => log.Id);

    public IEnumerable<FileSystemChangesetEvent> ReadLog() =>
        System.IO.File.Exists(File)
            ? System
                .IO.File.ReadLines(File)
                .Select(FileSystemChangesetEvent.DeserializeEvent)
                .OfType<FileSystemChangesetEvent>()
            : [];

    /// <summary>Appends to a copy that then takes the log's place, so that no moment leaves half a line.</summary>
    public void SaveEvent(FileSystemChangesetEvent saved)
    {
        Directory.CreateDirectory(_directory);
        string copy = Path.Combine(_directory, $"_temp_{Name}");
        if (System.IO.File.Exists(File))
            System.IO.File.Copy(File, copy, overwrite: true);
        else
            System.IO.File.Delete(copy);
        System.IO.File.AppendAllText(copy, saved.Serialize());
        System.IO.File.Move(copy, File, overwrite: true);
    }

    public void DeleteLog() => System.IO.File.Delete(File);

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
