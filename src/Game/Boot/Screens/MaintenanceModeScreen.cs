using PellamGames.Orvix.Models;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>The backend is closed for a while. It says itself why, and what the buttons are called.</summary>
public sealed class MaintenanceModeScreen : IndependentScreenBase
{
    public void Setup(MaintenanceInstance maintenanceInstance)
    {
        string Say(string key, string otherwise) =>
            Loc(maintenanceInstance.Data?.GetValueOrDefault(key) as string ?? "maintenance/" + otherwise);
        Show(
            Say("title", "defaultTitle"),
            Say("message", "defaultMessage"),
            Say("button-continue", "retry"),
            Say("button-cancel", "quit")
        );
    }

    protected override void OnConfirm() => GameCore.Instance.RestartGame();

    protected override void OnCancel() => Stage!.Quit();
}
