using System.Net;
using VexoGame.Integrations.Platform;

namespace VexoGame.Tests.Play.Integrations;

public sealed class OutsideProxyTests
{
    [Theory]
    [InlineData("http://127.0.0.1:5000/docs", false)]
    [InlineData("ws://localhost:5000/realtime", false)]
    [InlineData("https://example.org/events", true)]
    public void Only_the_way_outside_leads_through_the_systems_proxy(string address, bool isLed)
    {
        var proxy = new OutsideProxy(new ProxyForAll());

        Assert.Equal(isLed, !proxy.IsBypassed(new(address)));
        Assert.Equal(isLed, proxy.GetProxy(new(address)) != null);
    }

    sealed class ProxyForAll : IWebProxy
    {
        public ICredentials? Credentials { get; set; }

        public Uri GetProxy(Uri destination) => new("http://proxy.example:3128");

        public bool IsBypassed(Uri host) => false;
    }
}
