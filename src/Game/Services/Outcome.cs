using System.Diagnostics.CodeAnalysis;

namespace VexoGame.Services;

/// <summary>
/// How a request ended: with what was asked for, or with an error, and never with neither.
/// <code>
/// var outcome = await orvix.CampaignServices.PlayCampaign(id);
/// if (outcome.Failed(out var error)) ...
/// </code>
/// </summary>
public sealed class Outcome<T>
{
    readonly T? _value;
    readonly OrvixErrorInfo? _error;

    Outcome(T? value, OrvixErrorInfo? error) => (_value, _error) = (value, error);

    public bool Succeeded => _error == null;

    /// <summary>What was asked for; there is none after a failure.</summary>
    public T Value =>
        _error == null
            ? _value!
            : throw new InvalidOperationException($"The request failed: {_error}", _error.Exception);

    public bool Failed([NotNullWhen(true)] out OrvixErrorInfo? error) => (error = _error) != null;

    public static implicit operator Outcome<T>(T value) => new(value, null);

    public static implicit operator Outcome<T>(OrvixErrorInfo error) => new(default, error);
}
