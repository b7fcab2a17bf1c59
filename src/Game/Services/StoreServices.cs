using VexoGame.Player;
using VexoGame.Player.Stores;
using VexoGame.Rules;

namespace VexoGame.Services;

/// <summary>Whose shop took the player's money.</summary>
public enum EPlatform
{
    Google,
    Apple,
    Fake,
}

/// <summary>Buying, and what is for sale.</summary>
public sealed class StoreServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    readonly HashSet<string> _pending = [];

    /// <summary>Buys an offer with the game's own currencies.</summary>
    public Task<Outcome<IReadOnlyList<RewardDetails>>> Purchase(string containerId) =>
        OneAtATime("custom-purchase", "CustomPurchase", new { containerId });

    /// <summary>Has the backend check a payment and grant what it was for.</summary>
    public Task<Outcome<IReadOnlyList<RewardDetails>>> ConfirmPurchase(
        string containerId,
        EPlatform platform,
        string receiptId
    ) =>
        OneAtATime(
            "custom-iap-purchase",
            "CustomIAPPurchase",
            new
            {
                containerId,
                platform = platform.ToString().ToLowerInvariant(),
                receiptId,
            }
        );

    public Task<Outcome<IReadOnlyList<RewardDetails>>> OpenChest(string containerId) =>
        OneAtATime(
            "open-chest",
            "OpenChest",
            new { containerId },
            "Another opening of chest is already in progress.",
            "Didn't open chest as response from Orvix took too long."
        );

    public Task<Outcome<UserStore>> LoadUserStoreItems() =>
        Get("get-stores", "UserStores", reply => User.UserStore = new UserStore(reply.Maps(), GameData.Stores));

    /// <summary>Stores put what was drawn into the reply itself.</summary>
    IReadOnlyList<RewardDetails> RolledItems(Reply reply) => GameData.GenerateSingleRewards(reply.Body);

    async Task<Outcome<IReadOnlyList<RewardDetails>>> OneAtATime(
        string script,
        string name,
        object body,
        string busy = "You have another purchase pending.",
        string unanswered = OrvixErrorInfo.PurchaseUnanswered
    )
    {
        if (!_pending.Add(script))
            return new OrvixErrorInfo(null, busy);
        try
        {
            var outcome = await Post(script, name, body, RolledItems, Refresh.None);
            return outcome.Failed(out var error) ? error.ForBuyer(unanswered) : outcome;
        }
        finally
        {
            _pending.Remove(script);
        }
    }
}
