using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;
using VexoGame.UI.Scenes;

namespace VexoGame.Tests.Play.Core;

public sealed class SceneLoadTests : IDisposable
{
    sealed class Slow : Scene
    {
        public override async Task Load(Action<float> progress)
        {
            progress(0.5f);
            await WaitReal(1);
            if (Data.SceneKey == ESceneName.Coliseum)
                throw new IOException("in ruins");
        }
    }

    readonly Stage _stage = new();
    readonly SceneLoadManager _scenes = new(ScenesLoadData.Default, new SeededRandom(1), _ => new Slow());
    readonly List<string> _loaded = [];

    public SceneLoadTests()
    {
        UIHost.Current = new SampleHost();
        _stage.Root.Add(_scenes);
        _scenes.OnSceneLoaded += _loaded.Add;
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void One_scene_loads_at_a_time_and_an_overlay_lies_on_top()
    {
        _ = _scenes.LoadScene(ESceneName.MainMenu, activateLoadScreen: true);
        _ = _scenes.LoadScene(ESceneName.Stadium);
        _stage.Run(1.2);
        Assert.Equal(["MainMenu"], _loaded);

        _ = _scenes.LoadScene(ESceneName.WrestlerLevelUp, additiveMode: true, activateFade: true);
        _stage.Run(3);
        _ = _scenes.LoadScene(ESceneName.WrestlerUnlock, additiveMode: true);
        _stage.Run(3);
        Assert.Equal(["MainMenu", "WrestlerLevelUp"], _loaded);
        Assert.Equal("MainMenu", _scenes.GetActiveScene());

        _ = _scenes.UnloadLoadedAdditiveScene(() => _ = _scenes.LoadScene("nowhere"));
        _stage.Run(2);
        Assert.Equal("Stadium", _scenes.GetActiveScene());
        Assert.True(_scenes.IsCurrentSceneGameplay());
    }

    [Fact]
    public void After_a_failed_load_the_old_scene_stays_and_the_next_load_works()
    {
        _ = _scenes.LoadScene(ESceneName.MainMenu);
        _stage.Run(2);
        var failed = _scenes.LoadScene(ESceneName.Coliseum, activateFade: true);
        _stage.Run(3);
        Assert.True(failed.IsFaulted);
        Assert.Equal("MainMenu", _scenes.GetActiveScene());
        _stage.TimeScale = 0;
        _ = _scenes.LoadScene(ESceneName.Stadium);
        _stage.Run(2);
        Assert.Equal("Stadium", _scenes.GetActiveScene());
        Assert.Equal(1, _stage.TimeScale);
    }
}
