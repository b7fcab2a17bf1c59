using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Purchases;
using VexoGame.UI;
using VexoGame.UI.Audio;
using VexoGame.UI.Scenes;

namespace VexoGame.Boot;

/// <summary>From the end of the start to the menu that the player sees.</summary>
public sealed partial class GameCore
{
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
        await PicturesOfMenu();
        ReferenceHolder.Instance.MatchControllerInstance = new(new BackendOffice(), DebugAttributes);
        await SceneLoadManager.Instance.LoadScene(ESceneName.MainMenu, captureCurrentFrame: true);
    }

    Task PicturesOfMenu()
    {
        var portraits = UIHost.Current.Portraits;
        string? hero = User.OwnedWrestlers.FirstOrDefault()?.ID;
        return this.UntilPictures(() => portraits.Arena != null && (hero == null || portraits.Body(hero) != null));
    }

    /// <summary>Whether anything is sold for money is for the settings to say, and for the platform.</summary>
    internal StoreUpdater CreateStoreUpdater() =>
        new(Orvix, Config.IapConfig.Enable ? _platform.Purchasing?.Invoke(Orvix, GameData) : null);

    bool _firstTimeMainMenuInitialized;

    internal void OnMainMenuSceneInitialized()
    {
        if (!IsEverythingInitialized) // a restart came while the menu loaded: nothing may begin for whoever has left
            return;
        InitializationState.End();
        User.StartSyncingCurrencies();
        AudioManager.Instance.PlayMusic(EMusicType.MainMenu);
        TaskTools.CheckAndCatchExceptions(Orvix.PvpEventServices.UpdateDuels());
        StartTutorial();
        OnMainMenuSceneInitializedEvent?.Invoke();
    }

    /// <summary>What a tester wants counts at once, and not after the wait that is under way.</summary>
    void OnSettingDebugAttributes()
    {
        if (IsEverythingInitialized)
            User.StartSyncingCurrencies();
    }

    /// <summary>Once in the life of the process: whoever restarts the game has seen enough for now.</summary>
    void StartTutorial()
    {
        if (!_firstTimeMainMenuInitialized && !Utils.SkipTutorial)
            TutorialCoreManager?.StartPending(User.TutorialProgress);
        _firstTimeMainMenuInitialized = true;
    }
}
