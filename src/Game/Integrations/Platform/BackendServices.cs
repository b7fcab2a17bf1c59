using VexoGame.Base;

namespace VexoGame.Integrations.Platform;

/// <summary>How to reach a backend.</summary>
public sealed record BackendAddress(string Url, string ApiKey);

/// <summary>The backend itself gives a desktop game its settings, and asks for no name.</summary>
/// <param name="find">Answers where the backend is, once it is up.</param>
public sealed class BackendServices(Func<Task<BackendAddress>> find) : IOnlineServices
{
    static readonly HttpClient _http = new() { Timeout = TimeSpan.FromSeconds(10) };

    BackendAddress? _backend;

    /// <summary>The backend is mostly on this machine, which no proxy can reach from outside.</summary>
    static BackendServices() => HttpClient.DefaultProxy = new OutsideProxy(HttpClient.DefaultProxy);

    public bool IsSignedIn => _backend != null;

    public async Task InitializeAsync()
    {
        try
        {
            _backend = await find();
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            throw new RequestFailedException($"The backend can't be reached: {fault.Message}", fault);
        }
    }

    public Task SignInAnonymouslyAsync() => Task.CompletedTask;

    public async Task<RemoteConfigResponse> FetchConfigAsync(
        string environmentId,
        UserAttributes user,
        AppAttributes app
    )
    {
        var backend = _backend ?? throw new InvalidOperationException("The online services were not initialized.");
        using var request = new HttpRequestMessage(HttpMethod.Get, $"{backend.Url}/remote-config/{environmentId}");
        request.Headers.Add("X-Orvix-API-Key", backend.ApiKey);
        try
        {
            using var response = await _http.SendAsync(request);
            if (!response.IsSuccessStatusCode)
            {
                Logger.LogError($"[Backend] {backend.Url} gives no settings: {response.StatusCode}"); // such as Unauthorized
                return new(ConfigRequestStatus.Failed, ConfigOrigin.Default, []);
            }
            var values = Json.DecodeMap(await response.Content.ReadAsByteArrayAsync());
            return new(ConfigRequestStatus.Success, ConfigOrigin.Remote, values);
        }
        catch (HttpRequestException fault)
        {
            throw new RequestFailedException("The settings could not be fetched.", fault);
        }
        catch (OperationCanceledException)
        {
            return new(ConfigRequestStatus.Pending, ConfigOrigin.Default, []);
        }
    }
}
