using VexoGame.Base;
using VexoGame.Core.PersistentData;
using VexoGame.Player;
using VexoGame.Player.Stores;

namespace VexoGame.Services;

/// <summary>The wallet of the player, and the market for what it holds. Its key and address are never logged.</summary>
public sealed class WalletServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    protected override bool KeepsSecrets => true;

    /// <summary>What came of linking or leaving a wallet, its address, and whether it is linked now.</summary>
    public event Action<string, string?, bool>? Told;

    public async Task<Outcome<WalletInfo>> LinkWallet(string address)
    {
        var outcome = await Post("link-wallet", "LinkWallet", new { address }, reply => Keep(reply, "walletInfo"));
        Told?.Invoke(outcome.Succeeded ? "LinkWallet" : "failed", address, outcome.Succeeded);
        return outcome;
    }

    public Task<Outcome<WalletInfo>> WalletInfo(string walletKey) =>
        Get($"wallet-info?key={Escape(walletKey)}", "WalletInfo", reply => Keep(reply, "data"));

    public async Task<Outcome<bool>> UnlinkWallet()
    {
        string? address = User.ProfileServerData.WalletInfo?.Address;
        var outcome = await Post("unlink-wallet", "UnlinkWallet", null);
        if (outcome.Succeeded)
        {
            User.ProfileServerData.WalletInfo = null;
            PlayerPrefsUtils.SetWalletAddress("");
            Told?.Invoke("UnlinkWallet", address, false);
        }
        return outcome;
    }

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
