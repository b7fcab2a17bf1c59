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
        .. Documents.Endpoints,
        .. Access.Endpoints,
        .. Files.Endpoints,
        .. Accounts.Endpoints,
        .. Profiles.Endpoints,
        .. Inventory.Endpoints,
        .. Wallet.Endpoints,
        .. Identity.Endpoints,
        .. Badges.Endpoints,
        .. Campaigns.Endpoints,
        .. Roster.Endpoints,
        .. Gear.Endpoints,
        .. Events.Endpoints,
        .. Duels.Endpoints,
        .. BattlePasses.Endpoints,
        .. Missions.Endpoints,
        .. DailyLogin.Endpoints,
        .. Inbox.Endpoints,
        .. Stores.Endpoints,
        .. NftWallets.Endpoints,
        .. Market.Endpoints,
    ];
}
