using System.Text;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Services;
using VexoGame.LocalBackend.Storage;

namespace VexoGame.LocalBackend.Game;

/// <summary>
/// The player's wallet, where the settings have one. It can be linked and left, and wrestlers can ascend into it.
/// </summary>
static class NftWallets
{
    const string Login = "Wallet";
    const int RefusedLogin = 170;

    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "custom-login", SignIn),
        Endpoint.Game("POST", "link-wallet", (Call call, string address) => new { walletInfo = call.Link(address) }),
        Endpoint.Game("POST", "unlink-wallet", Unlink),
        Endpoint.Game("POST", "sync-wallet", (Call call, string walletKey) => new { synced = call.Own(walletKey).Key }),
        Endpoint.Game("GET", "wallet-info", (Call call, string key) => new { data = Describe(call.Own(key)) }),
    ];

    /// <summary>
    /// Whoever signs in with a wallet gets the key of the account that it belongs to. Testers can also name a device that
    /// was let in before.
    /// </summary>
    static object SignIn(Call call, string uuid, string token)
    {
        if (call.Backend.AllowsDebugging && call.Backend.Store.FindLogin(Access.DeviceLogin, token) != null)
            return Key(token);
        RequireWallets(call, RefusedLogin);
        string address = Check.Found(
            call.Backend.Wallets.Redeem(token),
            "InvalidToken",
            "This sign-in is too old. Please sign in again."
        );
        call.Link(address);
        return Key(uuid);
    }

    static object Key(string device) =>
        new { data = new { access = Convert.ToBase64String(Encoding.UTF8.GetBytes(device)) } };

    static object Link(this Call call, string address)
    {
        RequireWallets(call);
        string? owner = call.Backend.Store.FindLogin(Login, address);
        Check.That(owner == null || owner == call.Player.Id, "WalletTaken", "This wallet belongs to another account.");
        if (owner == null)
        {
            call.LeaveWallet();
            call.Backend.Store.AddLogin(Login, address, call.Player.Id);
            call.Player.Wallet = new(Ids.New(), address, call.UtcNow);
        }
        return Describe(call.Player.Wallet!)!;
    }

    static object Unlink(Call call)
    {
        RequireWallets(call);
        call.LeaveWallet();
        return new { };
    }

    /// <summary>From then on, anybody can link it.</summary>
    public static void LeaveWallet(this Call call)
    {
        if (call.Player.Wallet is { } before)
            call.Backend.Store.RemoveLogin(Login, before.Address);
        call.Player.Wallet = null;
    }

    public static WalletRecord Own(this Call call, string key)
    {
        RequireWallets(call);
        return call.Player.Wallet is { } wallet && wallet.Key == key
            ? wallet
            : throw new Refusal("UnknownWallet", "There is no such wallet.");
    }

    /// <summary>The address stays with the device that signed in.</summary>
    public static object? Describe(WalletRecord? wallet) =>
        wallet == null ? null : new { key = wallet.Key, linkedDate = wallet.LinkedAt };

    static void RequireWallets(Call call, int code = 409)
    {
        if (!call.Backend.HasWallets)
            throw new Refusal("WalletDisabled", "Wallets can't be used with this backend.", code);
    }
}
