using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Game;

/// <summary>Wallet-held wrestlers, which this backend doesn't have. Nothing of these requests is kept.</summary>
static class NftWallets
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "custom-login", RefuseToken),
        Endpoint.Game("POST", "link-wallet", Refuse),
        Endpoint.Game("POST", "unlink-wallet", Refuse),
        Endpoint.Game("POST", "sync-wallet", Refuse),
        Endpoint.Game("GET", "wallet-info", Refuse),
        Endpoint.Game("POST", "custom-nft-purchase", Refuse),
        Endpoint.Game("GET", "nft-marketplace-items", EmptyMarket),
    ];

    const string Message = "Wallets can't be used with this backend.";

    public static object Refuse() => throw new Refusal("WalletDisabled", Message);

    static object RefuseToken() => throw new Refusal("WalletDisabled", Message, 170);

    /// <summary>Every look into the store asks for the market first.</summary>
    static object EmptyMarket() => new { results = Array.Empty<object>() };
}
