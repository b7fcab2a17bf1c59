namespace VexoGame.Integrations.Platform;

/// <summary>What tells this device from all others.</summary>
public interface IDeviceIdentity
{
    string UniqueId { get; }
}

/// <summary>
/// An id made up at the first start. Whoever knows it can sign in as this player, so only they may read its file.
/// </summary>
public sealed class DesktopIdentity(string folder) : IDeviceIdentity
{
    readonly Lazy<string> _id = new(() => ReadOrCreate(Path.Combine(folder, "device-id")));

    public string UniqueId => _id.Value;

    static string ReadOrCreate(string file)
    {
        if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: > 0 } known)
            return known;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string id = Guid.NewGuid().ToString("N");
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var writer = new StreamWriter(file, options);
        writer.Write(id);
        return id;
    }
}
