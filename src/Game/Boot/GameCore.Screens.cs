using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Boot.Screens;
using VexoGame.Core.Config;
using VexoGame.UI;

namespace VexoGame.Boot;

/// <summary>Messages for what no page can tell.</summary>
public sealed partial class GameCore
{
    readonly NotificationBanner _banner = new();

    /// <summary>A few words that slide in over whatever is open, and go by themselves.</summary>
    public void ShowNotificationBanner(string message) => _banner.EnqueueNotification(message);

    /// <summary>For what interrupts the player: once no fight is on and nothing else is open.</summary>
    public void AtQuietMoment(Func<Task> interruption) => Session.AtQuietMoment(interruption);

    /// <summary>The same message twice is one message.</summary>
    T Raise<T>(T screen)
        where T : IndependentScreenBase
    {
        _systemScreens.Find<T>()?.Destroy();
        _systemScreens.Add(screen);
        return screen;
    }

    /// <summary>Ends when the start may go on. After a demanded upgrade it never does.</summary>
    async Task CheckForUpgrade()
    {
        if (!Config.UpgradeConfig.ShowUpgradePrompt)
            return;
        Logger.Log("Showing Upgrade Prompt");
        var prompt = Raise(new InvalidConfigScreen());
        prompt.Setup(Config.UpgradeConfig);
        await Until(() => prompt.CanContinue);
    }

    /// <summary>For every start that failed and has no message of its own.</summary>
    public void HandleRemoteConfigError(RemoteConfigException? exception) =>
        Raise(new RemoteConfigScreen()).Setup(exception);

    public void HandleMaintenance(MaintenanceInstance maintenance)
    {
        BreakOff();
        Raise(new MaintenanceModeScreen()).Setup(maintenance);
    }

    /// <summary>While the game restarts it signs in anew, which may look like a second player.</summary>
    public void HandleUserKicked()
    {
        if (RestartedGame)
            return;
        BreakOff();
        Raise(new KickedScreen()).Setup();
    }

    /// <summary>A start under way must not go on behind the message, nor its questions wait there.</summary>
    void BreakOff()
    {
        _boot?.Cancel();
        RestartedGame = false;
        _systemScreens.Clear();
    }

    public void HandleAddressableError(Exception fault)
    {
        Logger.LogException(fault, "[GameCore] Failed to load addressables!");
        Raise(new AddressablesErrorScreen()).Setup(Config.BucketsConfig.Version ?? "");
    }

    async Task ShowAddressableDownloadModalAsync(long sizeMb)
    {
        var modal = Raise(new AddressablesDownloadModal());
        modal.Setup(sizeMb);
        await Until(() => !modal.IsVisible);
    }

    public void ShowImxLoginError(string message) => Raise(new ImxLoginErrorScreen()).Setup(message);
}
