using System.Collections;
using System.Reflection;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>
/// Calls every endpoint of the client library, each text standing for itself in braces, and compares what would be sent
/// with endpoints.txt, the list that people read.
/// </summary>
public class EndpointTests
{
    static readonly string[] _rows =
    [
        .. File.ReadLines(Path.Combine(AppContext.BaseDirectory, "endpoints.txt"))
            .Select(line => line.Trim())
            .Where(line => line != "" && !line.StartsWith('#')),
    ];

    /// <summary>The keys under which the list says that answers are wrapped.</summary>
    static readonly string[] _wraps =
    [
        .. _rows
            .Where(row => row.Contains(" -> "))
            .Select(row => row.Split(" -> ")[1].Split(' ')[0])
            .Append("results")
            .Distinct(),
    ];

    [Fact]
    public async Task List_of_endpoints_is_what_the_services_send()
    {
        var wire = new RecordingTransport();
        var interfaces = new ContextInterfaces(new DotNetClockManager());
        using var client = new Client(interfaces, Configure(new ClientConfig()), null, wire, null);
        using var server = new Server(interfaces, Configure(new ServerConfig()), null, wire, null);
        await client.Startup();

        var byClient = await Record(client, wire);
        var byServer = await Record(server, wire);

        var found = new List<string>();
        foreach (var method in byClient.Keys.Union(byServer.Keys))
        {
            string? asClient = byClient.GetValueOrDefault(method);
            string? asServer = byServer.GetValueOrDefault(method);
            if ((asClient ?? asServer) is { } row and not Nothing)
                found.Add(
                    asClient == Refused ? $"{asServer} server"
                    : asServer == Refused ? $"{asClient} client"
                    : row
                );
        }
        string[] unlisted = [.. found.Except(_rows).Order()];
        string[] unknown = [.. _rows.Except(found).Order()];
        Assert.True(
            unlisted.Length + unknown.Length == 0,
            $"Sent, but not in the list:\n{string.Join('\n', unlisted)}\n\nIn the list, but not sent:\n{string.Join('\n', unknown)}"
        );
        Assert.Equal(_rows.Length, _rows.Distinct().Count());
    }

    const string Refused = "refused";
    const string Nothing = "nothing";
    const string Plain = "1";

    static T Configure<T>(T config)
        where T : BaseConfig
    {
        config.BaseUrl = "";
        config.Authentications = new() { [AuthType.UUID] = new OrvixUUIDAuth("dev-1") };
        if (config is ClientConfig client)
            client.DefaultAuthType = AuthType.UUID;
        return config;
    }

    /// <summary>What each endpoint sends; scripts are left out, since their names are the game's own.</summary>
    static async Task<Dictionary<MethodInfo, string>> Record(Context context, RecordingTransport wire)
    {
        var services = context
            .GetType()
            .GetProperties()
            .Where(property => property.PropertyType.IsSubclassOf(typeof(Service)))
            .Select(property => property.GetValue(context)!)
            .Where(service => service is not ServerSideCodeService)
            .Distinct();
        var sent = new Dictionary<MethodInfo, string>();
        foreach (object service in services)
        foreach (var method in service.GetType().GetMethods(BindingFlags.Public | BindingFlags.Instance))
            if (method.ReturnType.IsAssignableTo(typeof(Task)))
                sent[method] = await Record(service, method, wire);
        return sent;
    }

