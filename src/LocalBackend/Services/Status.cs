using VexoGame.Base;
using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Services;

/// <summary>How the backend is: its health, clock, configuration and maintenance.</summary>
static class Status
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("GET", "health", Health, Caller.Client),
        Endpoint.Get("/health/time", (Call call) => new { time = call.Backend.Clock.UtcNow }, Caller.Client),
        Endpoint.Get("/configuration/sdk", (Call call) => Configuration(call.Backend)),
        Endpoint.Get("/maintenance/current", Maintenance, Caller.Client),
    ];

    /// <summary>
    /// Where the push channel is. Clients only take servers with a secure address; on loopback there is nobody to
    /// hide from, so the plain one stands in for it.
    /// </summary>
    public static object Configuration(Backend backend)
    {
        string address = "ws" + backend.Address["http".Length..] + Backend.RealtimePath;
        var server = new { ws = address, wss = address };
        return new { realtime = new { enabled = true, servers = new { local = new { main = server } } } };
    }

    static object Health(Call call)
    {
        string version = call.Backend.Document.Version;
        return new
        {
            sscBuild = "1",
            serverTime = call.Backend.Clock.UtcNow.ToUnixMilliseconds(),
            info = new
            {
                gameDataVersion = version,
                gameDataBuild = version,
                orvixConfig = new
                {
                    environment = "local",
                    version = "1",
                    gameDataFileName = call.Backend.Document.Slug,
                },
            },
        };
    }

    static object Maintenance(Call call) =>
        call.Backend.Maintenance is { } notice
            ? new
            {
                id = "maintenance",
                slug = "maintenance",
                name = "Maintenance",
                state = "ACTIVATED",
                anonymous_access_pattern = "ALLOW_NONE",
                start_time = call.Backend.Clock.UtcNow,
                relative_start_time = 0,
                data = notice,
            }
            : throw new RequestError(404, BackendError.InvalidData, "There is no maintenance.");
}
