using System.Net;
using System.Net.Sockets;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>Answers requests in the order in which it was told to, and remembers them.</summary>
sealed class ScriptedServer : IDisposable
{
    readonly HttpListener _listener = new();
    readonly Queue<(int Status, object? Body)> _answers;

    public ScriptedServer(params (int Status, object? Body)[] answers)
    {
        _answers = new(answers);
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}";
        probe.Stop();
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Verb, path, headers and decoded body of each.</summary>
    public List<(string Verb, string Url, WebHeaderCollection Headers, object? Body)> Requests { get; } = [];

    public void Dispose() => _listener.Close();

    async Task Serve()
    {
        while (_answers.TryDequeue(out var answer))
        {
            var call = await _listener.GetContextAsync();
            using var body = new MemoryStream();
            await call.Request.InputStream.CopyToAsync(body);
            var headers = new WebHeaderCollection { call.Request.Headers };
            Requests.Add((call.Request.HttpMethod, call.Request.RawUrl!, headers, BinaryPacker.decode(body.ToArray())));
            call.Response.StatusCode = answer.Status;
            if (answer.Body != null)
            {
                call.Response.ContentType = BinaryPacker.MediaType;
                call.Response.OutputStream.Write(Model.ToBytes(answer.Body));
            }
            call.Response.Close();
        }
    }
}
