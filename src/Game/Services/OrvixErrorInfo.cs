using System.Collections;
using PellamGames.Orvix;
using PellamGames.Orvix.Util;
using VexoGame.Base;

namespace VexoGame.Services;

/// <summary>Why nothing came of a purchase for money.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
}

/// <summary>Why a request of the game's failed: a name to act on, and a sentence for the player.</summary>
public sealed record OrvixErrorInfo(string? Name, string? Message, int StatusCode = 0, Exception? Exception = null)
    : IErrorInfo
{
    /// <summary>The name of the failure that leaves open whether the backend did it.</summary>
    public const string Timeout = "Timeout";

    public const string NoConnection = "NoConnection";

    /// <summary>The same request may succeed later: nothing has been decided against it.</summary>
    public bool MayPass => Name is NoConnection or Timeout || StatusCode >= 500;

    /// <summary>Set for purchases for money alone.</summary>
    public PurchaseFailureReason? PurchaseFailureReason { get; init; }

    /// <summary>The backend's own words, or ours for what it never got to say.</summary>
    public static OrvixErrorInfo From(Exception failure) =>
        failure switch
        {
            ServerSideCodeException refused => From(refused),
            RefusedException refused => new("Refused", "That is not possible.", refused.ReturnCode, refused),
            RequestException { Errors: { } told } refused => new(
                ((OrvixError)told.OrvixError).ToString(),
                told.Message,
                refused.StatusCode,
                refused
            ),
            OperationCanceledException or TimeoutException => new(
                Timeout,
                "The server took too long to answer. Please try again.",
                Exception: failure
            ),
            HttpRequestException or OrvixClientException or RequestException => new(
                NoConnection,
                "The server can't be reached. Check your connection and try again.",
                Exception: failure
            ),
            _ => new("UnknownError", "Something went wrong. Please try again.", Exception: failure),
        };

    public override string ToString() => $"OrvixError -> Name: {Name}, Message: {Message}, StatusCode: {StatusCode}";

    static OrvixErrorInfo From(ServerSideCodeException refused) =>
        (refused.Response.Response as IDictionary)?["error"] is IDictionary error
            ? new(
                HelperUtil.GetString(error, "name"),
                HelperUtil.GetString(error, "message"),
                refused.Response.ReturnCode,
                refused
            )
            : new("UnknownError", "Unknown error", Exception: refused);
}
