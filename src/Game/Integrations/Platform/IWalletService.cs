namespace VexoGame.Integrations.Platform;

/// <summary>Proof of who signed in, and the wallet's address. Neither is ever logged.</summary>
public sealed record WalletSignIn(string IdToken, string Address);

/// <summary>Signs players in with a wallet that they have elsewhere.</summary>
public interface IWalletService
{
    Task StartAsync(string clientId, string environment);

    /// <param name="returned">Runs when the player is back in the game. An answer may still come.</param>
    /// <exception cref="OperationCanceledException">The player has said no, or nothing for long.</exception>
    /// <exception cref="HttpRequestException">The service can't be reached.</exception>
    Task<WalletSignIn> SignInAsync(Action returned, CancellationToken cancelled);
}
