using System.Net;

namespace VexoGame.Integrations.Platform;

/// <summary>The system's proxy for other machines, and none for this one.</summary>
public sealed class OutsideProxy(IWebProxy system) : IWebProxy
{
    public ICredentials? Credentials
    {
        get => system.Credentials;
        set => system.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
}
