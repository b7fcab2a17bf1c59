using System.Reflection;

namespace VexoGame.LocalBackend.Http;

/// <summary>Who may call an endpoint.</summary>
public enum Caller
{
    /// <summary>A signed-in player, for the own account only.</summary>
    Player,

    /// <summary>Any client that holds the API key.</summary>
    Client,

    /// <summary>Everyone on this machine: plain downloads.</summary>
    Anyone,
}

/// <summary>
/// One endpoint: a verb, a path and the method that answers. The method's parameters are filled by name from the
/// path, the query and the body, and a <see cref="Call"/> parameter gets the call itself; what it returns is the reply.
/// </summary>
/// <example><c>Endpoint.Game("POST", "play-campaign", (Call call, string campaignId) => ...)</c></example>
public sealed class Endpoint
{
    const string GamePath = "/ssc/invoke/";

    readonly MethodInvoker _invoker;
    readonly ParameterInfo[] _parameters;
    readonly object? _target;

    Endpoint(string verb, string path, Delegate answer, Caller caller)
    {
        Verb = verb;
        Path = path;
        Caller = caller;
        _invoker = MethodInvoker.Create(answer.Method);
        _parameters = answer.Method.GetParameters();
        _target = answer.Target;
    }

    public string Verb { get; }

    /// <summary>Segments in braces are parameters; "{account}" must be the caller's own.</summary>
    public string Path { get; }

    public Caller Caller { get; }

    /// <summary>Whether the reply has the form of a game action: a return code and a body.</summary>
    public bool IsGame => Path.StartsWith(GamePath, StringComparison.Ordinal);

    public static Endpoint Get(string path, Delegate answer, Caller caller = Caller.Player) =>
        new("GET", path, answer, caller);

    public static Endpoint Put(string path, Delegate answer) => new("PUT", path, answer, Caller.Player);

    public static Endpoint Post(string path, Delegate answer, Caller caller = Caller.Player) =>
        new("POST", path, answer, caller);

    public static Endpoint Delete(string path, Delegate answer) => new("DELETE", path, answer, Caller.Player);

    /// <summary>A game action, or a question about the player's game.</summary>
    public static Endpoint Game(string verb, string name, Delegate answer, Caller caller = Caller.Player) =>
        new(verb, GamePath + name, answer, caller);

    public object? Answer(Call call)
    {
        var arguments = new object?[_parameters.Length];
        for (int i = 0; i < arguments.Length; i++)
            arguments[i] = Argument(call, _parameters[i]);
        return _invoker.Invoke(_target, arguments.AsSpan());
    }

    static object? Argument(Call call, ParameterInfo wanted)
    {
        if (wanted.ParameterType == typeof(Call))
            return call;
        try
        {
            return Plain.To(wanted.ParameterType, call.Arguments.GetValueOrDefault(wanted.Name!))
                ?? (wanted.HasDefaultValue ? wanted.DefaultValue : throw new InvalidCastException("it is missing"));
        }
        catch (Exception e)
            when (e is InvalidCastException or OverflowException or FormatException or ArgumentException)
        {
            throw new Refusal("InvalidData", $"The request's '{wanted.Name}' can't be used: {e.Message}.", 400);
        }
    }
}
