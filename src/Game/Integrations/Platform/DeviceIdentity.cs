using VexoGame.Base;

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
        if (File.Exists(file) && Guid.TryParseExact(File.ReadAllText(file).Trim(), "N", out var known))
            return known.ToString("N");
        string id = Guid.NewGuid().ToString("N");
        try
        {
            Write(file, id);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Logger.LogError($"[DesktopIdentity] The device's id can't be kept: {fault.Message}");
        }
        return id;
    }

    /// <summary>Beside it first: a file cut off half-way would be another device.</summary>
    static void Write(string file, string id)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var writer = new StreamWriter(file + ".new", options))
            writer.Write(id);
        File.Move(file + ".new", file, overwrite: true);
    }
}
