using System.Collections.Specialized;
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Transports;

/// <summary>The backend's answer, its body decoded.</summary>
public sealed class OrvixResponse
{
    /// <summary>A script of the game failed with an error of the backend's own.</summary>
    public const int SSCOrvixErrorCode = 531;

    /// <summary>A script of the game reported an error.</summary>
    public const int SSCErrorCode = 532;

    public int ResponseCode { get; init; }
    public string? ResponseMessage { get; init; }

    /// <summary>Null when the body was not in the packed format.</summary>
    public object? Data { get; init; }
    public NameValueCollection Headers { get; init; } = [];
    public Dictionary<string, object?> Properties { get; } = [];

    public bool IsSuccess => ResponseCode is 200 or 201;
    public bool IsSSCOrvixError => ResponseCode == SSCOrvixErrorCode;
    public bool IsSSCError => ResponseCode == SSCErrorCode;

    public bool HasProperty(string name) => Properties.ContainsKey(name);

    public ErrorInfo? GetErrorInfo() => IsSuccess ? null : Model.ToType<ErrorInfo>(Data);
}
