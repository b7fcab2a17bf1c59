using VexoGame.Boot;
using VexoGame.Boot.FirstStart;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Profile;

/// <summary>Whether a wallet is linked to the player's account, and which; or the way to link one.</summary>
sealed class WalletUIController : Node
{
    readonly Func<WalletInfo?> _wallet;

    public WalletUIController(Func<WalletInfo?> wallet)
    {
        _wallet = wallet;
        Back = Theme.Row;
        Add(
            Row(
                    Icon("linked-rings", 46)
                        .With(mark => mark.Bind(() => mark.Colour = IsLinked ? Theme.Green : Theme.Red))
                        .Align(null, Side.Middle),
                    Column(
                            Text(Loc("Account_Id"), Theme.Small),
                            Text(() => IsLinked ? Shorten(wallet()!.Address) : Loc("Wallet_None"), Theme.Strong)
                                .Named("Address")
                        )
                        .Gap(0)
                        .Grow(),
                    Button(Loc("Wallet_Copy"), Copy).Named("Copy").High(62).ShownIf(() => IsLinked),
                    IconButton("close", Disconnect, Theme.Danger)
                        .Named("Disconnect")
                        .Size(66, 62)
                        .ShownIf(() => IsLinked),
                    Button(Loc("Wallet_Connect"), Connect, Theme.Confirm)
                        .Named("Connect")
                        .High(62)
                        .ShownIf(() => !IsLinked)
                )
                .Pad(18, 10)
        );
    }

    bool IsLinked => _wallet() is { HasAddress: true, HasWalletKey: true };

    /// <summary>Its beginning and its end are enough to know it by.</summary>
    static string Shorten(string address) => address.Length > 16 ? $"{address[..8]}…{address[^6..]}" : address;

    void Copy()
    {
        Stage!.Desktop.Clipboard = _wallet()!.Address;
        Toast.ShowAndroidToastMessage(Loc("CopyInfo_Done"));
    }

    static async Task Disconnect()
    {
        var pages = ReferenceHolder.Instance.UIManagerInstance;
        if (!await pages.Ask("Wallet_Leave", "Wallet_LeaveQuestion"))
            return;
        var outcome = await UIHost.Current.Orvix.WalletServices.UnlinkWallet();
        if (outcome.Failed(out var error))
            await pages.Explain(error);
        else
            TaskTools.CheckAndCatchExceptions(GameCore.Instance.ImxManager.LogoutImx());
    }

    static Task Connect() => ReferenceHolder.Instance.UIManagerInstance.Open<ConnectAccountModal>();
}
