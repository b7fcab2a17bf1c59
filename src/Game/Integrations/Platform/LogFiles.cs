using VexoGame.Base;

namespace VexoGame.Integrations.Platform;

/// <summary>
/// Writes the log beside the player's save, a new file for each start. Whoever is asked for help finds there what
/// happened before.
/// </summary>
public sealed class LogFiles(string folder)
{
    const int Newest = 20;
    const int Longest = 2_000_000; // what fails in every frame would fill the disk

    FileInfo? _file;
    int _begun;

    /// <summary>Keeps nothing open, since players are told to move all that lies there.</summary>
    public void Write(Logger.LogDescriptor record)
    {
        try
        {
            _file?.Refresh();
            if (_file is not { Exists: true, Length: < Longest })
                _file = new(DatedFiles.Next(folder, DateTime.UtcNow, ++_begun, Newest));
            File.AppendAllText(_file.FullName, record + Environment.NewLine);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Nobody may write there, or the disk is full. The backend has the same trouble and tells the player
        }
    }
}
