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

    static readonly TimeSpan _progressStep = TimeSpan.FromSeconds(1);

    OrvixSDK? _orvixSDK;

    /// <summary>The connection's services, once it is made.</summary>
    public OrvixSDK Orvix => _orvixSDK ?? throw new InvalidOperationException("Connect first.");

    /// <summary>Whether the backend's news come through, too. False for an environment without a key.</summary>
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
        if (SynchronizationContext.Current == null)
            SynchronizationContext.SetSynchronizationContext(new()); // the client needs one, and only a window has it
        _orvixSDK = new OrvixSDK(config, new DeviceInfo(deviceIdOverride, deviceIdOverride));
        _orvixSDK.Initialize();
        await _orvixSDK.Connect();
        return _orvixSDK.IsConnectedRealTime;
    }

    public void Disconnect() => _orvixSDK?.Disconnect();

    /// <summary>
    /// The document that a backend itself plays by, or null when nothing of it has come. Our own backend has no such
    /// file.
    /// </summary>
    public async Task<JsonMap?> DownloadGameData(string gameDataVersion)
    {
        var file = await Orvix.LoadGameData(kServerGameDataPrefix + gameDataVersion)
            ?? throw new FormatException($"There is no game data of version {gameDataVersion}.");
        using var text = new MemoryStream();
        try
        {
            var download = Download(file.DownloadUrl, text);
            while (await Task.WhenAny(download, Task.Delay(_progressStep)) != download)
                Logger.Log($"{text.Length / 1000}KB/{file.Size / 1000} KB");
            await download;
        }
        catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException)
        {
            Logger.LogError($"[GameData] Error downloading gamedata from server: {e.Message}");
        }
        return text.Length == 0 ? null : Json.DecodeMap(text.ToArray());
    }

    static async Task Download(string? address, Stream target)
    {
        using var http = new HttpClient();
        await using var body = await http.GetStreamAsync(address);
        await body.CopyToAsync(target);
    }
}
