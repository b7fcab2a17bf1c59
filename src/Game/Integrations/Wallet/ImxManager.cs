using VexoGame.Base;
using VexoGame.Core.Config;
using VexoGame.Integrations.Platform;
using VexoGame.UI;

namespace VexoGame.Integrations.Wallet;

/// <summary>Signs the player in with a wallet. Who they are is the caller's to keep.</summary>
/// <param name="showError">Says what went wrong; an empty text stands for a lost connection.</param>
public sealed class ImxManager(IWalletService? service, Action<string> showError)
{
    /// <summary>Without it, no wallet can be connected, and everything else works.</summary>
    public bool IsReady { get; private set; }

    public async Task SetupAsync(ImxConfig config)
    {
        Logger.Log($"[IMX.SetupAsync] imxClientId: {config.ClientId}, environment: {config.Environment}");
        try
        {
            await (service?.StartAsync(config.ClientId ?? "", config.Environment ?? "") ?? Task.CompletedTask);
            IsReady = service != null;
        }
        catch (Exception fault)
        {
            Logger.LogException(fault, "[IMX.SetupAsync] There is no wallet in this game");
        }
    }

    /// <summary>Nothing if it came to none; then the player knows why.</summary>
    /// <param name="returned">Runs when the player is back in the game, whatever they did outside.</param>
    /// <param name="cancelled">The player wants something else; nobody has to tell them.</param>
    public async Task<WalletSignIn?> LoginAsync(Action returned, CancellationToken cancelled)
    {
        if (!IsReady)
            return null;
        try
        {
            var signedIn = await service!.SignInAsync(returned, cancelled);
            if (signedIn is { IdToken: not "", Address: not "" })
            {
                Logger.Log("[IMX.LoginAsync] Login success");
                return signedIn;
            }
            throw new InvalidDataException("The wallet service named nobody.");
        }
        catch (OperationCanceledException) when (cancelled.IsCancellationRequested)
        {
            return null;
        }
        catch (Exception fault)
        {
            Logger.LogWarning($"[IMX.LoginAsync] {fault.GetType().Name}: {fault.Message}");
            showError(
                fault switch
                {
                    HttpRequestException => "",
                    OperationCanceledException => Kit.Loc("Wallet_Cancelled"),
                    _ => Kit.Loc("Wallet_Failed"),
                }
            );
            return null;
        }
    }
}
