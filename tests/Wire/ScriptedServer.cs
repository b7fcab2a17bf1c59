using System.Net;
using System.Net.Sockets;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>Answers requests in the order in which it was told to, and remembers them.</summary>
sealed class ScriptedServer : IDisposable
{
    readonly HttpListener _listener;
    readonly Queue<(int Status, object? Body)> _answers;

    public ScriptedServer(params (int Status, object? Body)[] answers)
        : this(_ => answers) { }

    /// <summary>For answers that name the server's own address.</summary>
    public ScriptedServer(Func<string, (int Status, object? Body)[]> answers)
    {
        (_listener, Address) = Listen();
        _answers = new(answers(Address));
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Verb, path, headers and decoded body of each; a file is left as it is.</summary>
    public List<(string Verb, string Url, WebHeaderCollection Headers, object? Body)> Requests { get; } = [];

    /// <summary>A client of this server, on no thread in particular.</summary>
    public Client Connect(Action<ClientConfig>? configure = null, TimeProvider? time = null)
    {
        var config = new ClientConfig
        {
            BaseUrl = Address,
            ApiKey = "k",
            DefaultAuthType = AuthType.UUID,
            Authentications = new() { [AuthType.UUID] = new OrvixUUIDAuth("dev-1") },
        };
        configure?.Invoke(config);
        return Client
            .Builder()
            .UseInterfaces(new ContextInterfaces(new DotNetClockManager(), time))
            .UseConfig(config)
            .UseHttpClientTransport()
            .Build();
    }

    public void Dispose() => _listener.Close();

    // An HttpListener can't ask for any free port, and one that was free a moment ago may be taken by now.
    static (HttpListener, string Address) Listen(int triesLeft = 10)
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        string address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}";
        probe.Stop();
        var listener = new HttpListener { Prefixes = { address + "/" } };
        try
        {
            listener.Start();
            return (listener, address);
        }
        catch (HttpListenerException) when (triesLeft > 0)
        {
            return Listen(triesLeft - 1);
        }
    }

    async Task Serve()
    {
        while (_answers.TryDequeue(out var answer))
        {
            var call = await _listener.GetContextAsync();
            using var body = new MemoryStream();
            await call.Request.InputStream.CopyToAsync(body);
            var headers = new WebHeaderCollection { call.Request.Headers };
            bool packed = call.Request.ContentType == BinaryPacker.MediaType;
            object? sent = packed ? BinaryPacker.decode(body.ToArray()) : body.ToArray();
            Requests.Add((call.Request.HttpMethod, call.Request.RawUrl!, headers, sent));
            call.Response.StatusCode = answer.Status;
            if (answer.Body is byte[] file)
                call.Response.OutputStream.Write(file);
            else if (answer.Body != null)
            {
                call.Response.ContentType = BinaryPacker.MediaType;
                call.Response.OutputStream.Write(Model.ToBytes(answer.Body));
            }
            call.Response.Close();
        }
    }
}
