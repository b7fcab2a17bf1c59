using VexoGame.LocalBackend.Game;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.LocalBackend.Services;

/// <summary>The account: who the player is to others.</summary>
static class Accounts
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Get("/accounts/{account}", (Call call) => Describe(call.Player)),
        Endpoint.Put("/accounts/{account}/identity", Rename),
        Endpoint.Put("/accounts/{account}/link", Link),
        // Nothing that the backend sends out is kept, so there is never anything to list or to delete.
        Endpoint.Get("/accounts/{account}/notifications", () => Array.Empty<object>()),
        Endpoint.Delete("/accounts/{account}/notifications/bulk/{ids}", () => new { }),
    ];

    static object Rename(Call call, string username)
    {
        if (username == call.Player.Username)
            return Describe(call.Player);
        if (call.Player.Username != null && !call.Backend.AllowsDebugging)
            throw new RequestError(
                400,
                BackendError.InvalidData,
                "A name is changed by the game, which has its price."
            );
        if (!call.TakeName(username))
            throw new RequestError(400, BackendError.InvalidData, "This name can't be had.");
        return Describe(call.Player);
    }

    /// <summary>Lets another device sign in to the same account.</summary>
    static object Link(Call call, string UUID)
    {
        if (call.Backend.Store.FindLogin(Access.DeviceLogin, UUID) != null)
            throw new RequestError(400, BackendError.LinkAccountAlreadyExists, "This device has an account.");
        call.Backend.Store.AddLogin(Access.DeviceLogin, UUID, call.Player.Id);
        return new
        {
            auth_token = new
            {
                auth_id = UUID,
                account_id = call.Player.Id,
                created_at = call.UtcNow,
                type = Access.DeviceLogin,
            },
        };
    }

    public static object Describe(Player player) =>
        new
        {
            id = player.Id,
            public_id = player.PublicId,
            created_at = player.CreatedAt,
            updated_at = player.UpdatedAt,
            identity = new
            {
                username = player.ShownName,
                avatar = "",
                default_username = player.Username == null,
            },
        };
}
