using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Stores;

/// <summary>What the game itself remembers about each store: whether the player has seen it.</summary>
public sealed class UserStoreCustomData(JsonMap profileData, StoreGameData stores)
{
    public const string kStoreInfoCustomDataKey = "storeInfoCustomData";

    /// <summary>By store id; stores that the game data no longer has are left out.</summary>
    public IReadOnlyDictionary<string, UserStoreCustomDataDefinition> UserStoreDetails { get; } =
        profileData
            .Records(kStoreInfoCustomDataKey, data => new UserStoreCustomDataDefinition(data))
            .Where(entry => stores.Stores.ContainsKey(entry.Key))
            .ToDictionary();

    public UserStoreCustomDataDefinition? GetByIdUserStoreCustomDataDefinition(string storeId) =>
        UserStoreDetails.GetValueOrDefault(storeId);

    /// <summary>The entries to store for the stores on sale: what is remembered of them, or how they stand now.</summary>
    internal JsonMap Save(IEnumerable<UserStoreDefinition> onSale)
    {
        var saved = new JsonMap();
        foreach (var store in onSale)
            saved[store.Id] = (
                GetByIdUserStoreCustomDataDefinition(store.Id) ?? new UserStoreCustomDataDefinition(store)
            ).Save();
        return saved;
    }
}

public sealed class UserStoreCustomDataDefinition
{
    internal UserStoreCustomDataDefinition(JsonMap data) =>
        (Slug, Name, MarkedForDelete, MarkedAsViewed) = (
            data.Text("slug"),
            data.Text("name"),
            data.Flag("markedForDelete"),
            data.Flag("markedAsViewed")
        );

    internal UserStoreCustomDataDefinition(UserStoreDefinition store) => (Slug, Name) = (store.Slug, store.Name);

    public string Slug { get; }
    public string Name { get; }
    public bool MarkedForDelete { get; }
    public bool MarkedAsViewed { get; private set; }

    public void MarkAsSeen() => MarkedAsViewed = true;

    internal JsonMap Save() =>
        new()
        {
            ["slug"] = Slug,
            ["name"] = Name,
            ["markedForDelete"] = MarkedForDelete,
            ["markedAsViewed"] = MarkedAsViewed,
        };
}
