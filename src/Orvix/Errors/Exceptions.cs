using System.Collections;
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>An exchange with the backend failed without an account of why.</summary>
public class OrvixClientException : Exception
{
    public OrvixClientException() { }

    public OrvixClientException(string message, Exception? innerException = null)
        : base(message, innerException) { }
}

/// <summary>The backend refused a request.</summary>
public class RequestException(
    int statusCode,
    string? errorMessage,
    Exception? innerException = null,
    ErrorInfo? errors = null
) : Exception(errors == null ? errorMessage : $"{errorMessage} : {errors.Message}", innerException)
{
    public RequestException(int statusCode, string? errorMessage, ErrorInfo? errors)
        : this(statusCode, errorMessage, null, errors) { }

    public int StatusCode { get; } = statusCode;
    public ErrorInfo? Errors { get; } = errors;

    public override string ToString() => $"{StatusCode} : {base.ToString()} {Errors?.Details}";
}

/// <summary>The game's own code on the backend refused, or failed.</summary>
public class ServerSideCodeException : Exception
{
    public ServerSideCodeException(int statusCode, IDictionary? payload)
        : base($"The script answered with status {statusCode}.")
    {
        StatusCode = statusCode;
        if (payload != null)
            Response.Merge(payload);
        if (Response.ReturnCode < 0)
            Response.ReturnCode = statusCode;
    }

    public int StatusCode { get; }
    public ServerSideCodeResponse Response { get; } = new();

    public bool IsSSCOrvixError => StatusCode == Transports.OrvixResponse.SSCOrvixErrorCode;
    public bool IsSSCError => StatusCode == Transports.OrvixResponse.SSCErrorCode;
}
