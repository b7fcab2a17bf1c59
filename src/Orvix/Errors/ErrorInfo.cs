using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>The backend's account of why it refused a request.</summary>
public sealed class ErrorInfo : Model
{
    [Key("code")]
    public int Code { get; set; }

    [Key("msg")]
    public string? Message { get; set; }

    /// <summary>One of <see cref="Orvix.OrvixError"/>.</summary>
    [Key("orvix_error")]
    public int OrvixError { get; set; }

    /// <summary>The error number of an outside service that was involved.</summary>
    [Key("relying_party_error")]
    public int RelyingPartyError { get; set; }

    [Key("validations")]
    public object? Validations { get; set; }

    [Key("body")]
    public object? Body { get; set; }

    /// <summary>Which fields were refused, and why, for messages and logs.</summary>
    internal string Details => Validations is ICollection ? Json.Serialize(Validations) : $"{Validations}";
}
