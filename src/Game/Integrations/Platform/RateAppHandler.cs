using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;

namespace VexoGame.Integrations.Platform;

/// <summary>Asks for a review in the shop that the game came from.</summary>
/// <param name="shop">None: the game came without one.</param>
public sealed class RateAppHandler(RateAppConfig rateAppConfig, IReviewService? shop)
{
    public enum ResponseErrorCode
    {
        NoError,
        ErrorRequestingFlow,
        ErrorLaunchingFlow,
        StoreNotFound,
    }

    int _requests;

    public event Action? OnRequestReviewOperationCompletedEvent;
    public event Action<ResponseErrorCode>? OnRequestFlowOperationFailedEvent;

    /// <summary>The player is done, also where nobody is asked.</summary>
    public event Action? OnLaunchReviewFlowOperationCompletedEvent;
    public event Action<ResponseErrorCode>? OnLaunchReviewFlowOperationFailedEvent;

    /// <summary>Asking again takes the place of what was asked before.</summary>
    public void RateNow()
    {
        if (rateAppConfig.EnableRateAndroid && shop != null)
        {
            Logger.Log("[RateAppHandler.RateNow] Pre-Show Android native rate app prompt");
            TaskTools.CheckAndCatchExceptions(Review(shop, ++_requests));
            return;
        }
        Logger.LogWarning(
            "[RateAppHandler.RateNow] "
                + (
                    rateAppConfig.EnableRateAndroid
                        ? "There is no shop to ask for a review"
                        : "Disabled for Remote config the rate App for Android"
                )
        );
        OnLaunchReviewFlowOperationCompletedEvent?.Invoke();
    }

    async Task Review(IReviewService shop, int request)
    {
        int requested = await shop.RequestReviewAsync();
        if (request != _requests)
            return;
        Tell("1 - requestReviewFlow");
        if (requested != 0)
        {
            Fail("requestReviewFlow", requested);
            OnRequestFlowOperationFailedEvent?.Invoke(GetResponseError(requested));
            return;
        }
        Tell("3 - (requestReviewFlow) Service initialized");
        OnRequestReviewOperationCompletedEvent?.Invoke();
        int launched = await shop.LaunchReviewAsync();
        if (request != _requests)
            return;
        Tell("4 - launchFlowOperation");
        if (launched == 0)
        {
            Tell("5 - (launchFlowOperation) Service initialized");
            OnLaunchReviewFlowOperationCompletedEvent?.Invoke();
            return;
        }
        Fail("launchFlowOperation", launched);
        OnLaunchReviewFlowOperationFailedEvent?.Invoke(GetResponseError(launched));
    }

    static void Tell(string step) => Logger.Log($"[RateAppHandler.RequestReviewCoroutine] {step}");

    static void Fail(string step, int code) =>
        Logger.LogError(
            "[RateAppHandler.RequestReviewCoroutine] Error on Show Android native rate app prompt "
                + $"({step}) / Reason: {(ResponseErrorCode)code}"
        );

    public static ResponseErrorCode GetResponseError(int code) =>
        Enum.IsDefined((ResponseErrorCode)code) ? (ResponseErrorCode)code : ResponseErrorCode.NoError;

    /// <summary>Nobody hears any more how a running review ends.</summary>
    public void Clean() => _requests++;
}
