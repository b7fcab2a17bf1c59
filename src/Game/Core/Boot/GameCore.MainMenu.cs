using VexoGame.BattleScene.Match;
using VexoGame.Core.Audio;
using VexoGame.Core.Scenes;
using VexoGame.Integrations.Analytics;

namespace VexoGame.Core.Boot;

/// <summary>From the end of the start to the menu that the player sees.</summary>
public sealed partial class GameCore
{
    /// <summary>Raised each time the main menu has been built.</summary>
    public event Action? OnMainMenuSceneInitializedEvent;

    /// <summary>A fight has come to its next move, so that its cards can be explained.</summary>
    public event Action? OnGamePlaySceneInitialized;

    /// <summary>A wrestler's big moment has been laid over the menu.</summary>
    public event Action? OnAdditiveSceneInitialized;

    /// <summary>The menu can be seen again.</summary>
    public event Action? OnAdditiveSceneDestroyed;

    internal void OnMoveUpdated() => OnGamePlaySceneInitialized?.Invoke();

    internal void OnAdditiveSceneChanged(bool isShown) =>
        (isShown ? OnAdditiveSceneInitialized : OnAdditiveSceneDestroyed)?.Invoke();

    async Task LoadMainMenu()
    {
        InitializationState.ChangeState(EInitializationState.LoadMainMenu);
        AnalyticsManager.SendAppLaunchEvent(
            _timeToLoad.ElapsedMilliseconds,
            _timeToLoadBundles.ElapsedMilliseconds,
            _timeToResponseRemoteConfig.ElapsedMilliseconds,
            useRemoteConfig: true
        );
        ReferenceHolder.Instance.MatchControllerInstance = new(new BackendOffice(), DebugAttributes);
        await SceneLoadManager.Instance.LoadScene(ESceneName.MainMenu, captureCurrentFrame: true);
    }

    internal void OnMainMenuSceneInitialized()
    {
        InitializationState.End();
        User.StartSyncingCurrencies();
        AudioManager.Instance.PlayMusic(EMusicType.MainMenu);
        OnMainMenuSceneInitializedEvent?.Invoke();
    }
}
