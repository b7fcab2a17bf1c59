using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Integrations.Platform;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Integrations.Purchases;

/// <summary>
/// Keeps what the player sees of the store up to date: after purchases, and whenever an offer begins, ends or comes
/// back. It lives as long as the menu.
/// </summary>
/// <param name="shop">None where nothing is sold for money.</param>
public sealed class StoreUpdater(OrvixSDK orvix, IPurchasing? shop) : MonoSingleton<StoreUpdater>
{
    const float SecondsBetweenLooks = 1;
    const float SecondsAfterFailure = 60;

    readonly GameNotificationDialogsHandler _dialogs = new();
    Task<bool>? _loading;
    DateTime _loadedAt;

    public IAPHandler? IAPHandler { get; } = shop == null ? null : new IAPHandler(orvix, shop);

    static User User => UIHost.Current.User;

    static DateTime Now => UIHost.Current.Clock.UtcNow;

    protected override void OnSingletonAwake()
    {
        Add(_dialogs);
        if (IAPHandler is { } handler)
            handler.OnPurchaseSucceededEvent += TellOfLatePurchase;
        TaskTools.CheckAndCatchExceptions(GetStoresAsync());
        Stage.Run(FollowCalendar);
    }

    /// <summary>Asks the backend what is on sale; answers whether it has told. Whoever asks meanwhile gets that answer.</summary>
    public Task<bool> GetStoresAsync() => _loading is { IsCompleted: false } ? _loading : _loading = Load();

    /// <summary>Reads the player's records and the store, both not older than this moment.</summary>
    public async Task<bool> RefreshAsync()
    {
        await User.WaitForUpdate();
        if (_loading is { IsCompleted: false })
            await _loading;
        return !IsDestroyed && await GetStoresAsync(); // the game may have begun anew meanwhile
    }

    async Task<bool> Load()
    {
        var now = Now;
        await orvix.WalletServices.GetNftMarketPlaceItems("0"); // without an answer the listings stay as they were
        var outcome = await orvix.StoreServices.LoadUserStoreItems();
        if (outcome.Failed(out var error))
        {
            Logger.LogError($"[StoreUpdater.OnLoadUserStoreItemsEvent] {error.Message}");
            return false;
        }
        Logger.Log("[StoreUpdater.OnLoadUserStoreItemsEvent] Proceed call to initialize");
        _loadedAt = now;
        var onSale = outcome.Value.UserStoreDetails.Values.ToArray();
        if (onSale.Length == 0)
            Logger.LogError("[StoreScreen.ShowUserStoreUICoroutine] There are no store definitions for this user.");
        var listed = User.MarketPlace?.GetAllStoreDataByGachaType(EGachaType.NFT) ?? [];
        IAPHandler?.Initialize(onSale.Select(store => store.StoreData).Concat(listed));
        TaskTools.CheckAndCatchExceptions(User.UpdateUserStoreInfoCustomData(onSale));
        return true;
    }

    async Task FollowCalendar()
    {
        while (true)
        {
            await WaitReal(SecondsBetweenLooks);
            var now = Now.AddSeconds(-SecondsBetweenLooks); // the backend's clock may be a little behind
            if (
                _loadedAt != default
                && Changes().Any(change => change > _loadedAt && change <= now)
                && !await RefreshAsync()
            )
                await WaitReal(SecondsAfterFailure);
        }
    }

    /// <summary>The moments at which something else is on sale.</summary>
    static IEnumerable<DateTime> Changes() =>
        UIHost
            .Current.GameData.Stores.Stores.Values.SelectMany(store => new[] { store.StartDate, store.EndDate })
            .Concat((User.UserStore?.UserStoreDetails.Values ?? []).Select(store => store.ReturnsAt(User) ?? default));

    /// <summary>It was paid for before the game last ended, and has arrived only now.</summary>
    void TellOfLatePurchase(Product product, IReadOnlyList<RewardDetails> rewards)
    {
        User.RequestUpdateUserCoroutine();
        _dialogs.Enqueue(async () =>
        {
            var seen = new TaskCompletionSource();
            await ReferenceHolder.Instance.UIManagerInstance.Open<PurchaseStatusScreen>(page =>
            {
                page.Setup(Kit.Loc("Purchase_Late").Replace("{0}", product.Title));
                page.OnClosePage = seen.SetResult;
            });
            await seen.Task;
        });
    }
}
