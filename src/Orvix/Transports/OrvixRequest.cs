using System.Collections;
using System.Collections.Specialized;
using System.Globalization;
using System.Text;
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Transports;

/// <summary>What a request does to its endpoint.</summary>
public enum RequestMethod
{
    None = 0,
    Get = 1,
    Post = 2,
    Put = 3,
    Delete = 4,
}

/// <summary>The methods as HTTP writes them.</summary>
public static class RequestMethodExt
{
    public static string GetString(this RequestMethod method) =>
        method == RequestMethod.None ? "" : method.ToString().ToUpperInvariant();
}

/// <summary>One call of the backend, from the service that makes it to the wire.</summary>
public sealed class OrvixRequest(
    string endpoint,
    RequestMethod method = RequestMethod.Get,
    object? content = null,
    Options? options = null,
    AuthType authType = AuthType.UNKNOWN
)
{
    readonly StringBuilder _query = new();

    public OrvixRequest(string baseUrl, string endpoint)
        : this(endpoint) => BaseUrl = baseUrl;

    public string? BaseUrl { get; set; }
    public string Endpoint { get; set; } = endpoint;
    public RequestMethod Method { get; set; } = method;
    public object? Content { get; set; } = content;
    public Options Options { get; set; } = options ?? Options.Empty;
    public AuthType Authentication { get; set; } = authType;
    public NameValueCollection Headers { get; private init; } = [];

    /// <summary>Scratch values of request handlers.</summary>
    public Dictionary<string, object?> Properties { get; private init; } = [];

    public string RelativeUrl => Endpoint + _query;
    public string Url => BaseUrl + RelativeUrl;

    public bool HasProperty(string name) => Properties.ContainsKey(name);

    public bool IsAuthenticationRequired() => Authentication != AuthType.ANONYMOUS;

    public void AddOptional(string key, string? value)
    {
        if (value == null)
            return;
        Separate();
        _query.Append(key).Append('=').Append(Uri.EscapeDataString(value));
    }

    public void AddOptional(string key, int value) => AddOptional(key, (long)value);

    public void AddOptional(string key, long value) => AddOptional(key, value.ToString(CultureInfo.InvariantCulture));

    public void AddOptional(string key, double value) => AddOptional(key, value.ToString(CultureInfo.InvariantCulture));

    public void AddOptional(string key, IEnumerable<string> values)
    {
        Separate();
        _query.AppendJoin('&', values.Select(value => $"{key}={Uri.EscapeDataString(value)}"));
    }

    public void AddOptional(IEnumerable<KeyValuePair<string, object?>> values)
    {
        foreach (var (key, value) in values)
            AddOptional(key, Options.ToText(value));
    }

    public void AddFields(IEnumerable<string>? fields)
    {
        if (fields != null)
            AddOptional("fields", fields);
    }

    /// <summary>An update of a stored record by a list of commands.</summary>
    public static OrvixRequest FromCommands(
        string endpoint,
        CommandList commands,
        IEnumerable<string>? optionalReturnFields = null
    )
    {
        var body = new Dictionary<string, object?>
        {
            ["_model_update"] = true,
            ["operations"] = commands.ConvertToRequest(),
        };
        var request = new OrvixRequest(endpoint, RequestMethod.Put, body);
        request.AddFields(optionalReturnFields);
        return request;
    }

    /// <summary>
    /// The request as one sending of it goes out, with its options applied. Sending it again starts from the request
    /// itself, so that nothing is added twice.
    /// </summary>
    public (OrvixRequest Request, object? Body) Prepare()
    {
        var sent = new OrvixRequest(Endpoint, Method, Content, Options, Authentication)
        {
            BaseUrl = BaseUrl,
            Headers = new NameValueCollection(Headers),
            Properties = Properties,
        };
        sent._query.Append(_query);
        bool isRaw = Content is Stream or byte[];
        object? body = isRaw ? Content : Model.ToData(Content);
        var map = Options.Serialize(sent, body as IDictionary);
        return (sent, isRaw ? Content : map ?? body);
    }

    /// <summary>For logs, and therefore without the content, which may hold a password: its length is enough.</summary>
    public override string ToString()
    {
        long? length = Content switch
        {
            null or Stream { CanSeek: false } => null,
            Stream stream => stream.Length,
            byte[] bytes => bytes.Length,
            _ => Model.ToBytes(Content).Length,
        };
        return $"{Method}:{Url} - {(length == null ? "" : $"{length} bytes")}";
    }

    void Separate()
    {
        if (_query.Length == 0)
            _query.Append(Endpoint.Contains('?') ? '&' : '?');
        else if (_query.Length > 1)
            _query.Append('&');
    }
}
