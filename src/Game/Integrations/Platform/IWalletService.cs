namespace VexoGame.Integrations.Platform;

/// <summary>Proof of who signed in, and the wallet's address. Neither is ever logged.</summary>
public sealed record WalletSignIn(string IdToken, string Address);

/// <summary>Signs players in with a wallet that they have elsewhere.</summary>
public interface IWalletService
{
    Task StartAsync(string clientId, string environment);

    /// <exception cref="OperationCanceledException">The player has left, or said no.</exception>
    /// <exception cref="HttpRequestException">The service can't be reached.</exception>
    Task<WalletSignIn> SignInAsync();
}
