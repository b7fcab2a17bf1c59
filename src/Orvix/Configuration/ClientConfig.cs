using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>What every kind of client needs to know to reach the backend.</summary>
public abstract class BaseConfig
{
    public string? BaseUrl { get; set; }
    public string? ApiKey { get; set; }

    /// <summary>Sent only by an <see cref="Transports.AuthenticationHandler"/>: the API key says as much.</summary>
    public string? EnvironmentId { get; set; }
    public NotificationsConfiguration? NotificationsConfig { get; set; }
    public RealtimeConfig RealtimeConfig { get; set; } = new() { Enabled = false };

    /// <summary>Without effect: <see cref="FileStorageConfig"/> and <see cref="FileSystemConfig"/> have their own limits.</summary>
    public FileSyncConfiguration? FileSyncConfig { get; set; }
    public FileSystemConfiguration? FileSystemConfig { get; set; }
    public CrashDumpConfiguration? CrashDumpConfig { get; set; }
    public FileStorageConfiguration? FileStorageConfig { get; set; }
    public Dictionary<AuthType, Auth>? Authentications { get; set; }
}

/// <summary>A player's client.</summary>
public sealed class ClientConfig : BaseConfig
{
    public AuthType DefaultAuthType { get; set; }
    public string? DeviceFingerprint { get; set; }

    /// <summary>
    /// Reads the properties by their names. Of the credentials, only that of <see cref="AuthType.ORVIX"/> is read, with
    /// its "Username" and "Password": others are added in code.
    /// </summary>
    public static ClientConfig FromJson(string json)
    {
        var map =
            Json.Deserialize(json) as IDictionary ?? throw new FormatException("The configuration is not an object.");
        return new ClientConfig
        {
            BaseUrl = HelperUtil.GetString(map, "BaseUrl"),
            ApiKey = HelperUtil.GetString(map, "ApiKey"),
            EnvironmentId = HelperUtil.GetString(map, "EnvironmentId"),
            DefaultAuthType = ParseAuthType(HelperUtil.GetString(map, "DefaultAuthType")),
            FileStorageConfig = FileStorageConfiguration.ParseStorageConfig(map, "FileStorageConfig"),
            NotificationsConfig = NotificationsConfiguration.ParseNotificationsConfig(map, "NotificationsConfig"),
            RealtimeConfig = RealtimeConfig.ParseRealtimeConfigeConfig(map, "RealtimeConfig"),
            Authentications = ParseAuthentications(HelperUtil.GetMap(map, "Authentications")),
        };
    }

    static Dictionary<AuthType, Auth> ParseAuthentications(IDictionary? map)
    {
        var authentications = new Dictionary<AuthType, Auth>();
        foreach (DictionaryEntry entry in map ?? throw new FormatException("The configuration has no Authentications."))
            if (ParseAuthType(entry.Key as string) == AuthType.ORVIX)
            {
                var user = (IDictionary)entry.Value!;
                authentications[AuthType.ORVIX] = new AuthOrvixUser(
                    HelperUtil.GetString(user, "Username"),
                    HelperUtil.GetString(user, "Password")
                );
            }
        return authentications;
    }

    static AuthType ParseAuthType(string? name) =>
        name != null && Enum.TryParse(name, out AuthType type) && Enum.IsDefined(type)
            ? type
            : throw new FormatException($"'{name}' is no kind of log-in.");
}

/// <summary>A game server's client.</summary>
public sealed class ServerConfig : BaseConfig
{
    public string? PrivateKey { get; set; }
}
