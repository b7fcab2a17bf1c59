using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>
/// What the file systems of this machine hold: for each instance, the files as the backend knows them, and the changes
/// that it doesn't know yet.
/// </summary>
public sealed partial class FileSystemStateMap(DirectoryInfo home)
{
    /// <summary>While it is held, the game begins no change to a file.</summary>
    readonly Lock _gate = new();
    readonly Dictionary<string, List<FileSystemChangeset>> _changesets = [];
    readonly Dictionary<string, Dictionary<FileSystemPath, string>> _files = [];
    bool _isLoaded;

    /// <summary>Builds the state anew from what lies on the disk.</summary>
    public void Load(ILogger? logger = null)
    {
        lock (_gate)
        {
            _changesets.Clear();
            _files.Clear();
            foreach (var instance in home.EnumerateDirectories())
            {
                var logs = instance.CreateSubdirectory(FileSystemPath.Logs);
                // What an earlier run of the game has not finished.
                if (!_isLoaded)
                    foreach (var unfinished in logs.GetFiles($"{FileSystemPath.Temporary}*"))
                        Discard(unfinished.FullName);
                foreach (var log in FileSystemChangesetLog.In(logs.FullName))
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
            _isLoaded = true;
        }
    }

    /// <summary>Where a file of an instance lies on this machine.</summary>
    public string Locate(string identifier, FileSystemPath file) => file.In(DirectoryOf(identifier));

    /// <summary>A place for a file that isn't complete yet.</summary>
    public string LocateTemporary(string identifier)
    {
        string logs = Path.Combine(DirectoryOf(identifier), FileSystemPath.Logs);
        return Path.Combine(Directory.CreateDirectory(logs).FullName, $"{FileSystemPath.Temporary}{Guid.NewGuid():n}");
    }

    /// <summary>The checksum of the version that the backend has, or an empty text.</summary>
    public string GetFileMd5(string identifier, FileSystemPath file)
    {
        lock (_gate)
            return FilesOf(identifier).GetValueOrDefault(file, "");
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

    public void Record(FileSystemChangeset changeset, FileSystemChangesetEvent happened)
    {
        lock (_gate)
            changeset.Record(happened);
    }

    /// <summary>
    /// Brings a changeset up to date before its next step; false when nothing is left of it. What the game has changed
    /// again goes up with a later one, and what somebody else has changed is taken as it is now.
    /// </summary>
    public bool Refresh(string identifier, FileSystemChangeset changeset)
    {
        lock (_gate)
        {
            foreach (var (file, change) in changeset.CompleteFileChanges.ToList())
            {
                bool isOld = IsChanged(identifier, file, after: changeset.Log.Id);
                if (isOld && change.IsSent)
                    continue;
                string path = Locate(identifier, file);
                string md5 = isOld || !File.Exists(path) ? "" : FileHelper.GetFileMd5(path, base64: true);
                if (md5 == change.CurrentMd5)
                    continue;
                // A write that was begun and not ended counts for nothing, and neither does what the backend has already.
                var step =
                    isOld || md5 == change.PreviousMd5 ? FileModifyEventType.StartWrite
                    : md5 != "" ? FileModifyEventType.EndWrite
                    : change.WasDeleted ? FileModifyEventType.EndDelete
                    : FileModifyEventType.StartWrite;
                changeset.Record(new FileModifyEvent(step, file, md5));
            }
            if (changeset.CompleteFileChanges.Any())
                return true;
            // Nothing new comes into a stamped one.
            if (changeset.Stamped)
                Complete(identifier, changeset);
            return false;
        }
    }

    /// <summary>The version of a file that has this checksum, unless it is gone by now.</summary>
    public byte[]? Read(string identifier, FileSystemPath file, string md5)
    {
        string path = Locate(identifier, file);
        lock (_gate)
        {
            if (!File.Exists(path))
                return null;
            byte[] content = File.ReadAllBytes(path);
            return FileHelper.ComputeMD5Hash(content, base64: true) == md5 ? content : null;
        }
    }

    /// <summary>
    /// Moves a downloaded file to its place, or removes what the backend has no more. What the game has changed in the
    /// meantime stays: that is newer, and goes up with the next push. So does what it has open, and may have read.
    /// </summary>
    public void TakeOver(string identifier, FileSystemPath file, string? downloaded = null, string md5 = "")
    {
        string path = Locate(identifier, file);
        lock (_gate)
        {
            if (_open.ContainsValue((identifier, file)) || IsChanged(identifier, file))
                return;
            if (downloaded != null)
                FileHelper.Replace(path, downloaded);
            else if (File.Exists(path))
                File.Delete(path);
            Know(identifier, file, md5);
        }
    }

    /// <summary>The backend has the changeset: what it changed is now what the backend knows.</summary>
    public void Complete(string identifier, FileSystemChangeset changeset)
    {
        lock (_gate)
        {
            if (!ChangesetsOf(identifier).Contains(changeset))
                return;
            foreach (var (file, change) in changeset.CompleteFileChanges)
                Know(identifier, file, change.CurrentMd5, changeset.Log.Id);
            changeset.Delete();
            ChangesetsOf(identifier).Remove(changeset);
        }
    }

    /// <summary>
    /// Whether the backend has a version that was sent from here, though its answer got lost or another push is still
    /// waiting for it.
    /// </summary>
    public bool IsOwn(string identifier, FileSystemPath file, string md5)
    {
        lock (_gate)
            return GetFileMd5(identifier, file) == md5
                || ChangesetsOf(identifier)
                    .Exists(changeset => changeset.Changes(file) && changeset.FileChanges[file].CurrentMd5 == md5);
    }

    /// <summary>Whether a file is on its way to the backend and must stay as it is.</summary>
    public bool FileInStampedChangeset(string identifier, FileSystemPath file)
    {
        lock (_gate)
            return ChangesetsOf(identifier).Exists(changeset => changeset.Stamped && changeset.Changes(file));
    }

    /// <summary>Whether the game has changed a file in a way that the backend doesn't know yet.</summary>
    bool IsChanged(string identifier, FileSystemPath file, int after = -1) =>
        ChangesetsOf(identifier).Exists(changeset => changeset.Log.Id > after && changeset.Changes(file));

    /// <summary>
    /// The backend has this version of a file, or none. Later changes build on that, and earlier ones count no more.
    /// </summary>
    void Know(string identifier, FileSystemPath file, string md5, int since = -1)
    {
        if (md5 == "")
            FilesOf(identifier).Remove(file);
        else
            FilesOf(identifier)[file] = md5;
        foreach (var changeset in ChangesetsOf(identifier))
            if (changeset.Log.Id != since && changeset.FileChanges.ContainsKey(file))
                changeset.Record(
                    changeset.Log.Id < since
                        ? new FileModifyEvent(FileModifyEventType.StartWrite, file, md5)
                        : new ConflictResolvedEvent(file, md5)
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
