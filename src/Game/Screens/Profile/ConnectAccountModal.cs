using VexoGame.Base;
using VexoGame.Boot;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Profile;

/// <summary>Connects the player's wallet, and goes over to its account if that is another one.</summary>
[Page(EScreenNames.ModalConnectAccount)]
public sealed class ConnectAccountModal : ModalBase
{
    bool _isConnecting;

    /// <summary>The wallet's account plays from now on.</summary>
    public event Action? LoginCompleted;

    /// <summary>The player has left it without an account.</summary>
    public event Action? Cancelled;

    protected override string Title => Loc("Wallet_Title");

    protected override bool HasCloseButton => !_isConnecting;

    protected override Node Layout() =>
        Column(
                Icon("linked-rings", 130, Theme.Gold).Align(Side.Middle),
                Text(Loc("Wallet_Question")).Centred().Wrapped(),
                Button(Loc("Yes_"), ContinueWithTheConnection, Theme.Primary)
                    .Named("Yes")
                    .Size(360, 92)
                    .Align(Side.Middle)
            )
            .Gap(36);

    protected override void OnCloseButtonClicked()
    {
        Cancelled?.Invoke();
        base.OnCloseButtonClicked();
    }

    async Task ContinueWithTheConnection()
    {
        if (GameCore.Instance.WalletLogin is not { } service)
            return;
        _isConnecting = true;
        try
        {
            if (await WaitFor(service.LoginAsync()) is { } signIn)
                await SignIn(signIn.IdToken, signIn.Address);
        }
        finally
        {
            _isConnecting = false;
        }
    }

    async Task SignIn(string token, string address)
    {
        if (token == "" || address == "")
        {
            Logger.LogError("[ConnectAccountModal.OnSignIn] Error on sign in callback");
            Close();
            return;
        }
        PlayerPrefsUtils.SetWalletAddress(address);
        var game = GameCore.Instance;
        var outcome = await WaitFor(game.Orvix.LoginServices.DoCustomLogin(token, game.AccountManager));
        if (outcome.Failed(out var error))
        {
            Logger.LogError("[ConnectAccountModal] Orvix login failed");
            await UIManager.Explain(error);
            return;
        }
        Logger.Log("[ConnectAccountModal] Orvix login success");
        if (outcome.Value == EResultType.ChangeAccount)
        {
            await game.ChangeAccount();
            LoginCompleted?.Invoke();
        }
        else
            Close();
    }
}
