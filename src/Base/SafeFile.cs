using System.Text;

namespace VexoGame.Base;

/// <summary>
/// Small files that the game can do without: none is ever seen half-written, and where the disk is full or nobody may
/// write, the game goes on.
/// </summary>
public static class SafeFile
{
    /// <summary>Writes beside the file and moves, so that the old one stays whole until the new one is.</summary>
    /// <param name="isSecret">Nobody else on this machine may read it.</param>
    /// <returns>Whether it is there now; the log knows why not.</returns>
    public static bool TryWrite(string file, ReadOnlySpan<byte> content, bool isSecret = false)
    {
        string unfinished = $"{file}.new{Environment.CurrentManagedThreadId}"; // several may write the same at once
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isSecret && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using (var stream = new FileStream(unfinished, options))
                stream.Write(content);
            File.Move(unfinished, file, overwrite: true);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Logger.LogError($"[SafeFile] {file} can't be written: {fault.Message}");
            Remove(unfinished); // on a full disk it would be in the way
            return false;
        }
    }

    public static bool TryWrite(string file, string text, bool isSecret = false) =>
        TryWrite(file, Encoding.UTF8.GetBytes(text), isSecret);

    /// <summary>Nothing if there is no such file, or nobody may read it.</summary>
    public static string? TryReadText(string file)
    {
        try
        {
            return File.Exists(file) ? File.ReadAllText(file) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Logger.LogError($"[SafeFile] {file} can't be read: {fault.Message}");
            return null;
        }
    }

    /// <summary>Removes what is of no use any more, if it can be removed.</summary>
    public static void Remove(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning($"[SafeFile] {file} stays: {fault.Message}");
        }
    }
}
