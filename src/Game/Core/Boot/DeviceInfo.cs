using System.Runtime.InteropServices;

namespace VexoGame.Core.Boot;

/// <summary>Which device this is, and as whom it signs in.</summary>
public sealed class DeviceInfo
{
    /// <param name="overrideId">The key of an account that was connected elsewhere, or an empty text.</param>
    /// <param name="uniqueId">What tells this device from all others.</param>
    public DeviceInfo(string overrideId, string uniqueId)
    {
        (IdOverrider, OwnId) = (overrideId, uniqueId);
        Fingerprint = GenerateFingerprint();
    }

    /// <summary>The id that the backend knows. While an account's key is in force it is that key: never show it.</summary>
    public string Id => HasOverride ? IdOverrider : OwnId;

    /// <summary>The device's own id, whoever is signed in: the one to show and to write down.</summary>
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

    static string Platform =>
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "MacOS"
        : "Linux";

    public override string ToString() =>
        $"Device Info:\nID: {(HasOverride ? "" : OwnId)}\nName: {Name}\nOS: {OS}\nModel: {Model}\n"
        + $"Signature: {Signature}\nInstallMode: {InstallMode}\nInstallerName: {InstallerName}\n";
}
