using VexoGame.Base;
using VexoGame.LocalBackend.Game;
using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Services;

/// <summary>Signing in: a device's first visit makes its account.</summary>
static class Access
{
    public const string DeviceLogin = "UUID";

    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Post("/access", SignIn, Caller.Client),
        Endpoint.Delete("/access", SignOut),
        Endpoint.Get("/sessions/session", Session),
    ];

    /// <param name="options">The parts that the answer shall have; all when the client names none.</param>
    static object SignIn(
        Call call,
        Dictionary<object, object?> auth,
        List<object?>? options = null,
        string profileType = ""
    )
    {
        var backend = call.Backend;
        if (backend.Maintenance != null)
            throw new RequestError(403, BackendError.MaintenanceMode, "The backend is under maintenance.");
        if (auth.GetValueOrDefault(DeviceLogin) is not string { Length: > 0 and <= 200 } device)
            throw new RequestError(400, BackendError.InvalidData, "Only devices can sign in here.");
        string? id = backend.Store.FindLogin(DeviceLogin, device);
        if (id == null && auth.GetValueOrDefault("fail_on_missing") is true)
            throw new RequestError(403, BackendError.AuthDoesNotExist, "There is no account for this device.");
        if (id == null && device == backend.OwnDevice && backend.Store.FindOnlyPlayer() is { } only)
            backend.Store.AddLogin(DeviceLogin, device, id = only);
        if (id == null)
        {
            id = Ids.New();
            NewPlayer.Create(call, id, backend.AllowsDebugging ? profileType : backend.Settings.Text("profile-type"));
            backend.Store.AddLogin(DeviceLogin, device, id);
        }
        else
        {
            call.Player = backend.Store.Load(id);
            NewPlayer.SignSomebody(call);
        }
        call.DeliverLetters();
        var session = backend.Sessions.Open(id);
        return new
        {
            token = session.Token,
            in_queue = session.InQueue,
            configuration = Wanted("configuration") ? Status.Configuration(backend) : null,
            account = Wanted("account") ? Accounts.Describe(call.Player) : null,
            profile = Wanted("profile") ? Profiles.Describe(call) : null,
            notifications = Wanted("notifications") ? Array.Empty<object>() : null,
        };

        bool Wanted(string part) => options?.Contains(part) ?? true;
    }

    static object SignOut(Call call)
    {
        call.Session.End = BackendError.SessionExpired;
        return new { };
    }

    static object Session(Call call) =>
        new
        {
            id = call.Session.Id,
            start_time = call.Session.StartTime,
            last_used = call.Session.LastUsed,
            queue_state = call.Session.InQueue ? "in_queue" : "complete",
        };
}
