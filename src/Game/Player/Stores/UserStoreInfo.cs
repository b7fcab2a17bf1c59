using VexoGame.Base;

namespace VexoGame.Player.Stores;

/// <summary>How often the player has bought each offer, by the backend's count.</summary>
public sealed class UserStoreInfo(JsonMap serverData)
{
    public const string kStoreInfoKey = "storeInfo";

    public IReadOnlyDictionary<string, UserStoreInfoDefinition> UserStoreInfoDefinitions { get; } =
        serverData.Records(kStoreInfoKey, offer => new UserStoreInfoDefinition(offer));

    public UserStoreInfoDefinition? GetUserStoreInfoDefinitionBySlugId(string slug) =>
        UserStoreInfoDefinitions.GetValueOrDefault(slug);
}

public sealed class UserStoreInfoDefinition(JsonMap data)
{
    public int TotalPurchases { get; } = data.Int("totalPurchases");

    /// <summary>How much of the offer's limit is used up.</summary>
    public int Pulls { get; } = data.Int("pulls");
    public DateTime LastPurchase { get; } = data.MomentOfSeconds("lastPurchase");
    public int CompletedLoops { get; } = data.Int("completedLoops");
}
