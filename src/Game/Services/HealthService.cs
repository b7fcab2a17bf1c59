using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using VexoGame.Base;

namespace VexoGame.Services;

/// <summary>Which scripts and which game data the backend runs at the moment.</summary>
public sealed class HealthService(OrvixSDK orvix)
{
    HealthResponse? _response;

    public string? GameDataVersion => _response?.Info?.GameDataVersion;
    public string? GameDataBuild => _response?.Info?.GameDataBuild;
    public string? SSCVersion => _response?.SscBuild;
    public long ServerTime => _response?.ServerTime ?? 0;

    /// <summary>Needs no session, so that it can come first.</summary>
    public async Task DoHealthCheck()
    {
        var client = orvix.GetClient();
        var request = new OrvixRequest(
            "/ssc/invoke/health",
            options: new Options("HealthCheck"),
            authType: client.IsAuthenticated ? AuthType.UUID : AuthType.ANONYMOUS
        );
        var reply = await client.DoRequest<ServerSideCodeResponse<HealthResponse>>(request);
        _response = reply?.Response;
        Logger.Log($"[Orvix:HealthCheck] Response Data: \n{Json.Encode(_response?.RawData, indented: true)}");
    }

    public sealed class HealthResponse : Model
    {
        [Key("sscBuild")]
        public string? SscBuild { get; set; }

        [Key("serverTime")]
        public long ServerTime { get; set; }

        [Key("info")]
        public HealthInfo? Info { get; set; }
    }

    public sealed class HealthInfo : Model
    {
        [Key("gameDataVersion")]
        public string? GameDataVersion { get; set; }

        [Key("gameDataBuild")]
        public string? GameDataBuild { get; set; }

        [Key("orvixConfig")]
        public ServerConfig? ServerConfig { get; set; }
    }

    public sealed class ServerConfig : Model
    {
        [Key("environment")]
        public string? Environment { get; set; }

        [Key("version")]
        public string? BackendVersion { get; set; }

        [Key("gameDataFileName")]
        public string? GameDataFileName { get; set; }
    }
}
