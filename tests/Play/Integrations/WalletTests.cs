using System.Text.RegularExpressions;
using VexoGame.Base;
using VexoGame.Integrations.Wallet;
using VexoGame.Rules;

namespace VexoGame.Tests.Play.Integrations;

public sealed class WalletTests
{
    static readonly HttpClient _browser = new();

    Uri? _followed;

    static CancellationToken Cancelled => TestContext.Current.CancellationToken;

    [Fact]
    public void A_wallet_is_connected_in_the_browser_or_not_at_all()
    {
        using var game = TestGame.Begin(game => game.Backend.Settings["nftConfig"] = new JsonMap { ["enable"] = true });
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();

        game.Until(() => game.Shows("ConnectAccountModal/Connect"));
        game.Tap("ConnectAccountModal/Connect");
        Follow(game, "cancel");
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
        Follow(game, "sign-in");
        game.Until(() => game.Shows("PlayerProfile/Copy"));
        Assert.StartsWith("0x", game.Text("PlayerProfile/Address"));
    }

    /// <summary>Does in the browser what the player would.</summary>
    void Follow(TestGame game, string link)
    {
        game.Until(() => game.Desktop.Opened is { } page && page != _followed);
        _followed = game.Desktop.Opened;
        string address = Regex.Match(game.OpenedPage(), $"id=\"{link}\" href=\"([^\"]+)\"").Groups[1].Value;
        game.Do(async () => await _browser.GetAsync(System.Net.WebUtility.HtmlDecode(address)));
    }

    [Fact]
    public async Task An_answer_that_nobody_asked_for_signs_nobody_in_and_the_port_takes_no_second_one()
    {
        using var redirect = new LoopbackRedirect();
        var code = redirect.WaitForCodeAsync(Cancelled);

        var refused = await _browser.GetAsync($"{redirect.Address}?code=1&state=guessed", Cancelled);

        Assert.False(refused.IsSuccessStatusCode);
        await Assert.ThrowsAsync<InvalidDataException>(() => code);
        await Assert.ThrowsAsync<HttpRequestException>(() =>
            _browser.GetAsync($"{redirect.Address}?code=1&state={redirect.State}", Cancelled)
        );
    }
}
