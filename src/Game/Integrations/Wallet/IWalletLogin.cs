namespace VexoGame.Integrations.Wallet;

/// <summary>What a sign-in with a wallet gives. Neither of them is ever written to the log.</summary>
public sealed record WalletSignIn(string IdToken, string Address);

/// <summary>The service that knows whose wallet it is.</summary>
public interface IWalletLogin
{
    /// <summary>Leads the player through the sign-in; none if they gave up or it failed.</summary>
    Task<WalletSignIn?> LoginAsync();
}
