using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>What the backend says about its push channels and realtime servers.</summary>
public sealed class Configuration
{
    public Configuration(IDictionary? map)
    {
        var values = new MapHelper(map ?? new Hashtable());
        var gcm = Part(values, "gcm");
        GCMEnabled = gcm.GetValue<bool>("enabled");
        AndroidProjectNumber = gcm.GetValue<string>("project_number");
        APNSEnabled = Part(values, "apns").GetValue<bool>("enabled");
        var realtime = Part(values, "realtime");
        RealtimeEnabled = realtime.GetValue<bool>("enabled");
        foreach (DictionaryEntry cluster in Part(realtime, "servers").Map)
            Clusters.Add(new RealtimeCluster((string)cluster.Key, (IDictionary)cluster.Value!));
    }

    public bool GCMEnabled { get; }
    public string? AndroidProjectNumber { get; }
    public bool APNSEnabled { get; }
    public bool RealtimeEnabled { get; }
    public List<RealtimeCluster> Clusters { get; } = [];

    public List<RealtimeCluster> FilterClusters(RealtimeConfig realtimeConfig) =>
        Clusters.FindAll(cluster => realtimeConfig.UseSecureWebsockets ? cluster.supportsWss() : cluster.supportsWs());

    public RealtimeCluster? PickCluster(RealtimeConfig realtimeConfig) => PickAny(FilterClusters(realtimeConfig));

    /// <summary>A part may be missing, but not be of another kind.</summary>
    static MapHelper Part(MapHelper whole, string name) => new(whole.GetValue<IDictionary>(name) ?? new Hashtable());

    internal static T? PickAny<T>(List<T> candidates)
        where T : class => candidates.Count == 0 ? null : candidates[Random.Shared.Next(candidates.Count)];
}

/// <summary>Realtime servers that stand together.</summary>
public sealed class RealtimeCluster
{
    public RealtimeCluster(string name, IDictionary clusterInfo)
    {
        Name = name;
        foreach (DictionaryEntry server in clusterInfo)
            Servers.Add(new RealtimeServer((string)server.Key, (IDictionary)server.Value!));
    }

    public string Name { get; }
    public List<RealtimeServer> Servers { get; } = [];
    public int ServerCount => Servers.Count;

    public bool supportsWs() => Servers.Exists(server => server.supportsWs());

    public bool supportsWss() => Servers.Exists(server => server.supportsWss());

    public List<RealtimeServer> FilterServers(RealtimeConfig realtimeConfig) =>
        Servers.FindAll(server => realtimeConfig.UseSecureWebsockets ? server.supportsWss() : server.supportsWs());

    public RealtimeServer? PickServer(RealtimeConfig realtimeConfig) =>
        Configuration.PickAny(FilterServers(realtimeConfig));
}

/// <summary>One realtime server and its addresses.</summary>
public sealed class RealtimeServer(string name, IDictionary info)
{
    public string Name { get; } = name;
    public string? WebsocketSecure { get; } = HelperUtil.GetString(info, "wss");
    public string? Websocket { get; } = HelperUtil.GetString(info, "ws");
    public string? UDP { get; } = HelperUtil.GetString(info, "udp");

    public bool supportsWs() => Websocket != null;

    public bool supportsWss() => WebsocketSecure != null;
}
