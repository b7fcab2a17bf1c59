using System.Net;
using System.Net.Sockets;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>A request as a server gets it, with its body decoded; a file is left as it is.</summary>
sealed record Request(string Verb, string Url, WebHeaderCollection Headers, object? Body);

/// <summary>Answers requests in the order in which it was told to, and remembers them.</summary>
sealed class ScriptedServer : IDisposable
{
    readonly HttpListener _listener;
    readonly Func<Request, (int Status, object? Body)?> _answer;

    public ScriptedServer(params (int Status, object? Body)[] answers)
        : this(_ => answers) { }

    /// <summary>For answers that name the server's own address.</summary>
    public ScriptedServer(Func<string, (int Status, object? Body)[]> answers)
    {
        (_listener, Address) = Listen();
        var rest = new Queue<(int, object?)>(answers(Address));
        _answer = _ => rest.TryDequeue(out var next) ? next : null;
        _ = Serve();
    }

    /// <summary>For answers that depend on the request. Null is none: the server says no more.</summary>
    public ScriptedServer(Func<Request, (int Status, object? Body)?> answer)
    {
        (_listener, Address) = Listen();
        _answer = answer;
        _ = Serve();
    }

    public string Address { get; }

    public List<Request> Requests { get; } = [];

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
        var listener = new HttpListener { Prefixes = { address + "/" }, IgnoreWriteExceptions = true };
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
        while (true)
        {
            var call = await _listener.GetContextAsync();
            using var body = new MemoryStream();
            await call.Request.InputStream.CopyToAsync(body);
            var headers = new WebHeaderCollection { call.Request.Headers };
            bool packed = call.Request.ContentType == BinaryPacker.MediaType;
            object? sent = packed ? BinaryPacker.decode(body.ToArray()) : body.ToArray();
            var request = new Request(call.Request.HttpMethod, call.Request.RawUrl!, headers, sent);
            if (_answer(request) is not { } answer)
                return;
            Requests.Add(request);
            call.Response.StatusCode = answer.Status;
            if (answer.Body is Func<Stream, Task> write)
            {
                // Whatever it writes, the end of it never comes.
                await write(call.Response.OutputStream);
                continue;
            }
            if (answer.Body is not (null or byte[]))
                call.Response.ContentType = BinaryPacker.MediaType;
            // In one piece, since the end of a body that comes by itself is 40 ms late.
            call.Response.Close(
                answer.Body switch
                {
                    null => [],
                    byte[] file => file,
                    var data => Model.ToBytes(data),
                },
                willBlock: true
            );
        }
    }
}
