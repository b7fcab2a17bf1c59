using System.Net;
using System.Net.Sockets;
using VexoGame.Base;
using VexoGame.Integrations.Wallet;
using VexoGame.Rules;

namespace VexoGame.Tests.Play.Integrations;

public sealed class WalletTests
{
    static readonly HttpClient _browser = new();

    static CancellationToken Cancelled => TestContext.Current.CancellationToken;

    [Fact]
    public void A_wallet_is_connected_in_the_browser_or_not_at_all()
    {
        using var game = TestGame.Begin(game => game.Backend.Settings["nftConfig"] = new JsonMap { ["enable"] = true });
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();

        game.Until(() => game.Shows("ConnectAccountModal/Connect"));
        game.Tap("ConnectAccountModal/Connect");
        game.FollowInBrowser("cancel");
        game.Until(() => game.Shows("ImxLoginErrorScreen/Confirm"));
        game.Run(0.5);
        game.Tap("ImxLoginErrorScreen/Confirm");
        game.Run(0.5);
        game.Tap("ConnectAccountModal/Close");
        game.UntilMainMenu();
        Assert.Null(game.Core.User.ProfileServerData.WalletInfo);

        game.Open(EScreenNames.PlayerProfile);
        game.Tap("PlayerProfile/Connect");
        game.Until(() => game.Page == EScreenNames.ModalConnectAccount && !game.Pages.IsBusy);
        game.Tap("ConnectAccountModal/Connect");
        game.UntilBrowserOpens();
        game.TellFocus(true);
        game.Run(0.1);
        game.Tap("ConnectAccountModal/Connect");
        game.FollowInBrowser("sign-in");
        game.Until(() => game.Shows("PlayerProfile/Copy") && !game.Pages.IsBusy);
        Assert.StartsWith("0x", game.Text("PlayerProfile/Address"));

        game.Tap("PlayerProfile/Disconnect");
        game.Until(() => game.Page == EScreenNames.ModalGeneralInfo && !game.Pages.IsBusy);
        game.Tap("GeneralInfoModal/Confirm");
        game.Until(() => game.Shows("PlayerProfile/Connect"));
        Assert.Null(game.Core.User.ProfileServerData.WalletInfo);
    }

    [Fact]
    public async Task An_answer_that_nobody_asked_for_signs_nobody_in_and_the_port_takes_no_second_one()
    {
        using var redirect = new LoopbackRedirect();
        var code = redirect.WaitForCodeAsync(Cancelled);

        using var silent = new TcpClient();
        await silent.ConnectAsync(IPAddress.Loopback, new Uri(redirect.Address).Port, Cancelled);
        var refused = await _browser.GetAsync($"{redirect.Address}?code=1&state=guessed", Cancelled);

        Assert.False(refused.IsSuccessStatusCode);
        await Assert.ThrowsAsync<InvalidDataException>(() => code);
        await Assert.ThrowsAsync<HttpRequestException>(() =>
            _browser.GetAsync($"{redirect.Address}?code=1&state={redirect.State}", Cancelled)
        );
    }
}