    static async Task<string> Record(object service, MethodInfo method, RecordingTransport wire)
    {
        var result = method.ReturnType.IsGenericType ? method.ReturnType.GenericTypeArguments[0] : typeof(void);
        object? plain =
            result.IsArray || (result.IsGenericType && result.GetGenericTypeDefinition() == typeof(List<>))
                ? new List<object?>()
            : result.IsAssignableTo(typeof(IDictionary)) ? new Dictionary<object, object?>()
            : Item(Plain);
        bool isPage = result.IsAssignableTo(typeof(ContextModel)) && result.GetProperty("TotalPages") != null;
        var (request, refusal, key) = await Call(isPage ? Wrapped() : plain);
        if (request == null)
            return refusal is InvalidOperationException { Message: var why } && why.EndsWith(" only method.")
                ? Refused
                : Nothing;
        // Some answers are no record by themselves, but hold it under a key.
        if (refusal != null)
            (_, refusal, key) = await Call(Wrapped());
        if (refusal != null)
            (_, refusal, key) = await Call(_wraps.ToDictionary(object (name) => name, object? (name) => Item(name)));
        var (prepared, body) = request.Prepare();
        // A brace that is still one here was not escaped, and would let an id lead elsewhere.
        string path = prepared.RelativeUrl.Replace("{", "UNESCAPED").Replace("%7B", "{").Replace("%7D", "}");
        string row = $"{method.DeclaringType!.Name}.{method.Name} {request.Method.GetString()} {path}";
        if (body != null)
            row += " " + Json.Serialize(body);
        if (refusal is MissingMethodException)
            row += $" fails: {refusal.Message}";
        return key == null ? row : $"{row} -> {key}";

        async Task<(OrvixRequest? Request, Exception? Refusal, string? Key)> Call(object? answer)
        {
            wire.Begin(answer);
            try
            {
                object?[] arguments = [.. method.GetParameters().Select(ArgumentFor)];
                var call = (Task)method.Invoke(service, BindingFlags.DoNotWrapExceptions, null, arguments, null)!;
                await call.WaitAsync(TimeSpan.FromSeconds(5));
                return (wire.Request, null, KeyOf(call.GetType().GetProperty("Result")?.GetValue(call)));
            }
            catch (Exception e)
            {
                return (wire.Request, e, null);
            }
        }
    }

    /// <summary>An answer that has one item under every key, which tells by its id where it lay.</summary>
    static Dictionary<object, object?> Wrapped() =>
        _wraps.ToDictionary(object (key) => key, object? (key) => new List<object?> { Item(key) });

    static Dictionary<object, object?> Item(string id) => new() { ["id"] = id };

    static string? KeyOf(object? result)
    {
        var items = result?.GetType().GetProperty("Items")?.GetValue(result) as IEnumerable ?? result as IList;
        return (items?.OfType<Model>().FirstOrDefault() ?? result as Model)?.RawData?["id"] is string id && id != Plain
            ? id
            : null;
    }

    static object? ArgumentFor(ParameterInfo parameter)
    {
        var type = Nullable.GetUnderlyingType(parameter.ParameterType) ?? parameter.ParameterType;
        string name = $"{{{parameter.Name}}}";
        if (type == typeof(string) || type == typeof(object))
            return name;
        if (type.IsAssignableFrom(typeof(List<string>)))
            return new List<string> { name, "b" };
        if (type.IsAssignableTo(typeof(Options)) || type.IsAssignableTo(typeof(Delegate)))
            return null;
        return parameter is { HasDefaultValue: true, DefaultValue: { } value } ? value : Make(type);
    }

    /// <summary>The emptiest value of a type.</summary>
    static object? Make(Type type)
    {
        if (type.IsEnum)
            return Enum.GetValues(type)
                .Cast<object>()
                .First(value =>
                    type.GetField($"{value}")!.GetCustomAttribute<StrValueAttribute>() is null or { Value: not "" }
                );
        if (type.IsValueType)
            return Activator.CreateInstance(type);
        if (type.IsArray)
            return Array.CreateInstance(type.GetElementType()!, 0);
        if (type.IsAbstract)
            type = type.Assembly.GetTypes().First(kind => kind.IsSubclassOf(type) && !kind.IsAbstract);
        var constructor = type.GetConstructors().MinBy(made => made.GetParameters().Length);
        return constructor?.Invoke([.. constructor.GetParameters().Select(ArgumentFor)]);
    }

    /// <summary>Keeps the first request of a call, and gives every one the same answer.</summary>
    sealed class RecordingTransport : Transport
    {
        object? _answer;

        public OrvixRequest? Request { get; private set; }

        public void Begin(object? answer) => (_answer, Request) = (answer, null);

        public override Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation)
        {
            object? data =
                request.Endpoint == "/access"
                    ? new Dictionary<object, object?> { ["token"] = "t", ["in_queue"] = false }
                    : _answer;
            Request ??= request;
            return Task.FromResult(new OrvixResponse { ResponseCode = 200, Data = data });
        }
    }
}
