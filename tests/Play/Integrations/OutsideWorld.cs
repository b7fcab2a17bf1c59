using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using System.Net;

namespace VexoGame.Tests.Play.Integrations;

/// <summary>Notices whoever in this process speaks to another machine, or asks for its address.</summary>
sealed class OutsideWorld : EventListener
{
    static readonly Dictionary<string, (string Event, int Host)> _watched = new()
    {
        ["System.Net.Http"] = ("RequestStart", 1),
        ["System.Net.NameResolution"] = ("ResolutionStart", 0),
    };

    const int PathOfRequest = 3;

    readonly ConcurrentQueue<string> _called = new();
    readonly ConcurrentQueue<string> _paths = new();

    /// <summary>The other machines.</summary>
    public IReadOnlyCollection<string> Called => _called;

    /// <summary>All that was asked for, also on this machine.</summary>
    public IReadOnlyCollection<string> Paths => _paths;

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (_watched.ContainsKey(eventSource.Name))
            EnableEvents(eventSource, EventLevel.Informational);
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        if (!_watched.TryGetValue(eventData.EventSource.Name, out var watched) || eventData.EventName != watched.Event)
            return;
        if (eventData.Payload!.Count > PathOfRequest)
            _paths.Enqueue((string)eventData.Payload[PathOfRequest]!);
        string host = (string)eventData.Payload![watched.Host]!;
        if (host != "localhost" && !(IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address)))
            _called.Enqueue(host);
    }
}
