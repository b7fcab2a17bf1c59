using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using System.Net;

namespace VexoGame.Tests.Play.Integrations;

/// <summary>Notices whoever in this process opens a connection to another machine, or asks for its address.</summary>
sealed class OutsideWorld : EventListener
{
    const int PathOfRequest = 3;

    readonly ConcurrentQueue<string> _called = new();
    readonly ConcurrentQueue<string> _paths = new();

    /// <summary>The other machines.</summary>
    public IReadOnlyCollection<string> Called => _called;

    /// <summary>All that was asked for, also on this machine.</summary>
    public IReadOnlyCollection<string> Paths => _paths;

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (eventSource.Name is "System.Net.Http" or "System.Net.NameResolution" or "System.Net.Sockets")
            EnableEvents(eventSource, EventLevel.Informational);
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        if (eventData.EventName == "RequestStart")
            _paths.Enqueue((string)eventData.Payload![PathOfRequest]!);
        else if (
            eventData.EventName == "ResolutionStart"
            && (string)eventData.Payload![0]! is not "localhost" and var host
        )
            _called.Enqueue(host);
        else if (eventData.EventName == "ConnectStart" && AddressOf((string)eventData.Payload![0]!) is { } address)
            _called.Enqueue($"{address}");
    }

    /// <summary>Sockets write "InterNetwork:16:{31,144,127,0,0,1,...}": two bytes for the port, then the address.</summary>
    static IPAddress? AddressOf(string socket)
    {
        byte[] bytes = [.. socket[(socket.IndexOf('{') + 1)..^1].Split(',').Select(byte.Parse)];
        var address = socket.StartsWith("InterNetworkV6")
            ? new IPAddress(bytes.AsSpan(6, 16))
            : new(bytes.AsSpan(2, 4));
        return IPAddress.IsLoopback(address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address) ? null : address;
    }
}
