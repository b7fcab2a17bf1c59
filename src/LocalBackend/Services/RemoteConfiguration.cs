using System.Text;
using VexoGame.Base;
using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Services;

/// <summary>The settings that the game starts with. It reads them before it speaks the packed form.</summary>
static class RemoteConfiguration
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Get("/remote-config/{environment}", Describe, Caller.Client),
    ];

    /// <summary>What is written down, and what only the running backend knows. With this question a client starts.</summary>
    static FileReply Describe(Call call)
    {
        call.Backend.TurnCalendar();
        var values = new JsonMap { ["orvix-url"] = call.Backend.Address, ["orvix-api"] = call.Backend.ApiKey };
        foreach (var (key, value) in call.Backend.Settings)
            values[key] = value;
        if (call.Backend.Analytics is { } analytics && analytics.Text("urlBase") == "")
            values["analyticsConfig"] = CollectedHere(call.Backend, analytics);
        return new FileReply(Encoding.UTF8.GetBytes(Json.Encode(values)), "application/json");
    }

    /// <summary>Whoever switches analytics on without naming an address finds them in the player's folder.</summary>
    static JsonMap CollectedHere(Backend backend, JsonMap analytics)
    {
        var here = new JsonMap
        {
            ["urlBase"] = backend.Address,
            ["endPoint"] = EventFile.Path,
            ["backend-api-key"] = backend.ApiKey,
        };
        foreach (var (key, value) in analytics)
            here.TryAdd(key, value);
        return here;
    }
}
