namespace VexoGame.LocalBackend.Http;

/// <summary>A game action that the rules turn down; the message is shown to the player.</summary>
public sealed class Refusal(string name, string message, int code = 409) : Exception(message)
{
    public string Name => name;

    public int Code => code;
}

/// <summary>A request that never reached the rules: unknown, unsigned or malformed.</summary>
public sealed class RequestError(int status, OrvixError error, string message) : Exception(message)
{
    public int Status => status;

    public OrvixError Error => error;
}

/// <summary>The checks of a rule, one line each.</summary>
public static class Check
{
    public static void That(
        [System.Diagnostics.CodeAnalysis.DoesNotReturnIf(false)] bool holds,
        string name,
        string message
    )
    {
        if (!holds)
            throw new Refusal(name, message);
    }

    /// <summary>The value itself, or a refusal when there is none.</summary>
    public static T Found<T>(T? value, string name, string message)
        where T : class => value ?? throw new Refusal(name, message);
}
