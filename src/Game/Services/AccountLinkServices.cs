using VexoGame.Core.PersistentData;
using VexoGame.Player;
using VexoGame.Player.Stores;

namespace VexoGame.Services;

/// <summary>Whether a connected account is the one that plays already.</summary>
public enum EResultType
{
    ChangeAccount,
    UpdateProfile,
    Error,
    None,
}

/// <summary>Connects an account that the player has elsewhere.</summary>
public sealed class LoginServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    protected override bool KeepsSecrets => true;

    public event Action<EResultType>? OnLoginSuccess;

    /// <summary>Trades a log-in's token for the key of its account, and keeps the key on this device.</summary>
    public async Task<Outcome<EResultType>> DoCustomLogin(string token, AccountManager accounts)
    {
        var outcome = await Post(
            "custom-login",
            "CustomAuth",
            new { uuid = Orvix.DeviceInfo.Id, token },
            reply =>
            {
                accounts.SetKey(reply.Part("data").Text("access"));
                return accounts.GetKey() == Orvix.DeviceInfo.Id ? EResultType.UpdateProfile : EResultType.ChangeAccount;
            },
            Refresh.None
        );
        if (outcome.Failed(out _))
            return outcome;
        OnLoginSuccess?.Invoke(outcome.Value);
        if (outcome.Value == EResultType.UpdateProfile)
            User.RequestUpdateUserCoroutine();
        return outcome;
    }
}

/// <summary>The wallet of the player, and the market for what it holds. Its key and address are never logged.</summary>
public sealed class WalletServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    protected override bool KeepsSecrets => true;

    public Task<Outcome<WalletInfo>> LinkWallet(string address) =>
        Post("link-wallet", "LinkWallet", new { address }, reply => Keep(reply, "walletInfo"));

    public Task<Outcome<WalletInfo>> WalletInfo(string walletKey) =>
        Get($"wallet-info?key={Escape(walletKey)}", "WalletInfo", reply => Keep(reply, "data"));

    public Task<Outcome<bool>> UnlinkWallet() => Post("unlink-wallet", "UnlinkWallet", null, _ =>
        {
            User.ProfileServerData.WalletInfo = null;
            return true;
        });

    public Task<Outcome<bool>> SyncWallet(string walletKey) => Post("sync-wallet", "SyncWallet", new { walletKey });

    public Task<Outcome<MarketPlace>> GetNftMarketPlaceItems(string page) =>
        Get($"nft-marketplace-items?page={Escape(page)}", "NftMarketPlaceItems", reply =>
            User.MarketPlace = new MarketPlace(reply.Body, GameData.Stores)
        );

    public Task<Outcome<bool>> CustomNftPurchase(MarketPlaceDefinition listing, WalletInfo wallet) =>
        Post(
            "custom-nft-purchase",
            "LinkWallet",
            new
            {
                stackId = listing.StackId,
                saleId = listing.MarketPlaceAttributesDefinition?.StoreData?.Id,
                walletKey = wallet.WalletKey,
            },
            reply =>
                reply.Data.Long("return_code") is var code && code == 200
                    ? true
                    : throw new RefusedException((int)code),
            Refresh.None
        );

    WalletInfo Keep(Reply reply, string part) =>
        User.ProfileServerData.WalletInfo = new WalletInfo(reply.Body.Map(part));
}

/// <summary>Where messages for the player can be pushed to.</summary>
public sealed class NotificationServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<bool>> RegisterToken(string token) =>
        Post(
            "register-notification-token",
            "RegisterNotificationToken",
            new { token, deviceName = Orvix.DeviceInfo.Id },
            Refresh.None
        );
}
