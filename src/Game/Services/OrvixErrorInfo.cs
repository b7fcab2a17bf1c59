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
    public const string Timeout = "Timeout";
    public const string NoConnection = "NoConnection";
    public const string PurchaseUnanswered = "Didn't complete purchase as response from Orvix took too long.";

    const string Unknown = "UnknownError";

    /// <summary>No answer came, or none that could be read: the backend may have done it all the same.</summary>
    public bool IsUnanswered => Name is NoConnection or Timeout or Unknown;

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
            _ => new(Unknown, "Something went wrong. Please try again.", Exception: failure),
        };

    /// <summary>As a buyer shall hear it, who might pay twice when told to try again.</summary>
    public OrvixErrorInfo ForBuyer(string unanswered = PurchaseUnanswered) =>
        IsUnanswered ? this with { Message = unanswered } : this;

    public override string ToString() => $"OrvixError -> Name: {Name}, Message: {Message}, StatusCode: {StatusCode}";

    static OrvixErrorInfo From(ServerSideCodeException refused) =>
        (refused.Response.Response as IDictionary)?["error"] is IDictionary error
            ? new(
                HelperUtil.GetString(error, "name"),
                HelperUtil.GetString(error, "message"),
                refused.Response.ReturnCode,
                refused
            )
            : new(Unknown, "Unknown error", Exception: refused);
}
