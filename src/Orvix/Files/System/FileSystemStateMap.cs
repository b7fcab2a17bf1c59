using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>
/// What the file systems of this machine hold: for each instance, the files as the backend knows them, and the changes
/// that it doesn't know yet.
/// </summary>
public sealed class FileSystemStateMap(DirectoryInfo home)
{
    readonly Lock _gate = new();
    readonly Dictionary<string, List<FileSystemChangeset>> _changesets = [];
    readonly Dictionary<string, Dictionary<FileSystemPath, string>> _files = [];

    /// <summary>Builds the state anew from what lies on the disk.</summary>
    public void Load(ILogger? logger = null)
    {
        lock (_gate)
        {
            _changesets.Clear();
            _files.Clear();
            foreach (var instance in home.EnumerateDirectories())
            {
                string logs = instance.CreateSubdirectory(FileSystemPath.Logs).FullName;
                foreach (var log in FileSystemChangesetLog.In(logs))
                    try
                    {
                        ChangesetsOf(instance.Name).Add(new FileSystemChangeset(log));
                    }
                    catch (InvalidDataException e)
                    {
                        logger?.Warn("FileSystemStateMap", $"{instance.Name}: {e.Message} It is set aside.");
                        log.SetAside();
                    }
                _files[instance.Name] = Scan(instance);
            }
        }
    }

    /// <summary>Where a file of an instance lies on this machine.</summary>
    public string Locate(string identifier, FileSystemPath file) => file.In(DirectoryOf(identifier));

    /// <summary>A place for a file that isn't complete yet.</summary>
    public string LocateTemporary(string identifier)
    {
        string logs = Path.Combine(DirectoryOf(identifier), FileSystemPath.Logs);
        return Path.Combine(Directory.CreateDirectory(logs).FullName, $"_temp_{Guid.NewGuid():n}");
    }

    /// <summary>The checksum of the version that the backend has, or an empty text.</summary>
    public string GetFileMd5(string identifier, FileSystemPath file)
    {
        lock (_gate)
            return FilesOf(identifier).GetValueOrDefault(file, "");
    }

    public void SetFile(string identifier, FileSystemPath file, string md5)
    {
        lock (_gate)
            FilesOf(identifier)[file] = md5;
    }

    public void RemoveFile(string identifier, FileSystemPath file)
    {
        lock (_gate)
            FilesOf(identifier).Remove(file);
    }

    public Dictionary<string, object?> DescribeFiles(string identifier)
    {
        lock (_gate)
            return new()
            {
                ["local_files"] = FilesOf(identifier)
                    .Select(file => new Dictionary<string, object?>
                    {
                        ["filename"] = file.Key.Filename,
                        ["relative_path"] = file.Key.RelativePath,
                        ["current_md5"] = file.Value,
                    })
                    .ToList(),
            };
    }

    public List<FileSystemChangeset> GetChangesets(string identifier)
    {
        lock (_gate)
            return [.. ChangesetsOf(identifier)];
    }

    /// <summary>The changeset that takes new changes.</summary>
    public FileSystemChangeset GetOrCreateActiveChangeset(string identifier)
    {
        lock (_gate)
        {
            var changesets = ChangesetsOf(identifier);
            if (changesets.Find(changeset => !changeset.Stamped) is { } active)
                return active;
            int id = changesets.Count == 0 ? 0 : changesets.Max(changeset => changeset.Log.Id) + 1;
            string logs = Path.Combine(DirectoryOf(identifier), FileSystemPath.Logs);
            changesets.Add(active = new FileSystemChangeset(new FileSystemChangesetLog(id, logs)));
            return active;
        }
    }

    /// <summary>Adds a step of a change. The first one says which version the change builds on.</summary>
    public void Record(string identifier, FileSystemPath file, FileModifyEventType step, string? md5 = null)
    {
        lock (_gate)
        {
            var changeset = GetOrCreateActiveChangeset(identifier);
            string known = GetFileMd5(identifier, file);
            // A changeset that was stamped in the meantime has taken the beginning along.
            if (md5 != null && !changeset.FileChanges.ContainsKey(file))
                changeset.Record(new FileModifyEvent(FileModifyEventType.StartWrite, file, known));
            changeset.Record(new FileModifyEvent(step, file, md5 ?? known));
        }
    }

    public void Record(FileSystemChangeset changeset, FileSystemChangesetEvent happened)
    {
        lock (_gate)
            changeset.Record(happened);
    }

    /// <summary>The backend has the changeset: what it changed is now what the backend knows.</summary>
    public void Complete(string identifier, FileSystemChangeset changeset)
    {
        lock (_gate)
        {
            if (!ChangesetsOf(identifier).Remove(changeset))
                return;
            changeset.Delete();
            foreach (var (file, change) in changeset.CompleteFileChanges)
                if (change.Type == FileChangeType.Write)
                    SetFile(identifier, file, change.CurrentMd5);
                else
                    RemoveFile(identifier, file);
        }
    }

    /// <summary>Whether this machine has changed a file in a way that the backend doesn't know yet.</summary>
    public bool HasChange(string identifier, FileSystemPath file)
    {
        lock (_gate)
            return ChangesetsOf(identifier)
                .Exists(changeset => changeset.FileChanges.GetValueOrDefault(file) is { LocalModifyComplete: true });
    }

    /// <summary>Whether a file is on its way to the backend and must stay as it is.</summary>
    public bool FileInStampedChangeset(string identifier, FileSystemPath file)
    {
        lock (_gate)
            return ChangesetsOf(identifier)
                .Exists(changeset =>
                    changeset.Stamped && changeset.FileChanges.GetValueOrDefault(file) is { LocalModifyComplete: true }
                );
    }

    static Dictionary<FileSystemPath, string> Scan(DirectoryInfo instance)
    {
        var files = new Dictionary<FileSystemPath, string>();
        Enter(instance, "");
        return files;

        void Enter(DirectoryInfo directory, string path)
        {
            foreach (var file in directory.EnumerateFiles())
                files.Add(new(path, file.Name), FileHelper.GetFileMd5(file.FullName, base64: true));
            foreach (var inner in directory.EnumerateDirectories())
                if (inner.Name != FileSystemPath.Logs)
                    Enter(inner, path == "" ? inner.Name : $"{path}/{inner.Name}");
        }
    }

    string DirectoryOf(string identifier) =>
        identifier == Path.GetFileName(identifier) && identifier is not ("" or "." or "..")
            ? Path.Combine(home.FullName, identifier)
            : throw new UnauthorizedAccessException($"'{identifier}' can't name a file system.");

    Dictionary<FileSystemPath, string> FilesOf(string identifier) => GetOrAdd(_files, identifier);

    List<FileSystemChangeset> ChangesetsOf(string identifier) => GetOrAdd(_changesets, identifier);

    static T GetOrAdd<T>(Dictionary<string, T> map, string identifier)
        where T : new() => map.TryGetValue(identifier, out var value) ? value : map[identifier] = new T();
}
