using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.Player;

/// <summary>A currency and how much of it the player has.</summary>
public sealed record OwnedCurrency(Currency Definition, int Balance, int Cap);

/// <summary>What the player has: items, shards, tickets and currencies.</summary>
public sealed partial class UserInventory(User user, OrvixSDK orvix, GameData game, DebugAttributes settings)
{
    static readonly TimeSpan _longestFetch = TimeSpan.FromSeconds(10);

    Dictionary<string, OwnedCurrency> _currencies = [];
    CancellationTokenSource? _sync;

    public event Action? OnCurrenciesUpdated;

    /// <summary>Everything, currencies among it.</summary>
    public IEnumerable<UserInventoryItem> OwnedItems =>
        _items.Values.Concat(
            _currencies.Values.Select(owned => UserInventoryItem.Read(owned.Definition, owned.Balance))
        );

    public IReadOnlyDictionary<string, OwnedCurrency> Currencies => _currencies;

    public IEnumerable<UserInventoryItem> GetItemsFromSpecificCategory(ERewardType category) =>
        OwnedItems.Where(item => item.Category == category);

    public UserInventoryItem? GetItemById(string itemId) => _firstOfSlug.GetValueOrDefault(itemId);

    public int GetItemAmountById(string itemId) => GetItemById(itemId)?.Amount ?? 0;

    public int GetCurrencyBalance(string currencyId) => _currencies.GetValueOrDefault(currencyId)?.Balance ?? 0;

    public OwnedCurrency? GetOwnedCurrency(string currencyId) =>
        _currencies.GetValueOrDefault(currencyId)
        ?? (game.Currencies.TryGetCurrencyById(currencyId, out var currency) ? new(currency, 0, Cap) : null);

    int Cap => user.ProfileServerData.PlayerLevelXpDefinition.CampaignEnergyCap;

    /// <summary>A failed fetch leaves the balances as they were.</summary>
    public async Task UpdateCurrencies(CancellationToken cancellationToken = default)
    {
        var outcome = await orvix.ProfileServices.GetCurrencies(cancellationToken);
        if (outcome.Failed(out _))
            return;
        var owned = new Dictionary<string, OwnedCurrency>();
        foreach (var (id, balance) in outcome.Value)
            if (game.Currencies.TryGetCurrencyById(id, out var currency))
                owned[id] = new OwnedCurrency(currency, balance, Cap);
        _currencies = owned;
        Logger.Log(
            $"[User] Currencies Loaded! Total currencies: {owned.Count}",
            payload: owned.ToDictionary(one => one.Key, one => (object?)one.Value.Balance)
        );
        OnCurrenciesUpdated?.Invoke();
    }

    /// <summary>Fetches the balances again and again, for energy that fills up while the menu is open.</summary>
    public void StartSyncingCurrencies()
    {
        StopSyncingCurrencies();
        if (!settings.FetchCurrencyData)
            return;
        _sync = new CancellationTokenSource();
        CoroutineExecuter.Run(() => SyncCurrencies(_sync.Token));
    }

    public void StopSyncingCurrencies() => _sync?.Cancel();

    async Task SyncCurrencies(CancellationToken stopped)
    {
        while (settings.FetchCurrencyData)
        {
            await CoroutineExecuter.Instance.WaitReal(Math.Max(1, settings.SyncCurrenciesInterval));
            if (stopped.IsCancellationRequested)
                return;
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(stopped);
            limit.CancelAfter(_longestFetch);
            await UpdateCurrencies(limit.Token);
        }
        Logger.Log("Stopping fetch data process");
    }
}
