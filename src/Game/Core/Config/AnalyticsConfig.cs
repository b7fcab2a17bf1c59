using VexoGame.Base;

namespace VexoGame.Core.Config;

/// <summary>Where the game reports how it is played, if at all.</summary>
public sealed class AnalyticsConfig : FeatureConfig
{
    public AnalyticsConfig(ConfigBlock root) => LoadFromDeserializedObject(root, "analyticsConfig", block =>
        {
            Enable = block.Flag("enable", true);
            UrlBase = block.Text("urlBase");
            EndPoint = block.Text("endPoint");
            BackendHeaderKey = block.Text("backend-header-key", "x-app-key");
            BackendApiKey = block.Text("backend-api-key");
            BrazeApiKey = block.Text("braze-api-key");
            AmplitudeApiKey = block.Text("amplitude-api-key");
            SendHeartbeat = block.Flag("sendHeartbeat", true);
            HeartbeatDelayInSeconds = MathfUtils.RoundToInt(block.Whole("heartbeatMsDelay", 60_000) / 1000f);
            EventStage = root.Text("eventStage");
        });

    public bool Enable { get; private set; }
    public string? UrlBase { get; private set; }
    public string? EndPoint { get; private set; }
    public string? BackendHeaderKey { get; private set; }
    public string? BackendApiKey { get; private set; }
    public string? BrazeApiKey { get; private set; }
    public string? AmplitudeApiKey { get; private set; }
    public bool SendHeartbeat { get; private set; }
    public int HeartbeatDelayInSeconds { get; private set; }
    public string? EventStage { get; private set; }
}
