using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using VexoGame.Base;

namespace VexoGame.Integrations.Analytics;

/// <summary>A header of a request.</summary>
public readonly record struct Header(string Key, string Value);

/// <summary>How a request ended. Its status decides; an answer that is no JSON object is an empty one.</summary>
public sealed record RequestResult(bool IsSuccess, string Message, JsonMap Data)
{
    public RequestResult(bool success, string message)
        : this(success, message, []) { }
}

/// <summary>Speaks plain JSON with any server. It follows no redirect: headers may hold a key.</summary>
public sealed class BackendController
{
    public enum EHttpMethod
    {
        Get,
        Post,
    }

    const int LongestAnswer = 1024 * 1024;
    const int LongestQuote = 200;

    static readonly HttpClient _http = new(new SocketsHttpHandler { AllowAutoRedirect = false })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LongestAnswer,
    };

    /// <summary>Never throws for what the network or the server does. It may be called from any thread.</summary>
    /// <param name="context">Who asks; named in the result's message.</param>
    /// <param name="timeOut">In seconds.</param>
    public async Task<RequestResult> NuvraWebRequestAsync(
        string url,
        IEnumerable<Header> headers,
        JsonMap body,
        EHttpMethod method,
        object context,
        int timeOut,
        CancellationToken cancelled = default
    )
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        limit.CancelAfter(TimeSpan.FromSeconds(timeOut));
        string source = $"[{context.GetType().Name}]";
        try
        {
            using var request = CreateNuvraWebRequest(url, headers, body, method);
            using var response = await _http.SendAsync(request, limit.Token).ConfigureAwait(false);
            string text = await response.Content.ReadAsStringAsync(limit.Token).ConfigureAwait(false);
            return new(
                response.IsSuccessStatusCode,
                response.IsSuccessStatusCode
                    ? $"{source} Request successful: {text[..Math.Min(text.Length, LongestQuote)]}"
                    : $"{source} Request failed. Error: {(int)response.StatusCode} {response.ReasonPhrase}",
                Decode(text)
            );
        }
        catch (OperationCanceledException) when (cancelled.IsCancellationRequested)
        {
            Logger.Log("[BackendController.NuvraWebRequestAsync] Cancelled request..");
            return new(false, "Request internal canceled");
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException)
        {
            string reason = fault is HttpRequestException ? fault.Message : $"No answer within {timeOut} s";
            return new(false, $"{source} Request failed. Error: {reason}");
        }
    }

    static HttpRequestMessage CreateNuvraWebRequest(
        string url,
        IEnumerable<Header> headers,
        JsonMap body,
        EHttpMethod method
    )
    {
        var request = method switch
        {
            EHttpMethod.Get => new HttpRequestMessage(HttpMethod.Get, url),
            EHttpMethod.Post => new HttpRequestMessage(HttpMethod.Post, url)
            {
                Content = new ByteArrayContent(Encoding.UTF8.GetBytes(Json.Encode(body)))
                {
                    Headers = { ContentType = new MediaTypeHeaderValue("application/json") },
                },
            },
            _ => throw new ArgumentException("Unsupported HTTP method", nameof(method)),
        };
        foreach (var (key, value) in headers)
        {
            request.Headers.Remove(key);
            request.Headers.TryAddWithoutValidation(key, value);
        }
        return request;
    }

    static JsonMap Decode(string text)
    {
        try
        {
            return text == "" ? [] : Json.DecodeMap(text);
        }
        catch (Exception fault) when (fault is FormatException or JsonException)
        {
            return [];
        }
    }
}
