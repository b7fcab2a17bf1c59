using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.FirstStart;

/// <summary>Offers to connect a wallet, and with it the account that it belongs to.</summary>
[Page(EScreenNames.ModalConnectAccount)]
public sealed class ConnectAccountModal : ModalBase
{
    CancellationTokenSource _attempt = new();
    bool _isConnecting;

    /// <summary>Asks nothing, since the player has said yes before.</summary>
    public bool ConnectsAtOnce { get; init; }

    /// <summary>The player is through with it, whatever came of it.</summary>
    public event Action? Finished;

    static GameCore Game => GameCore.Instance;

    protected override string Title => Loc("Wallet_Title");

    protected override Node Layout() =>
        Column(
                Icon("linked-rings", 130, Theme.Gold).Align(Side.Middle),
                Text(() => Loc(_isConnecting ? "Wallet_Waiting" : "Wallet_Question")).Centred().Wrapped(),
                Button(Loc("Wallet_Connect"), ContinueWithTheConnection, Theme.Confirm)
                    .Named("Connect")
                    .Size(420, 92)
                    .Align(Side.Middle)
                    .EnabledIf(() => !_isConnecting)
            )
            .Gap(36)
            .Pad(10, 16);

    protected override void OnStart()
    {
        if (ConnectsAtOnce)
            ContinueWithTheConnection();
    }

    /// <summary>Whoever comes back without an answer can ask again, and only the last question counts.</summary>
    void ContinueWithTheConnection() => TaskTools.CheckAndCatchExceptions(Connect());

    async Task Connect()
    {
        _attempt.Cancel();
        var attempt = _attempt = new();
        _isConnecting = true;
        try
        {
            if (await Game.ImxManager.LoginAsync(() => _isConnecting = false, attempt.Token) is not { } signedIn)
                return;
            _isConnecting = true;
            PlayerPrefsUtils.SetWalletAddress(signedIn.Address);
            var outcome = await Game.Orvix.LoginServices.DoCustomLogin(signedIn.IdToken, Game.AccountManager);
            if (outcome.Failed(out var error))
            {
                Logger.LogError("[ConnectAccountModal] Orvix login failed");
                AnalyticsManager.SendWalletConnectionAnalytic("fail", "", isConnected: false);
                Game.ShowImxLoginError(Loc(error.Message ?? ""));
                return;
            }
            Logger.Log("[ConnectAccountModal] Orvix login success");
            AnalyticsManager.SendWalletConnectionAnalytic("success", signedIn.Address, isConnected: true);
            if (outcome.Value == EResultType.ChangeAccount)
                await Game.ChangeAccount();
            OnCloseButtonClicked();
        }
        finally
        {
            if (attempt == _attempt)
                _isConnecting = false;
        }
    }

    protected override void OnCloseButtonClicked()
    {
        _attempt.Cancel();
        Finished?.Invoke();
        base.OnCloseButtonClicked();
    }

    /// <summary>The game may start anew while the browser still waits.</summary>
    protected override void OnEnd() => _attempt.Cancel();
}
