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
    const string Busy = "You have another purchase pending.";
    const string TooLate = "Didn't complete purchase as response from Orvix took too long.";

    bool _isPurchasing;
    bool _isConfirming;

    /// <summary>Buys an offer with the game's own currencies.</summary>
    public Task<Outcome<IReadOnlyList<RewardDetails>>> Purchase(string containerId) =>
        OneAtATime(
            ref _isPurchasing,
            () => _isPurchasing = false,
            () => Post("custom-purchase", "CustomPurchase", new { containerId }, RolledItems, Refresh.None)
        );

    /// <summary>Has the backend check a payment and grant what it was for.</summary>
    public Task<Outcome<IReadOnlyList<RewardDetails>>> ConfirmPurchase(
        string containerId,
        EPlatform platform,
        string receiptId
    ) =>
        OneAtATime(
            ref _isConfirming,
            () => _isConfirming = false,
            () =>
                Post(
                    "custom-iap-purchase",
                    "CustomIAPPurchase",
                    new
                    {
                        containerId,
                        platform = platform.ToString().ToLowerInvariant(),
                        receiptId,
                    },
                    RolledItems,
                    Refresh.None
                )
        );

    public Task<Outcome<IReadOnlyList<RewardDetails>>> OpenChest(string containerId) =>
        Post("open-chest", "OpenChest", new { containerId }, RolledItems, Refresh.None);

    public Task<Outcome<UserStore>> LoadUserStoreItems() =>
        Get("get-stores", "UserStores", reply => User.UserStore = new UserStore(reply.Maps(), GameData.Stores));

    /// <summary>Stores put what was drawn into the reply itself.</summary>
    IReadOnlyList<RewardDetails> RolledItems(Reply reply) => GameData.GenerateRewards(reply.Body);

    static Task<Outcome<T>> OneAtATime<T>(ref bool isBusy, Action done, Func<Task<Outcome<T>>> request)
    {
        if (isBusy)
            return Task.FromResult<Outcome<T>>(new OrvixErrorInfo(null, Busy));
        isBusy = true;
        return Finish();

        async Task<Outcome<T>> Finish()
        {
            try
            {
                var outcome = await request();
                // Whoever is told to try again might pay twice.
                return outcome.Failed(out var error) && error.Name == OrvixErrorInfo.Timeout
                    ? error with
                    {
                        Message = TooLate,
                    }
                    : outcome;
            }
            finally
            {
                done();
            }
        }
    }
}
