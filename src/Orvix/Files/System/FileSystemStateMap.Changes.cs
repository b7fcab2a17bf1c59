using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>What the game does to its files. Each change is made in one step, and written down for the next push.</summary>
public sealed partial class FileSystemStateMap
{
    /// <summary>Files that the game has open, by the place where it writes them; no sync replaces them.</summary>
    readonly Dictionary<string, (string Identifier, FileSystemPath File)> _open = [];

    /// <summary>
    /// Lets the game write a file anew, or go on at its end. That happens apart from the old one, which stays as it is
    /// until the new one is closed.
    /// </summary>
    public Stream Open(string identifier, FileSystemPath file, bool append)
    {
        string path = Locate(identifier, file);
        lock (_gate)
        {
            if (_open.ContainsValue((identifier, file)))
                throw new IOException($"'{file}' is open already.");
            Begin(identifier, file, FileModifyEventType.StartWrite);
            var stream = new FileSystemStream(LocateTemporary(identifier), Drop);
            _open.Add(stream.Name, (identifier, file));
            try
            {
                if (append && File.Exists(path))
                    stream.Write(File.ReadAllBytes(path));
                return stream;
            }
            catch
            {
                stream.Dispose();
                throw;
            }
        }
    }

    /// <summary>Puts what the game has written in the old file's place.</summary>
    public void Close(string identifier, FileSystemPath file, Stream stream)
    {
        string path = Locate(identifier, file);
        lock (_gate)
        {
            if (stream is not FileSystemStream written || _open.GetValueOrDefault(written.Name) != (identifier, file))
                throw new IOException($"'{file}' is not saved: its stream was disposed before, or is another file's.");
            using (written)
            {
                written.Finish();
                string md5 = FileHelper.GetFileMd5(written.Name, base64: true);
                // Written down first: should the last step fail, the next push finds the old file and believes that.
                Begin(identifier, file, FileModifyEventType.StartWrite)
                    .Record(new FileModifyEvent(FileModifyEventType.EndWrite, file, md5));
                FileHelper.Replace(path, written.Name);
            }
        }
    }

    public void Delete(string identifier, FileSystemPath file)
    {
        string path = Locate(identifier, file);
        if (!Directory.Exists(Path.GetDirectoryName(path)))
            throw new DirectoryNotFoundException($"'{file}' can't be deleted, since its folder isn't there.");
        lock (_gate)
        {
            Begin(identifier, file, FileModifyEventType.StartDelete)
                .Record(new FileModifyEvent(FileModifyEventType.EndDelete, file, ""));
            File.Delete(path);
        }
    }

    /// <summary>The changeset that takes the next change to a file, and knows which version that builds on.</summary>
    FileSystemChangeset Begin(string identifier, FileSystemPath file, FileModifyEventType step)
    {
        var changeset = GetOrCreateActiveChangeset(identifier);
        // A second beginning would undo a change that is finished.
        if (!changeset.FileChanges.ContainsKey(file))
            changeset.Record(new FileModifyEvent(step, file, GetFileMd5(identifier, file)));
        return changeset;
    }

    void Drop(string unfinished)
    {
        lock (_gate)
            _open.Remove(unfinished);
        Discard(unfinished);
    }

    /// <summary>Whatever can't be removed now goes when the game starts again.</summary>
    static void Discard(string unfinished)
    {
        try
        {
            File.Delete(unfinished);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }
}
