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
        if (Guid.TryParseExact(SafeFile.TryReadText(file)?.Trim(), "N", out var known))
            return known.ToString("N");
        string id = Guid.NewGuid().ToString("N");
        SafeFile.TryWrite(file, id, isSecret: true);
        return id;
    }
}
