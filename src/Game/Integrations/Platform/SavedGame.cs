using System.Globalization;
using VexoGame.Base;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.Integrations.Platform;

/// <summary>The file with the player's progress. It is never deleted, only set aside.</summary>
public sealed record SavedGame(string Folder)
{
    /// <summary>What the file is called once it is set aside.</summary>
    public string KeptAs { get; } =
        $"player-{DateTime.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}.db";

    /// <summary>Makes room for a new one.</summary>
    public void SetAside()
    {
        // What the database has not yet brought into its file lies beside it
        foreach (string part in new[] { "", "-wal", "-shm", "-journal" })
            if (Path.Combine(Folder, PlayerStore.FileName + part) is var file && File.Exists(file))
                File.Move(file, Path.Combine(Folder, KeptAs + part));
        Logger.Log($"[SavedGame] The damaged file is now {Path.Combine(Folder, KeptAs)}");
    }
}
