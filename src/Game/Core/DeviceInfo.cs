using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace VexoGame.Core;

/// <summary>Which device this is, and as whom it signs in.</summary>
public sealed class DeviceInfo
{
    const int ShownDigits = 12;

    readonly string _uniqueId;

    /// <param name="overrideId">The key of an account that was connected elsewhere, or an empty text.</param>
    /// <param name="uniqueId">What tells this device from all others; it signs the device in.</param>
    public DeviceInfo(string overrideId, string uniqueId)
    {
        (IdOverrider, _uniqueId) = (overrideId, uniqueId);
        OwnId = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(uniqueId)))[..ShownDigits];
        Fingerprint = GenerateFingerprint();
    }

    /// <summary>As whom the device signs in. Whoever knows it can do the same, so it is never shown.</summary>
    public string Id => HasOverride ? IdOverrider : _uniqueId;

    /// <summary>The device's name for people: it tells devices apart, and opens nothing.</summary>
    public string OwnId { get; }

    public bool HasOverride => IdOverrider != "";

    public string IdOverrider { get; private set; }
    public string Name { get; } = Environment.MachineName;
    public string OS { get; } = RuntimeInformation.OSDescription;
    public string Model { get; } = RuntimeInformation.OSArchitecture.ToString();
    public string Signature => "";
    public string InstallMode => "Store";
    public string InstallerName => "desktop";
    public string Fingerprint { get; }

    public void SetDeviceIdOverrider(string overrideId) => IdOverrider = overrideId;

    string GenerateFingerprint() => $"fgp-{Model}/{Name}/{Platform}-{InstallerName}/{InstallMode}";

    public static string Platform =>
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "MacOS"
        : "Linux";

    public override string ToString() =>
        $"Device Info:\nID: {OwnId}\nName: {Name}\nOS: {OS}\nModel: {Model}\n"
        + $"Signature: {Signature}\nInstallMode: {InstallMode}\nInstallerName: {InstallerName}\n";
}
