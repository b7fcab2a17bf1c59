using VexoGame.Boot;
using VexoGame.Core;
using VexoGame.Integrations.Platform;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>An offer that is paid for by watching a film.</summary>
sealed class StoreRewardedAdPack(StoreItem item, Func<StorePack, Task> purchaseRequest)
    : StorePack(item, purchaseRequest)
{
    /// <summary>In a gallery nothing is shown, but everything looks as if it were.</summary>
    public static bool HasFilms => !GameCore.Exists || GameCore.Instance.AdsManager.IsInitialized;

    static bool IsFilmReady => !GameCore.Exists || GameCore.Instance.AdsManager.RewardedAdsAvailable;

    /// <summary>The settings may leave it to us when a film is fetched.</summary>
    protected override void OnEnable()
    {
        if (!IsFilmReady)
            TaskTools.CheckAndCatchExceptions(GameCore.Instance.AdsManager.TryLoadAd(EAdvertisementType.Rewarded));
    }

    /// <summary>Some cost something all the same.</summary>
    protected override TapButton BuyButton() =>
        (
            Item.Price.IsFree ? Button(Loc("Watch"), PurchaseRequest, icon: "film-projector") : base.BuyButton()
        ).EnabledIf(() => IsFilmReady);
}
