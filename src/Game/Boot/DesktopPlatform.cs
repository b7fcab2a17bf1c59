using VexoGame.Base;
using VexoGame.Core.AssetManagement;
using VexoGame.Core.PersistentData;
using VexoGame.Integrations.Ads;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Consent;
using VexoGame.Integrations.Platform;
using VexoGame.Integrations.Purchases;
using VexoGame.Integrations.Wallet;
using VexoGame.LocalBackend;

namespace VexoGame.Boot;

/// <summary>The player's own machine. Unless the environment names another backend, it brings one along.</summary>
public sealed class DesktopPlatform : IAsyncDisposable
{
    const string UrlVariable = "RUCKUS_BACKEND_URL";

    readonly EmbeddedBackend? _backend;

    /// <param name="folder">Where everything that this player keeps lies.</param>
    /// <param name="allowsDebugging">Opens the debug menu. Another backend decides that by itself.</param>
    public DesktopPlatform(string folder, bool allowsDebugging = false)
    {
        Claim(folder);
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable(UrlVariable)))
            _backend = new EmbeddedBackend(folder, () => new() { AllowsDebugging = allowsDebugging });
        var secrets = new CredentialStore(folder);
        Services = new()
        {
            OnlineServices = new BackendServices(_backend == null ? FindOther : _backend.FindAsync),
            ContentBundles = LocalBundles.Installed,
            Credentials = secrets,
            DeviceIdentity = _backend?.Device ?? new DesktopIdentity(folder),
            CrashReporter = new CrashFiles(Path.Combine(folder, "crashes")),
            Ads = new HouseFilms(),
            Consent = new HouseConsent(() => AnalyticsManager.Service?.Recipient),
            SavedGame = _backend == null ? null : new SavedGame(folder),
            Wallet = _backend == null ? null : new PretendWalletService(_backend.FindAsync, secrets),
            Purchasing = _backend == null ? null : (orvix, game) => new Till(orvix, game), // others take no play money
        };
    }

    public PlatformServices Services { get; }

    /// <summary>The player's progress and log-in are nobody else's business, whoever made the folder.</summary>
    static void Claim(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The backend can't write there either, and its start tells the player
            Logger.LogError($"[DesktopPlatform] {folder} can't be had: {fault.Message}");
        }
    }

    static Task<BackendAddress> FindOther() =>
        Task.FromResult(
            new BackendAddress(
                Environment.GetEnvironmentVariable(UrlVariable)!.TrimEnd('/'),
                Environment.GetEnvironmentVariable(BackendOptions.KeyVariable) ?? ""
            )
        );

    public ValueTask DisposeAsync() => _backend?.DisposeAsync() ?? default;
}
