using System.Globalization;
using System.Text;
using VexoGame.Base;

namespace VexoGame.Core.PersistentData;

/// <summary>The key that ties this device to an account which was connected elsewhere.</summary>
public sealed class AccountManager
{
    const string kAccessKey = "_ak";

    readonly CredentialStore _store;
    readonly Func<DateTime, bool> _isAdultInRegion;
    string _accessKey;

    public AccountManager(CredentialStore store, Func<DateTime, bool> isAdultInRegion)
    {
        (_store, _isAdultInRegion) = (store, isAdultInRegion);
        _accessKey = store.Read(kAccessKey);
        if (Convert.TryFromBase64String(_accessKey, new byte[_accessKey.Length], out _))
            return;
        Logger.LogError("[AccountManager] The stored key is damaged, so this device signs in as itself");
        _accessKey = "";
    }

    public bool HasKey => _accessKey != "";

    /// <summary>The decoded key, or an empty text.</summary>
    public string GetKey()
    {
        if (HasKey)
            return Encoding.UTF8.GetString(Convert.FromBase64String(_accessKey));
        Logger.LogWarning("[AccountManager] Access Key is null!");
        return "";
    }

    /// <summary>Takes the key as the backend gives it, in Base64.</summary>
    public void SetKey(string key)
    {
        _accessKey = key;
        _store.Write(kAccessKey, key);
    }

    /// <summary>Whether the birth date that the player entered makes an adult of them where they live.</summary>
    public bool IsAdult() =>
        DateTime.TryParseExact(
            PlayerPrefsUtils.GetBirthdate(),
            "yyyy/M/d",
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var birthdate
        ) && _isAdultInRegion(birthdate);
}
