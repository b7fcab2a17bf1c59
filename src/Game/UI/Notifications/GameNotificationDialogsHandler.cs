using VexoGame.Engine;
using VexoGame.UI.Scenes;

namespace VexoGame.UI;

/// <summary>
/// Dialogs that arrive by themselves, such as a new player level. They wait until no tutorial leads, the player is in the
/// menu, nothing else is open or under way, and come one after the other.
/// </summary>
public sealed class GameNotificationDialogsHandler : Node
{
    /// <summary>What has just ended may sink in, and nobody taps the dialog away by mistake.</summary>
    const float QuietSeconds = 1;

    readonly Queue<Func<Task>> _pending = new();
    float _quietFor;

    public bool ShowingPopup { get; private set; }

    /// <param name="dialog">Opens the dialog; its task ends when the player has closed it.</param>
    public void Enqueue(Func<Task> dialog) => _pending.Enqueue(dialog);

    static bool MayInterrupt
    {
        get
        {
            var navigator = ReferenceHolder.Instance.UIManagerInstance;
            bool isInMenu =
                SceneLoadManager.Current is null or { IsSceneLoading: false, Front.Data.SceneKey: ESceneName.MainMenu };
            return !UIHost.Current.IsTutorialRunning
                && isInMenu
                && !navigator.IsBusy
                && navigator.CurrentPage == navigator.GetCurretScreen()
                && navigator.GetPageBehavior(navigator.CurrentPage) is { IsAtWork: false };
        }
    }

    protected override void OnFrame(float seconds)
    {
        if (_pending.Count == 0 || ShowingPopup)
            return;
        _quietFor = MayInterrupt ? _quietFor + Stage!.RealSeconds : 0;
        if (_quietFor >= QuietSeconds)
            Stage.Run(ShowNext);
    }

    async Task ShowNext()
    {
        (ShowingPopup, _quietFor) = (true, 0);
        try
        {
            await _pending.Dequeue()();
        }
        finally
        {
            ShowingPopup = false;
        }
    }
}
