using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

public sealed partial class Client
{
    public static ClientBuilder Builder() => new();

    /// <summary>Collects what a client is made of. Of two calls for the same piece, the last one counts.</summary>
    public sealed class ClientBuilder
    {
        IRunner? _runner;
        ILogger? _logger;
        Transport? _transport;
        ClientConfig? _config;
        ContextInterfaces? _interfaces;

        public ClientBuilder UseInterfaces(ContextInterfaces interfaces) => With(() => _interfaces = interfaces);

        public ClientBuilder UseConfig(ClientConfig config) => With(() => _config = config);

        public ClientBuilder LoadConfig(string json) => UseConfig(ClientConfig.FromJson(json));

        public ClientBuilder UseLogger(ILogger logger) => With(() => _logger = logger);

        public ClientBuilder UseConsoleLogger() => UseLogger(new ConsoleLogger());

        public ClientBuilder UseRunner(IRunner runner) => With(() => _runner = runner);

        /// <summary>
        /// Makes the calling thread the client's: whatever it awaits goes on there in <see cref="Context.Update"/>, and
        /// never without.
        /// </summary>
        public ClientBuilder UseSTASynchronizationContextRunner()
        {
            var runner = new STASynchronizationContextRunner();
            runner.SetContext();
            return UseRunner(runner);
        }

        /// <summary>For a thread that has a synchronization context already, such as that of a window.</summary>
        public ClientBuilder UseCurrentSyncronizationContextRunner() => UseRunner(new SyncronizationContextRunner());

        public ClientBuilder UseTransport(Transport transport) => With(() => _transport = transport);

        public ClientBuilder UseHttpClientTransport() => UseTransport(new HttpClientTransport());

        public Client Build()
        {
            var config = _config ?? throw new InvalidOperationException("Client Configuration not found");
            var transport = _transport ?? throw new InvalidOperationException("Transport not found");
            var interfaces = _interfaces ?? throw new InvalidOperationException("Context Interfaces not found");
            return new Client(interfaces, config, _runner, transport, _logger);
        }

        ClientBuilder With(Action set)
        {
            set();
            return this;
        }
    }
}
