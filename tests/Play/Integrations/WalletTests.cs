using System.Net;
using System.Net.Sockets;
using VexoGame.Base;
using VexoGame.Core.Config;
using VexoGame.Integrations.Platform;
using VexoGame.Integrations.Wallet;
using VexoGame.LocalBackend.Storage;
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
        Connect();
        game.UntilBrowserOpens();
        game.TellFocus(true);
        game.Run(0.1);
        game.Tap("ConnectAccountModal/Connect");
        game.FollowInBrowser("sign-in");
        UntilConnected();

        // What the device has saved spares the browser, until the player disconnects
        var asked = game.Desktop.Opened;
        game.Do(game.Core.Orvix.WalletServices.UnlinkWallet);
        game.StartAgain();
        game.UntilMainMenu();
        game.Open(EScreenNames.PlayerProfile);
        Connect();
        UntilConnected();
        Assert.Same(asked, game.Desktop.Opened);

        game.Tap("PlayerProfile/Disconnect");
        game.Until(() => game.Page == EScreenNames.ModalGeneralInfo && !game.Pages.IsBusy);
        game.Tap("GeneralInfoModal/Confirm");
        game.Until(() => game.Shows("PlayerProfile/Connect") && !game.Pages.IsBusy);
        Assert.Null(game.Core.User.ProfileServerData.WalletInfo);
        Connect();
        game.UntilBrowserOpens();

        void Connect()
        {
            game.Tap("PlayerProfile/Connect");
            game.Until(() => game.Page == EScreenNames.ModalConnectAccount && !game.Pages.IsBusy);
            game.Tap("ConnectAccountModal/Connect");
        }

        void UntilConnected()
        {
            game.Until(() => game.Shows("PlayerProfile/Copy") && !game.Pages.IsBusy);
            Assert.StartsWith("0x", game.Text("PlayerProfile/Address"));
        }
    }

    static TestGame StartWithWallet()
    {
        var game = TestGame.Begin(game => game.Backend.Settings["nftConfig"] = new JsonMap { ["enable"] = true });
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();
        game.Until(() => game.Shows("ConnectAccountModal/Connect"));
        game.Tap("ConnectAccountModal/Connect");
        game.FollowInBrowser("sign-in");
        game.UntilMainMenu();
        game.CatchUp();
        return game;
    }

    [Fact]
    public void A_wrestler_from_the_market_is_bought_once_and_lives_in_the_wallet()
    {
        using var game = StartWithWallet();
        game.Change(player => player.Currencies["Gems"].Count = 2000);
        game.Do(() => game.Core.User.UserInventory.UpdateCurrencies());
        game.Open(EScreenNames.StoreScreen);

        game.TapTo("buttonwallet_wrestler", EScreenNames.ModalNFTPurchase);
        game.Tap("buttonConfirmwallet_wrestler");
        game.Until(() => game.Shows("NftConfirmPurchaseModal/Continue") && !game.Pages.IsBusy);
        game.Tap("NftConfirmPurchaseModal/Continue");

        game.Until(() => !game.Shows("Pack_wallet_wrestler"));
        Assert.True(game.Core.User.OwnedWrestlersService.GetWrestlerTemplateById("vera_verdict") is { IsNFT: true });
        Assert.Equal(500, game.Core.User.GetCurrencyBalance("Gems"));
    }

    [Fact]
    public void Who_ascends_into_the_wallet_can_win_more_stars()
    {
        using var game = StartWithWallet();
        game.Change(player =>
        {
            var rook = player.Wrestlers.Find(wrestler => wrestler.Slug == "rook_bastion")!;
            rook.Rank = 5;
            player.Items["rook_bastion_Shard"] = new()
            {
                Id = "shards",
                Kind = ItemKind.character_shard,
                Count = 200,
            };
            (player.Currencies["Gems"].Count, player.Currencies["Coins"].Count) = (1000, 60000);
        });
        game.Do(() => game.Core.User.UserInventory.UpdateCurrencies());

        game.Open(EScreenNames.RosterScreen);
        game.TapTo("RosterScreen/Card_rook_bastion", EScreenNames.WrestlerInfoScreen);
        game.TapTo("CharacterInfoScreen/Ascend", EScreenNames.ModalAscendWrestler);
        game.Tap("CharacterAscendModal/Confirm");
        game.Until(() => game.Core.User.OwnedWrestlersService.GetTotalAmountOfAscendedWrestlers == 1);
        Assert.Equal(100, game.Core.User.GetCurrencyBalance("Gems"));

        string id = game.Core.User.OwnedWrestlersService.GetWrestlerTemplateById("rook_bastion")!.InventoryId;
        game.Do(async () => Assert.Equal(6, (await game.Core.Orvix.CharacterServices.RankUpCharacter(id)).Value));
    }

    [Fact]
    public void Who_begins_again_can_connect_the_wallet_of_before()
    {
        using var game = TestGame.Start();
        game.Backend.Settings["nftConfig"] = new JsonMap { ["enable"] = true };
        game.Backend.Settings["debugConfig"] = new JsonMap { ["debugEnabled"] = true };
        var orvix = game.Core.Orvix;
        game.Do(() => orvix.WalletServices.LinkWallet("0x1"));
        game.Do(() => orvix.DebugServices.ResetUserProfile("Default_Profile"));

        game.Do(async () => Assert.True((await orvix.WalletServices.LinkWallet("0x1")).Value.HasWalletKey));
    }

    [Theory]
    [InlineData("", "browser register in")]
    [InlineData("saved good registered", "reconnect in")]
    [InlineData("saved registered", "reconnect clear browser in")]
    [InlineData("saved reconnect:offline", "reconnect clear error()")]
    [InlineData("browser:cancelled", "browser clear error(cancelled)")]
    [InlineData("browser:refused", "browser clear logout error(refused)")]
    [InlineData("register:offline", "browser register error()")]
    [InlineData("register:broken", "browser register logout error(broken)")]
    public async Task A_sign_in_takes_the_shortest_way_and_each_error_has_its_own_end(string facts, string course)
    {
        var service = new ScriptedWallet(facts.Split(' '));
        var manager = new ImxManager(service, message => service.Course.Add($"error({message})"));
        await manager.SetupAsync(new ImxConfig(new JsonMap { ["imxClientConfig"] = new JsonMap() }));

        if (await manager.LoginAsync(() => { }, Cancelled) != null)
            service.Course.Add("in");

        Assert.Equal(course, string.Join(' ', service.Course));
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

    /// <summary>Notes what is asked of it, and fails where a fact such as "browser:refused" says so.</summary>
    sealed class ScriptedWallet(string[] facts) : IWalletService
    {
        public List<string> Course { get; } = [];
        public bool HasCredentialsSaved => facts.Contains("saved");
        public WalletSignIn SignIn => new("token", "0x1");

        public Task StartAsync(string clientId, string environment, Action<WalletEvent> happened) => Task.CompletedTask;

        public async Task<bool> ReconnectAsync(CancellationToken cancelled)
        {
            await Step("reconnect");
            return facts.Contains("good");
        }

        public Task ConnectAsync(Action returned, CancellationToken cancelled) => Step("browser");

        public Task<bool> IsRegisteredAsync() => Task.FromResult(facts.Contains("registered"));

        public Task RegisterAsync() => Step("register");

        public Task LogoutAsync() => Step("logout");

        public void ClearStorage() => Course.Add("clear");

        public void ClearCache() { }

        Task Step(string name)
        {
            Course.Add(name);
            return facts.FirstOrDefault(fact => fact.StartsWith(name + ":"))?.Split(':')[1] switch
            {
                null => Task.CompletedTask,
                "offline" => throw new WalletException("offline", isNetworkError: true),
                "refused" => throw new WalletException("refused"),
                "cancelled" => throw new OperationCanceledException("cancelled"),
                var other => throw new InvalidOperationException(other),
            };
        }
    }
}
