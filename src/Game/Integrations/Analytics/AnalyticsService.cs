using VexoGame.Base;
using VexoGame.Core.Config;
using VexoGame.Integrations.Consent;

namespace VexoGame.Integrations.Analytics;

/// <summary>
/// Sends events to the address that the settings name, each with a description of who plays on what. Events wait until
/// the player has decided about it; those of a player who refuses are forgotten, and so are those that fail.
/// </summary>
/// <param name="describeDevice">Answers nothing as long as nobody is signed in.</param>
public sealed class AnalyticsService(
    BackendController backendController,
    AnalyticsConfig analyticsConfig,
    OneTrustManager oneTrustManager,
    Func<JsonMap?> describeDevice
)
{
    const int SecondsToAnswer = 10;
    const int MostUnsent = 1000;

    static readonly TimeSpan _lastPatience = TimeSpan.FromSeconds(1);

    readonly string? _address = AddressOf(analyticsConfig);
    readonly Queue<(string Type, JsonMap Data)> _waiting = new();
    Task _sending = Task.CompletedTask;
    int _unsent;

    /// <summary>Whether it makes sense to gather anything.</summary>
    public bool IsOn => _address != null && MaySend != false;

    /// <summary>The machine that gets to know it; empty as long as that is this one.</summary>
    public string Recipient =>
        _address != null && new Uri(_address) is { IsLoopback: false, Host: var host } ? host : "";

    /// <summary>Nothing while the player hasn't decided.</summary>
    bool? MaySend => oneTrustManager.IsOneTrustEnabled ? oneTrustManager.Consents?.PerformanceConsent : true;

    /// <summary>Returns at once. What it takes to send an event is done between two frames, and on other threads.</summary>
    /// <param name="analyticsData">One member, named after the type, with all that there is to tell.</param>
    public void SendAnalyticsAsync(string analyticsType, JsonMap analyticsData)
    {
        if (!IsOn || _unsent >= MostUnsent)
            return;
        Interlocked.Increment(ref _unsent);
        _waiting.Enqueue((analyticsType, analyticsData));
    }

    /// <summary>Called once per frame, whose events share one description of the device.</summary>
    public void Tick()
    {
        if (_waiting.Count == 0 || MaySend is not { } allowed)
            return;
        var device = allowed ? Describe() : null;
        while (_waiting.TryDequeue(out var next))
            if (device != null)
                _sending = PostAfter(_sending, next.Type, next.Data, device);
            else
                Interlocked.Decrement(ref _unsent);
    }

    /// <summary>The game ends: whatever can leave within a second does.</summary>
    public void Finish()
    {
        Tick();
        _sending.Wait(_lastPatience);
    }

    JsonMap? Describe()
    {
        try
        {
            return describeDevice();
        }
        catch (Exception fault)
        {
            Logger.LogException(fault, "[AnalyticsService] The device could not be described");
            return null;
        }
    }

    /// <summary>One after the other, so that they arrive as they happened.</summary>
    async Task PostAfter(Task before, string type, JsonMap data, JsonMap device)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        try
        {
            await Post(type, data, device);
        }
        catch (Exception fault)
        {
            Logger.LogException(fault, $"[AnalyticsService] Error sending analytics! Type: '{type}'");
        }
        Interlocked.Decrement(ref _unsent);
    }

    async Task Post(string type, JsonMap data, JsonMap device)
    {
        Logger.Log($"[AnalyticsService] Sending '{type}' analytics!");
        var result = await backendController.NuvraWebRequestAsync(
            _address!,
            [new(analyticsConfig.BackendHeaderKey ?? "", analyticsConfig.BackendApiKey ?? "")],
            new()
            {
                ["analyticsData"] = data,
                ["analyticsType"] = type,
                ["deviceData"] = device,
            },
            BackendController.EHttpMethod.Post,
            this,
            SecondsToAnswer
        );
        if (result.IsSuccess)
            Logger.Log($"[AnalyticsService] {result.Message}");
        else
            Logger.LogError($"[AnalyticsService] Error sending analytics! Type: '{type}' {result.Message}");
    }

    /// <summary>Nothing goes out in the open: only this machine may be spoken to without encryption.</summary>
    static string? AddressOf(AnalyticsConfig config)
    {
        if (!config.Enable)
            return null;
        string address = config.UrlBase + config.EndPoint;
        if (
            Uri.TryCreate(address, UriKind.Absolute, out var uri)
            && (uri.Scheme == Uri.UriSchemeHttps || uri is { Scheme: "http", IsLoopback: true })
        )
            return address;
        Logger.LogError($"[AnalyticsService] Analytics stay off: '{address}' is no https address");
        return null;
    }
}
