namespace VexoGame.Integrations.Platform;

/// <summary>Proof of who signed in, and the wallet's address. Neither is ever logged.</summary>
public sealed record WalletSignIn(string IdToken, string Address);

/// <summary>The wallet service has refused, or can't be reached. The message is one for the player.</summary>
public sealed class WalletException(string message, bool isNetworkError = false) : Exception(message)
{
    public bool IsNetworkError => isNetworkError;
}

/// <summary>What has become of a player's connection with the service.</summary>
public enum WalletEvent
{
    Connected,
    Reconnected,
    LoggedOut,
}

/// <summary>Signs players in with a wallet that they have elsewhere. It fails with a <see cref="WalletException"/>.</summary>
public interface IWalletService
{
    /// <summary>An earlier connection has left something on this device to come back with.</summary>
    bool HasCredentialsSaved { get; }

    /// <summary>Nothing until the player is connected.</summary>
    WalletSignIn? SignIn { get; }

    /// <param name="happened">Hears of every change, until the next start.</param>
    Task StartAsync(string clientId, string environment, Action<WalletEvent> happened);

    /// <summary>Connects without a question; false if the saved credentials count no longer.</summary>
    Task<bool> ReconnectAsync(CancellationToken cancelled);

    /// <summary>Asks the player in the browser.</summary>
    /// <param name="returned">Runs when the player is back in the game. An answer may still come.</param>
    /// <exception cref="OperationCanceledException">The player has said no, or nothing for long.</exception>
    Task ConnectAsync(Action returned, CancellationToken cancelled);

    Task<bool> IsRegisteredAsync();

    Task RegisterAsync();

    /// <summary>Ends the connection, here and at the service.</summary>
    Task LogoutAsync();

    /// <summary>Forgets the saved credentials.</summary>
    void ClearStorage();

    /// <summary>Forgets who is connected.</summary>
    void ClearCache();
}
