using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.Core;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;
using VexoGame.Integrations.Platform;
using VexoGame.UI;
using VexoGame.UI.Audio;
using VexoGame.UI.Scenes;
using Preferences = VexoGame.Core.PersistentData.Preferences;

namespace VexoGame.Boot;

/// <summary>Puts the game on a stage: all that lives as long as the window.</summary>
public static class Launcher
{
    const string FullscreenPreference = "Fullscreen";

    public static GameCore Start(Stage stage, PlatformServices platform)
    {
        var game = new GameCore(platform);
        stage.Root.Add(
            new CoroutineExecuter(),
            new AssetManager(platform.ContentBundles),
            new SceneLoadManager(ScenesLoadData.Default, new SeededRandom(Environment.TickCount)),
            new InputManager(),
            new AudioManager(),
            game
        );
        stage.Desktop.IsFullscreen = Preferences.Current.Get(FullscreenPreference, false);
        stage.FramePreparing += () =>
        {
            // The settings aren't alone in changing it: so do F11 and the window manager
            if (stage.Desktop.IsFullscreen != Preferences.Current.Get(FullscreenPreference, false))
                Preferences.Current.Set(FullscreenPreference, stage.Desktop.IsFullscreen);
            // Nobody asks for pictures before, and the first frame shall come soon. Nor do signs have texts during a start.
            if (game.Session.Alive() != null)
                Troupe.Instance.Portraits.TakeNext(stage);
        };
        return game;
    }
}
