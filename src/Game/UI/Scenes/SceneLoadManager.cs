using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;

namespace VexoGame.UI.Scenes;

/// <summary>
/// Shows one scene, and at most one more laid over it. One load or unload runs at a time; others are refused.
/// </summary>
/// <param name="create">
/// Makes the scene of a row; by default of the class that <see cref="PlaysAttribute"/> names.
/// </param>
public sealed class SceneLoadManager(ScenesLoadData scenesData, IRandom random, Func<ScenesData, Scene>? create = null)
    : MonoSingleton<SceneLoadManager>
{
    static readonly Lazy<Dictionary<ESceneName, Type>> _players = new(() =>
        Marked
            .With<PlaysAttribute>()
            .SelectMany(found => found.Mark.Scenes, (found, scene) => (scene, found.Class))
            .ToDictionary()
    );

    readonly Node _scenes = new();
    readonly LoadingScreen _loadingScreen = new() { Shown = false, Layer = UILayer.Loading };
    readonly Curtain _curtain = new();
    Scene? _scene;
    Scene? _loadedAdditiveScene;
    string _loadingScene = "";

    /// <summary>How long the curtain takes to cover everything.</summary>
    public float FadeTime { get; init; } = 0.5f;

    /// <summary>Raised with the scene's id when a load has ended.</summary>
    public event Action<string>? OnSceneLoaded;

    public bool IsSceneLoading { get; private set; }

    protected override void OnSingletonAwake() => Add(_scenes, _curtain, _loadingScreen);

    /// <summary>The scene that the player sees.</summary>
    public Scene? Front => _loadedAdditiveScene.Alive() ?? _scene.Alive();

    public string GetActiveScene() => _scene?.Data.SceneId ?? "";

    public bool IsCurrentSceneGameplay() => _scene?.Data.IsGameplay == true;

    /// <summary>The task ends with the load. Whoever is refused finds the reason in the log.</summary>
    public Task LoadScene(
        ESceneName scene,
        bool activateLoadScreen = false,
        bool additiveMode = false,
        bool activateFade = false,
        bool captureCurrentFrame = false
    )
    {
        var data = scenesData.GetSceneData(scene);
        if (string.IsNullOrEmpty(data.SceneId))
        {
            Logger.LogError($"Unable to load scene {scene}. Didn't found scene on scenes dictionary!");
            return Task.CompletedTask;
        }
        if (additiveMode && _loadedAdditiveScene.Alive() is { } overlay)
        {
            Logger.LogError(
                $"Unable to open another additive scene as {overlay.Data.SceneId} one is already opened as additive"
            );
            return Task.CompletedTask;
        }
        Logger.Log($"[SceneManager] Load Scene {data.SceneId} as additive {additiveMode}");
        return Begin(data, activateLoadScreen, additiveMode, activateFade, captureCurrentFrame);
    }

    /// <summary>By the id that content gives an arena; one that nobody knows becomes the stadium.</summary>
    public Task LoadScene(
        string sceneId,
        bool activateLoadScreen = false,
        bool additiveMode = false,
        bool activateFade = false,
        bool captureCurrentFrame = false
    )
    {
        var data = scenesData.GetSceneData(sceneId);
        if (data.SceneId == null || data.SceneKey == ESceneName.InvalidValue)
        {
            Logger.LogError($"Unable to load scene {sceneId}. Didn't found scene on scenes dictionary! Using default");
            data = new(true, ESceneName.Stadium, null);
        }
        return LoadScene(data.SceneKey, activateLoadScreen, additiveMode, activateFade, captureCurrentFrame);
    }

    public Task LoadCutscene(bool activateLoadScreen) => LoadScene(ESceneName.Cutscene, activateLoadScreen);

    public Task LoadRandomStage(bool activateLoadScreen)
    {
        Logger.Log("[SceneManager] Load Random Stage");
        var data = scenesData.GetRandomGameplayScene(random);
        if (data.SceneId != null)
            return Begin(data, activateLoadScreen);
        Logger.LogError("[SceneManager] No arena is left to choose from");
        return Task.CompletedTask;
    }

    Task Begin(
        ScenesData data,
        bool loadScreen,
        bool additive = false,
        bool fade = false,
        bool captureCurrentFrame = false
    )
    {
        if (IsSceneLoading)
        {
            Logger.Log($"[SceneManager] Scene loading is already in progress {_loadingScene}");
            return Task.CompletedTask;
        }
        SetActiveLoadingScreen(loadScreen);
        UpdateLoadingProgress(0);
        _curtain.Shown = fade;
        return Load(data, additive, fade, captureCurrentFrame);
    }

    async Task Load(ScenesData data, bool additive, bool fade, bool captureCurrentFrame)
    {
        (IsSceneLoading, _loadingScene) = (true, data.SceneId!);
        Scene? scene = null;
        try
        {
            _curtain.Back = captureCurrentFrame ? null : Theme.Cover;
            if (captureCurrentFrame)
                await _curtain.HoldFrame();
            if (fade)
                await Fade(0, 1);
            if (data.IsGameplay && _loadingScreen.Matchup is { } matchup) // a talk needs no poster
                await this.UntilPictures(() => matchup.HasPictures);
            scene = Create(data);
            if (!additive && AssetManager.Exists)
                AssetManager.Instance.UnloadAllAssets();
            _scenes.Add(scene);
            await scene.Load(UpdateLoadingProgress);
            UpdateLoadingProgress(1);
            Enter(scene, additive);
            if (fade)
                await Fade(1, 0);
        }
        catch
        {
            scene?.Destroy();
            HideLoadingScreen();
            _curtain.Shown = false;
            throw;
        }
        finally
        {
            IsSceneLoading = false;
        }
        OnSceneLoaded?.Invoke(data.SceneId!);
    }

    static Scene CreateMarked(ScenesData data) =>
        _players.Value.TryGetValue(data.SceneKey, out var player)
            ? (Scene)Activator.CreateInstance(player)!
            : throw new InvalidOperationException($"Nothing plays the scene {data.SceneKey}.");

    Scene Create(ScenesData data)
    {
        var scene = (create ?? CreateMarked)(data);
        (scene.Data, scene.Name, scene.Shown) = (data, data.SceneId!, false);
        return scene;
    }

    void Enter(Scene scene, bool additive)
    {
        if (additive)
        {
            _loadedAdditiveScene = scene;
            if (_scene.Alive() is { } below) // nobody sees it, and 3D lies behind all pages
                below.Shown = false;
        }
        else
        {
            _scene.Alive()?.Destroy();
            _loadedAdditiveScene.Alive()?.Destroy();
            (_scene, _loadedAdditiveScene) = (scene, null);
            Stage!.TimeScale = 1; // a paused battle may have been left
        }
        scene.Shown = true;
    }

    /// <summary>Closes the scene laid over the other; the callback may start the next load.</summary>
    public async Task UnloadLoadedAdditiveScene(Action? onCallback = null, bool useFade = false)
    {
        if (IsSceneLoading || _loadedAdditiveScene.Alive() is not { } overlay)
            return;
        IsSceneLoading = true;
        try
        {
            if (useFade)
                await Fade(0, 1);
            overlay.Destroy();
            _loadedAdditiveScene = null;
            if (_scene.Alive() is { } below)
                below.Shown = true;
            if (useFade)
                await Fade(1, 0);
        }
        finally
        {
            IsSceneLoading = false;
        }
        onCallback?.Invoke();
    }

    /// <summary>The loading screen becomes the poster of this match, until the arena is there.</summary>
    public void Announce(Matchup? matchup) => _loadingScreen.Matchup = matchup;

    public void ShowLoadingScreen() => SetActiveLoadingScreen(true);

    /// <summary>For whoever loaded a scene, once it can be seen.</summary>
    public void HideLoadingScreen()
    {
        if (Stage is { HasWindow: true })
            GC.Collect(); // what loading has left behind would hold up a frame of the first pages
        _curtain.DropFrame();
        SetActiveLoadingScreen(false);
    }

    public void SetActiveLoadingScreen(bool active) => _loadingScreen.Shown = active;

    public void UpdateLoadingProgress(float progress) => _loadingScreen.UpdateLoadingProgress(progress);

    Task Fade(float from, float to) => _curtain.Fade(FadeTime, from, to);
}
