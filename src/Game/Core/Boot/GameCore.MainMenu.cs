using VexoGame.Core.Audio;
using VexoGame.Core.Scenes;
using VexoGame.Integrations.Analytics;

namespace VexoGame.Core.Boot;

/// <summary>From the end of the start to the menu that the player sees.</summary>
public sealed partial class GameCore
{
    bool _firstTimeMainMenuInitialized;

    /// <summary>Raised each time the main menu has been built.</summary>
    public event Action? OnMainMenuSceneInitializedEvent;

    async Task LoadMainMenu()
    {
        InitializationState.ChangeState(EInitializationState.LoadMainMenu);
        AnalyticsManager.SendAppLaunchEvent(
            _timeToLoad.ElapsedMilliseconds,
            _timeToLoadBundles.ElapsedMilliseconds,
            _timeToResponseRemoteConfig.ElapsedMilliseconds,
            useRemoteConfig: true
        );
        await SceneLoadManager.Instance.LoadScene(ESceneName.MainMenu, captureCurrentFrame: true);
    }

    /// <summary>The menu stands; the first time in a run, whoever is new is led on.</summary>
    internal void OnMainMenuSceneInitialized()
    {
        AudioManager.Instance.PlayMusic(EMusicType.MainMenu);
        OnMainMenuSceneInitializedEvent?.Invoke();
        if (_firstTimeMainMenuInitialized)
            return;
        _firstTimeMainMenuInitialized = true;
    }
}
