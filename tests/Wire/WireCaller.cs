using System.Net;
using PellamGames.Orvix.Util;
using VexoGame.LocalBackend;
using VexoGame.LocalBackend.Http;

namespace VexoGame.Tests.Wire;

/// <summary>Speaks to the backend with nothing but the wire's own form, so that it leans on no client.</summary>
sealed class WireCaller(Backend backend)
{
    static readonly HttpClient Http = new();

    public string Token { get; set; } = "";

    public string ApiKey { get; set; } = backend.ApiKey;

    public HttpStatusCode Status { get; private set; }

    /// <summary>The kind of profile that a new account gets.</summary>
    public string ProfileType { get; init; } = "Default_Profile";

    public async Task<Reply> SignInAsync(string device)
    {
        var reply = await SendAsync(
            "POST",
            "/access",
            new { auth = new { UUID = device }, options = Array.Empty<string>() }
        );
        Token = (string)reply.At("token")!;
        return reply;
    }

    /// <summary>Does a game action that must succeed, and gives the body of its reply.</summary>
    public async Task<Reply> PlayAsync(string name, object? body = null, string verb = "POST")
    {
        var reply = await SendAsync(verb, "/ssc/invoke/" + name, body);
        if (Status != HttpStatusCode.OK)
            Assert.Fail($"{name}: {reply}");
        return new Reply(reply.At("body"));
    }

    /// <summary>Does a game action that must be refused, and gives the refusal's name.</summary>
    public async Task<string> RefusedAsync(string name, object? body = null, string verb = "POST")
    {
        var reply = await SendAsync(verb, "/ssc/invoke/" + name, body);
        Assert.Equal(532, (int)Status);
        return (string)reply.At("body.error.name")!;
    }

    public async Task<Reply> SendAsync(string verb, string path, object? body = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(verb), backend.Address + path);
        request.Headers.Add("X-Orvix-API-Key", ApiKey);
        request.Headers.TryAddWithoutValidation("X-Orvix-Access-Token", Token);
        request.Headers.Add("X-Profile-Type", ProfileType);
        if (body != null)
            request.Content = new ByteArrayContent(BinaryPacker.encode(Plain.From(body)));
        using var response = await Http.SendAsync(request);
        Status = response.StatusCode;
        return new Reply(BinaryPacker.decode(await response.Content.ReadAsByteArrayAsync()));
    }
}

/// <summary>A decoded reply, read by dotted paths whose steps are keys or positions.</summary>
sealed record Reply(object? Value)
{
    public override string ToString() => Base.Json.Encode(Value);

    public object? At(string path) =>
        path.Split('.')
            .Aggregate(Value, (value, step) => value switch
                {
                    Dictionary<object, object?> map => map.GetValueOrDefault(step),
                    List<object?> list => list[int.Parse(step)],
                    _ => null,
                });
}

sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("ruckus-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
