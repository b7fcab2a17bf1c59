using System.Collections;
using System.Collections.Specialized;
using System.Net.Http.Headers;
using System.Text;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Transports;

/// <summary>Exchanges packed bodies with the backend over HTTP.</summary>
public sealed class HttpClientTransport : Transport
{
    public const string LOG_TAG = "HttpClientTransport";

    /// <summary>A request may take as long as anything moves.</summary>
    static readonly TimeSpan _mostSilence = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Without a time limit of its own, since files are moved with it, too. Headers may hold any letters: a device's
    /// fingerprint has the name that its owner gave it.
    /// </summary>
    public HttpClient HttpClient { get; } =
        new(new SocketsHttpHandler { RequestHeaderEncodingSelector = (_, _) => Encoding.UTF8 })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        };

    public override async Task<OrvixResponse> HandleRequestAsync(OrvixRequest request, CancellationToken cancellation)
    {
        using var silence = new CancellationTokenSource(_mostSilence, Context?.Interfaces.Time ?? TimeProvider.System);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(silence.Token, cancellation);
        Action moved = () => silence.CancelAfter(_mostSilence);
        try
        {
            // The message is left undisposed, since that would close a stream which a retry still needs.
            using var answer = await HttpClient
                .SendAsync(ToMessage(request, moved), HttpCompletionOption.ResponseHeadersRead, either.Token)
                .ConfigureAwait(false);
            object? data = await ReadBody(answer, moved, either.Token).ConfigureAwait(false);
            if (answer.Headers.TryGetValues("x-orvix-server-time", out var time))
                SetLastServerTime(time.First());
            int status = (int)answer.StatusCode;
            if (IsSuccess(answer))
                return new OrvixResponse
                {
                    ResponseCode = status,
                    ResponseMessage = answer.ReasonPhrase,
                    Data = data,
                    Headers = ToCollection(answer.Headers),
                };
            if (IsSSCError(answer))
                throw new ServerSideCodeException(status, data as IDictionary);
            if (data != null)
                await ReportError(status, request, data).ConfigureAwait(false);
            throw new OrvixClientException($"{answer.StatusCode}: {answer.ReasonPhrase}");
        }
        catch (Exception e)
        {
            Context?.Logger?.Error(LOG_TAG, e);
            // The caller has cancelled nothing, and would not take a cancellation for a failure.
            bool isLate = silence.IsCancellationRequested && !cancellation.IsCancellationRequested;
            if (isLate && e is OperationCanceledException)
                throw new TimeoutException($"No answer came within {_mostSilence.TotalSeconds} s.", e);
            throw;
        }
    }

    public static bool IsSuccess(HttpResponseMessage answer) => (int)answer.StatusCode is 200 or 201;

    public static bool IsSSCError(HttpResponseMessage answer) =>
        (int)answer.StatusCode is OrvixResponse.SSCOrvixErrorCode or OrvixResponse.SSCErrorCode;

    public override void Dispose() => HttpClient.Dispose();

    /// <summary>Built anew for every sending, so that a retry carries nothing twice.</summary>
    static HttpRequestMessage ToMessage(OrvixRequest request, Action moved)
    {
        var (sent, body) = request.Prepare();
        var content = GetHttpContent(sent, body, moved);
        if (content != null && sent.Method == RequestMethod.Get)
        {
            // Not every server on the way lets a GET carry a body.
            sent.Method = RequestMethod.Put;
            sent.Headers["x-orvix-http-method"] = "GET";
        }
        if (content != null && sent.Options.GetState() is { Length: > 0 } state)
            sent.Headers["x-orvix-game-state"] = state;
        var message = new HttpRequestMessage(GetHttpMethod(sent.Method), sent.Url) { Content = content };
        message.Headers.Accept.Add(new MediaTypeWithQualityHeaderValue(BinaryPacker.MediaType));
        foreach (string? name in sent.Headers)
            if (sent.Headers[name] is { } value)
                message.Headers.TryAddWithoutValidation(name!, value);
        return message;
    }

    public static HttpMethod GetHttpMethod(RequestMethod method) =>
        method == RequestMethod.None
            ? throw new InvalidOperationException("A request needs a method.")
            : new HttpMethod(method.GetString());

    static HttpContent? GetHttpContent(OrvixRequest request, object? body, Action moved)
    {
        if (body is Stream { CanSeek: true } rewound)
            rewound.Position = 0;
        string raw = request.Headers["ContentType"] ?? "application/octet-stream; charset=binary";
        var (content, type) = body switch
        {
            null => (null, null),
            Stream stream => (new StreamContent(stream), raw),
            byte[] bytes => (new Pieces(bytes, moved), raw),
            _ => ((HttpContent)new Pieces(BinaryPacker.encode(body), moved), BinaryPacker.MediaType),
        };
        content?.Headers.ContentType = MediaTypeHeaderValue.Parse(type!);
        return content;
    }

    static async Task<object?> ReadBody(HttpResponseMessage answer, Action moved, CancellationToken cancellation)
    {
        using var body = new Gathering(moved);
        await answer.Content.CopyToAsync(body, cancellation).ConfigureAwait(false);
        return answer.Content.Headers.ContentType?.MediaType == BinaryPacker.MediaType
            ? BinaryPacker.decode(body.GetBuffer().AsSpan(0, (int)body.Length))
            : null;
    }

    /// <summary>The context may renew the session, or turn the error into one that says more.</summary>
    async Task ReportError(int status, OrvixRequest request, object data)
    {
        var error = Model.ToType<ErrorInfo>(data);
        Context?.Logger?.Error(LOG_TAG, $"StatusCode:{error?.Code} Msg:{error?.Message},{error?.Details}");
        if (Context != null)
            await Context.HandlerError(status, request, error).ConfigureAwait(false);
    }

    static NameValueCollection ToCollection(HttpResponseHeaders headers)
    {
        var collection = new NameValueCollection();
        foreach (var (name, values) in headers)
            collection.Add(name, string.Join(";", values));
        return collection;
    }
}
