using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>Fetches every file of a crash dump, a few at a time.</summary>
public sealed class CrashDumpFilesDownloadOperation(Context context, CrashDump crashDump, string relativePath)
    : CrashDumpFileOperation(context, CrashDumpFileOpType.Download, crashDump.Id)
{
    /// <summary>Before, files are missing; an invalid dump has none worth fetching.</summary>
    public static IReadOnlyList<CrashDumpState> ReadyForDownloadCrashDumpStates { get; } =
    [CrashDumpState.AWAITING_ANALYSIS, CrashDumpState.PROCESSING, CrashDumpState.PROCESSED];

    public CrashDump CrashDump => crashDump;

    /// <summary>The directory that the files come into.</summary>
    public string RelativePath => relativePath;

    protected override CrashDumpFileResultCode HttpFailure => CrashDumpFileResultCode.ErrorDownloadFailed;

    protected override async Task<CrashDumpFileResultCode> Transfer()
    {
        if (!ReadyForDownloadCrashDumpStates.Contains(crashDump.State))
            return CrashDumpFileResultCode.ErrorCrashDumpStatePreventsFileDownload;
        int atOnce = (Context.BaseConfig.CrashDumpConfig ?? new()).MaxConcurrentFileDownloads;
        await InBatches(crashDump.CrashFiles ?? [], atOnce, Download).ConfigureAwait(false);
        return CrashDumpFileResultCode.Success;
    }

    async Task Download(CrashDumpFile file)
    {
        string path = PlaceOf(file.Filename ?? "");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string temporary = $"{path}.{Guid.NewGuid():n}.temp";
        await Download(file.DownloadUrl, temporary, () => File.Move(temporary, path, overwrite: true))
            .ConfigureAwait(false);
    }

    /// <summary>
    /// The name is a path of another machine, whatever that runs on. Here it begins in the directory and stays in it.
    /// </summary>
    string PlaceOf(string filename)
    {
        string name = filename.Replace('\\', '/');
        name = (name is [var drive, ':', .. var rest] && char.IsAsciiLetter(drive) ? rest : name).TrimStart('/');
        if (OperatingSystem.IsWindows()) // where no name may hold a colon
            name = name.Replace(':', '_');
        string directory = Path.GetFullPath(relativePath);
        if (!Path.EndsInDirectorySeparator(directory))
            directory += Path.DirectorySeparatorChar;
        string path = Path.GetFullPath(Path.Combine(directory, name));
        return name != "" && path.StartsWith(directory, StringComparison.Ordinal)
            ? path
            : throw new UnauthorizedAccessException($"'{filename}' is no place for a crash file.");
    }
}
