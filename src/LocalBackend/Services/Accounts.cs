using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Store;

namespace VexoGame.LocalBackend.Services;

/// <summary>The account: who the player is to others.</summary>
static class Accounts
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Get("/accounts/{account}", (Call call) => Describe(call.Player)),
    ];

    public static object Describe(Player player) =>
        new
        {
            id = player.Id,
            public_id = player.PublicId,
            created_at = player.CreatedAt,
            updated_at = player.UpdatedAt,
            identity = new
            {
                username = player.Username ?? player.PublicId,
                avatar = "",
                default_username = player.Username == null,
            },
        };
}
