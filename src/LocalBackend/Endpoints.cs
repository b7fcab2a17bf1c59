using VexoGame.LocalBackend.Game;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Services;

namespace VexoGame.LocalBackend;

/// <summary>Everything the backend answers to.</summary>
static class Endpoints
{
    public static readonly Endpoint[] All =
    [
        .. Status.Endpoints,
        .. RemoteConfiguration.Endpoints,
        .. Access.Endpoints,
        .. Files.Endpoints,
        .. Accounts.Endpoints,
        .. Profiles.Endpoints,
        .. Inventory.Endpoints,
        .. Currencies.Endpoints,
    ];
}
