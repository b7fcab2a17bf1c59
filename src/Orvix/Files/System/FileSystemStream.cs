namespace PellamGames.Orvix.Models;

/// <summary>What the game writes, until it is whole. Whoever drops it before leaves nothing behind.</summary>
sealed class FileSystemStream(string path, Action<string> drop) : FileStream(path, FileMode.CreateNew, FileAccess.Write)
{
    readonly string _path = path;

    /// <summary>Ends the writing, and leaves the file to whoever puts it in its place.</summary>
    public void Finish() => base.Dispose(true);

    protected override void Dispose(bool disposing)
    {
        try
        {
            base.Dispose(disposing);
        }
        finally
        {
            drop(_path);
        }
    }
}
