using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Stores;

/// <summary>The stores that the backend offers this player.</summary>
public sealed class UserStore
{
    public UserStore(IEnumerable<JsonMap> offers, StoreGameData stores)
    {
        foreach (var offer in offers)
            if (stores.GetStoreBySlugId(offer.Text("slug")) is { Id.Length: > 0 } store)
                _stores.TryAdd(store.Id, new UserStoreDefinition(offer, store));
            else
                Logger.LogError($"[UserStore] The game data knows no offer '{offer.Text("slug")}'.");
    }

    readonly Dictionary<string, UserStoreDefinition> _stores = [];

    public IReadOnlyDictionary<string, UserStoreDefinition> UserStoreDetails => _stores;

    public bool IsAnyOfferFreeAvailable =>
        _stores.Values.Any(store =>
            store.IsAvailable && store.StoreData.ListStoreDetails.Any(offer => offer.Cost == 0)
        );
}

/// <summary>One store at the step that is on sale.</summary>
public sealed class UserStoreDefinition(JsonMap data, StoreData store)
{
    public string Id => store.Id;
    public StoreData StoreData => store;

    /// <summary>What is on sale at this step.</summary>
    public StoreDetailData Offer { get; } = store.SlugsStoreDetails[data.Text("slug")];

    /// <summary>The offer: the store's id and the step.</summary>
    public string Slug { get; } = data.Text("slug");
    public string Name { get; } = data.Text("name");
    public bool AvailableForPurchase { get; } = data.Flag("available_for_purchase");
    public bool AllowFreePurchase { get; } = data.Flag("allow_free_purchase");

    /// <summary>False when it is sold out; it then stays on the shelf as purchased.</summary>
    public bool IsAvailable { get; } = data.Flag("isAvailable");

    /// <summary>When something that is sold out comes back, if it ever does.</summary>
    public DateTime? ReturnsAt(User user) =>
        !IsAvailable
        && store.RecoveryTime > 0
        && user.ProfileServerData.UserStoreInfo.GetUserStoreInfoDefinitionBySlugId(Slug) is { } bought
            ? bought.LastPurchase.AddSeconds(store.RecoveryTime)
            : null;
}
