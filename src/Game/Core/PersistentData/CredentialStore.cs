using System.Security.Cryptography;
using Microsoft.AspNetCore.DataProtection;
using VexoGame.Base;

namespace VexoGame.Core.PersistentData;

/// <summary>
/// Secrets on this device: encrypted, in files that only this user can read. On Windows the keys are bound to the
/// user's account as well.
/// </summary>
public sealed class CredentialStore(string folder)
{
    readonly Lazy<IDataProtector> _protector = new(() =>
        DataProtectionProvider
            .Create(new DirectoryInfo(Path.Combine(folder, "keys")), setup =>
            {
                setup.SetApplicationName("Ruckus");
                if (OperatingSystem.IsWindows())
                    setup.ProtectKeysWithDpapi();
            })
            .CreateProtector("credentials")
    );

    string FileOf(string name) => Path.Combine(folder, name + ".secret");

    /// <summary>The secret, or an empty text. One that can't be read any more counts as lost.</summary>
    public string Read(string name)
    {
        if (SafeFile.TryReadText(FileOf(name)) is not { } hidden)
            return "";
        try
        {
            return _protector.Value.Unprotect(hidden);
        }
        catch (CryptographicException)
        {
            Logger.LogWarning($"[CredentialStore] The stored '{name}' can't be read on this device any more");
            return "";
        }
    }

    public void Write(string name, string secret)
    {
        SafeFile.TryWrite(FileOf(name), _protector.Value.Protect(secret), isSecret: true);
    }

    public void Remove(string name) => SafeFile.Remove(FileOf(name));
}
