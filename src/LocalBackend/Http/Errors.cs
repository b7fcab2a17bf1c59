using System.Diagnostics.CodeAnalysis;

namespace VexoGame.LocalBackend.Http;

/// <summary>A game action that the rules turn down; the message is shown to the player.</summary>
public sealed class Refusal(string name, string message, int code = 409) : Exception(message)
{
    public string Name => name;

    public int Code => code;
}

/// <summary>A request that never reached the rules: unknown, unsigned or malformed.</summary>
public sealed class RequestError(int status, BackendError error, string message) : Exception(message)
{
    public int Status => status;

    public BackendError Error => error;
}

/// <summary>The checks of a rule, one line each.</summary>
public static class Check
{
    public static void That([DoesNotReturnIf(false)] bool holds, string name, string message)
    {
        if (!holds)
            throw new Refusal(name, message);
    }

    /// <summary>The value itself, or a refusal when there is none.</summary>
    public static T Found<T>(T? value, string name, string message)
        where T : class => value ?? throw new Refusal(name, message);
}

/// <summary>The numbers by which clients tell errors apart.</summary>
public enum BackendError
{
    Unspecified = 0,
    InvalidData = 1,
    InvalidToken = 3,
    InvalidDataOperation = 4,
    LinkAccountAlreadyExists = 5,
    SessionExpired = 10,
    SessionKicked = 11,
    AuthDoesNotExist = 14,
    UnprocessableRequestBody = 15,
    ClientCannotSetServerData = 30,
    MaintenanceMode = 32,
    ScriptNotFound = 41,
}
