using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using VexoGame.Base;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Platform;
using VexoGame.UI;

namespace VexoGame.Integrations.Wallet;

/// <summary>Signs in on the page that the embedded backend has for trying wallets out.</summary>
/// <param name="find">Answers where the backend is.</param>
public sealed class PretendWalletService(Func<Task<BackendAddress>> find) : IWalletService
{
    const string Page = "/pretend-wallet";
    const int SecondsToAnswer = 10;

    static readonly TimeSpan _patience = TimeSpan.FromMinutes(5);

    readonly BackendController _backend = new();

    public Task StartAsync(string clientId, string environment) => Task.CompletedTask;

    public async Task<WalletSignIn> SignInAsync(Action returned, CancellationToken cancelled)
    {
        string backend = (await find()).Url;
        using var redirect = new LoopbackRedirect();
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        patience.CancelAfter(_patience);
        string verifier = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));
        string challenge = Base64Url.EncodeToString(SHA256.HashData(Encoding.ASCII.GetBytes(verifier)));
        WebView.Show(
            $"{backend}{Page}?response_type=code&redirect_uri={Uri.EscapeDataString(redirect.Address)}"
                + $"&state={redirect.State}&code_challenge={challenge}&code_challenge_method=S256",
            closed: returned
        );
        string code = await redirect.WaitForCodeAsync(patience.Token);
        var traded = await _backend.NuvraWebRequestAsync(
            $"{backend}{Page}/token",
            [],
            new() { ["code"] = code, ["code_verifier"] = verifier },
            BackendController.EHttpMethod.Post,
            this,
            SecondsToAnswer
        );
        return traded.IsSuccess
            ? new(traded.Data.Text("id_token"), traded.Data.Text("wallet_address"))
            : throw new HttpRequestException("The wallet service has refused the sign-in.");
    }
}
