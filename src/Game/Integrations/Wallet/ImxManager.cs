using VexoGame.Base;
using VexoGame.Core.Config;
using VexoGame.Integrations.Platform;
using VexoGame.UI;

namespace VexoGame.Integrations.Wallet;

/// <summary>Signs the player in with a wallet. Who they are is the caller's to keep.</summary>
/// <param name="showError">Says what went wrong; an empty text stands for a lost connection.</param>
public sealed class ImxManager(IWalletService? service, Action<string> showError)
{
    bool _hasCredsSaved;

    /// <summary>Without it, no wallet can be connected, and everything else works.</summary>
    public bool IsReady { get; private set; }

    public async Task SetupAsync(ImxConfig config)
    {
        Logger.Log($"[IMX.SetupAsync] imxClientId: {config.ClientId}, environment: {config.Environment}");
        if (service == null)
            return;
        try
        {
            await service.StartAsync(config.ClientId ?? "", config.Environment ?? "", OnAuthEvent);
            _hasCredsSaved = service.HasCredentialsSaved;
            Logger.Log($"[IMX.SetupAsync] {(_hasCredsSaved ? "Has" : "Does not have")} credentials saved");
            IsReady = true;
        }
        catch (Exception fault)
        {
            Logger.LogException(fault, "[IMX.SetupAsync] There is no wallet in this game");
        }
    }

    static void OnAuthEvent(WalletEvent authEvent) => Logger.Log($"[IMX.OnAuthEvent] {authEvent}");

    /// <summary>Nothing if it came to none; then the player knows why.</summary>
    /// <param name="returned">Runs when the player is back in the game, whatever they did outside.</param>
    /// <param name="cancelled">The player wants something else; nobody has to tell them.</param>
    public async Task<WalletSignIn?> LoginAsync(Action returned, CancellationToken cancelled)
    {
        if (!IsReady)
            return null;
        Logger.Log("[IMX.LoginAsync] Called Login()...");
        try
        {
            await ConnectAsync(returned, cancelled);
            await RegisterAsync();
            if (service!.SignIn is not { IdToken: not "", Address: not "" } signedIn)
                throw new WalletException(Kit.Loc("Wallet_Failed"));
            Logger.Log("[IMX.LoginAsync] Login success");
            return signedIn;
        }
        catch (Exception) when (cancelled.IsCancellationRequested) { }
        catch (WalletException fault) when (fault.IsNetworkError)
        {
            Logger.LogError("[IMX.LoginAsync] Login error: Check your internet connection and try again");
            showError("");
        }
        catch (OperationCanceledException fault)
        {
            Logger.LogError($"[IMX.LoginAsync] Login cancelled: {fault.Message}");
            showError(fault.Message);
        }
        catch (Exception fault)
        {
            Logger.LogError($"[IMX.LoginAsync] Network error: {fault.Message}");
            try
            {
                await LogoutImx();
            }
            finally
            {
                showError(fault.Message);
            }
        }
        return null;
    }

    public Task LogoutImx() => service?.LogoutAsync() ?? Task.CompletedTask;

    public void ClearStorageAndCache()
    {
        service?.ClearStorage();
        service?.ClearCache();
        Logger.Log("[IMX.ClearStorageAndCache] Cleared storage and cache");
    }

    /// <summary>After a failure nothing is left, so that the next try begins in the browser.</summary>
    async Task ConnectAsync(Action returned, CancellationToken cancelled)
    {
        try
        {
            if (_hasCredsSaved)
            {
                if (await service!.ReconnectAsync(cancelled))
                    return;
                ClearStorageAndCache();
            }
            await service!.ConnectAsync(returned, cancelled);
        }
        catch (Exception fault)
        {
            Logger.LogError($"[IMX.ConnectAsync] Connect error: {fault.Message}");
            ClearStorageAndCache();
            throw;
        }
    }

    async Task RegisterAsync()
    {
        if (!await service!.IsRegisteredAsync())
            await service.RegisterAsync();
    }
}
