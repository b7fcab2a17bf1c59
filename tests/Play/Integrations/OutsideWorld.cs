using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using System.Net;

namespace VexoGame.Tests.Play.Integrations;

/// <summary>Notices whoever in this process speaks to another machine, or asks for its address.</summary>
sealed class OutsideWorld : EventListener
{
    static readonly Dictionary<string, (string Event, int Host)> Watched = new()
    {
        ["System.Net.Http"] = ("RequestStart", 1),
        ["System.Net.NameResolution"] = ("ResolutionStart", 0),
    };

    readonly ConcurrentQueue<string> _called = new();
    int _calls;

    public IReadOnlyCollection<string> Called => _called;

    /// <summary>Requests of any kind: without one, nothing was watched.</summary>
    public int Calls => _calls;

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (Watched.ContainsKey(eventSource.Name))
            EnableEvents(eventSource, EventLevel.Informational);
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        if (!Watched.TryGetValue(eventData.EventSource.Name, out var watched) || eventData.EventName != watched.Event)
            return;
        Interlocked.Increment(ref _calls);
        string host = (string)eventData.Payload![watched.Host]!;
        if (host != "localhost" && !(IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address)))
            _called.Enqueue(host);
    }
}
