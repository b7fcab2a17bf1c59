using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;

namespace VexoGame.Services;

/// <summary>
/// Reaches a backend without the game around it, for tools. The settings give the backend's address and the key of each
/// environment.
/// </summary>
public sealed class OrvixConnection(string baseUrl, IReadOnlyDictionary<string, string> keys)
{
    const string kServerGameDataPrefix = "server-game-data-";

    OrvixSDK? _orvixSDK;

    /// <summary>The connection's services, once it is made.</summary>
    public OrvixSDK Orvix => _orvixSDK ?? throw new InvalidOperationException("Connect first.");

    /// <summary>False for an environment without a key.</summary>
    public async Task<bool> Connect(string envId, string deviceIdOverride)
    {
        if (!keys.TryGetValue(envId, out string? key))
        {
            Logger.LogError($"[OrvixConnection] Invalid env key '{envId}'");
            return false;
        }
        var config = new OrvixConfig
        {
            URL = baseUrl,
            API = key,
            EnvName = envId,
            ProfileHeader = "X-Profile-Type",
            ProfileType = "Test_User_QA",
        };
        _orvixSDK = new OrvixSDK(config, new DeviceInfo(deviceIdOverride, deviceIdOverride));
        _orvixSDK.Initialize();
        return await _orvixSDK.Connect();
    }

    public void Disconnect() => _orvixSDK?.Disconnect();

    /// <summary>The document that the backend itself plays by.</summary>
    public async Task<JsonMap> DownloadGameData(string gameDataVersion)
    {
        var file = await Orvix.LoadGameData(kServerGameDataPrefix + gameDataVersion)
            ?? throw new FormatException($"There is no game data of version {gameDataVersion}.");
        using var http = new HttpClient();
        return Json.DecodeMap(await http.GetByteArrayAsync(file.DownloadUrl));
    }
}
