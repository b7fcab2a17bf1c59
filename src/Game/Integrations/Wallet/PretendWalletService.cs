using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using VexoGame.Base;
using VexoGame.Core.PersistentData;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Platform;
using VexoGame.UI;

namespace VexoGame.Integrations.Wallet;

/// <summary>Signs in on the page that the embedded backend has for trying wallets out.</summary>
/// <param name="find">Answers where the backend is.</param>
/// <param name="secrets">Keeps the token that spares the player the browser next time.</param>
public sealed class PretendWalletService(Func<Task<BackendAddress>> find, CredentialStore secrets) : IWalletService
{
    const string Page = "/pretend-wallet";
    const string Secret = "wallet";
    const int SecondsToAnswer = 10;

    static readonly TimeSpan _patience = TimeSpan.FromMinutes(5);

    readonly BackendController _backend = new();
    JsonMap? _grant;
    Action<WalletEvent>? _happened;

    public bool HasCredentialsSaved => RefreshToken != "";

    public WalletSignIn? SignIn => _grant == null ? null : new(_grant.Text("id_token"), _grant.Text("wallet_address"));

    string RefreshToken => _grant?.Text("refresh_token") ?? secrets.Read(Secret);

    JsonMap Proof => new() { ["refresh_token"] = RefreshToken };

    public Task StartAsync(string clientId, string environment, Action<WalletEvent> happened)
    {
        _happened = happened;
        return Task.CompletedTask;
    }

    public async Task<bool> ReconnectAsync(CancellationToken cancelled) =>
        HasCredentialsSaved && await Trade(Proof, WalletEvent.Reconnected, cancelled);

    public async Task ConnectAsync(Action returned, CancellationToken cancelled)
    {
        string verifier = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));
        string challenge = Base64Url.EncodeToString(SHA256.HashData(Encoding.ASCII.GetBytes(verifier)));
        string code = await AskInBrowser(challenge, returned, cancelled);
        if (!await Trade(new() { ["code"] = code, ["code_verifier"] = verifier }, WalletEvent.Connected, cancelled))
            throw Refused();
    }

    public Task<bool> IsRegisteredAsync() => Task.FromResult(_grant?.Flag("registered") == true);

    public async Task RegisterAsync()
    {
        if (await Post("register", Proof) == null)
            throw Refused();
    }

    /// <summary>This device forgets first: that much works without a connection.</summary>
    public Task LogoutAsync()
    {
        var proof = Proof;
        ClearStorage();
        ClearCache();
        _happened?.Invoke(WalletEvent.LoggedOut);
        return Post("logout", proof);
    }

    public void ClearStorage() => secrets.Remove(Secret);

    public void ClearCache() => _grant = null;

    static WalletException Refused() => new(Kit.Loc("Wallet_Failed"));

    async Task<string> AskInBrowser(string challenge, Action returned, CancellationToken cancelled)
    {
        string backend = (await find()).Url;
        using var redirect = new LoopbackRedirect();
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        patience.CancelAfter(_patience);
        WebView.Show(
            $"{backend}{Page}?response_type=code&redirect_uri={Uri.EscapeDataString(redirect.Address)}"
                + $"&state={redirect.State}&code_challenge={challenge}&code_challenge_method=S256",
            closed: returned
        );
        try
        {
            return await redirect.WaitForCodeAsync(patience.Token);
        }
        catch (OperationCanceledException) when (!cancelled.IsCancellationRequested)
        {
            throw new OperationCanceledException(Kit.Loc("Wallet_Cancelled"));
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException)
        {
            Logger.LogWarning($"[PretendWalletService] {fault.Message}");
            throw Refused();
        }
    }

    async Task<bool> Trade(JsonMap proof, WalletEvent success, CancellationToken cancelled)
    {
        if (await Post("token", proof, cancelled) is not { } grant)
            return false;
        _grant = grant;
        secrets.Write(Secret, RefreshToken);
        _happened?.Invoke(success);
        return true;
    }

    /// <summary>The service's answer, or nothing if it says no.</summary>
    async Task<JsonMap?> Post(string action, JsonMap body, CancellationToken cancelled = default)
    {
        var answer = await _backend.NuvraWebRequestAsync(
            $"{(await find()).Url}{Page}/{action}",
            [],
            body,
            BackendController.EHttpMethod.Post,
            this,
            SecondsToAnswer,
            cancelled
        );
        cancelled.ThrowIfCancellationRequested();
        return answer.IsSuccess ? answer.Data
            : answer.Data.ContainsKey("error") ? null
            : throw new WalletException(answer.Message, isNetworkError: true);
    }
}
