using VexoGame.Base;
using VexoGame.Integrations.Platform;
using VexoGame.UI.Scenes;

namespace VexoGame.Integrations.Ads;

/// <summary>Shows films about our own wrestlers where others show advertisements. Nobody else learns of it.</summary>
public sealed class HouseFilms : IAdService
{
    HouseFilm? _film;

    public Task StartAsync(AdSettings settings)
    {
        Logger.Log($"[HouseFilms] Ready: child-directed {settings.IsChildDirected}, test suite {settings.IsTestSuite}");
        return Task.CompletedTask;
    }

    /// <summary>A film is always there; for banners there is no room.</summary>
    public Task<bool> LoadAsync(EAdvertisementType type) => Task.FromResult(type != EAdvertisementType.Banner);

    public async Task<bool> ShowAsync(EAdvertisementType type, string placementId)
    {
        var scenes = SceneLoadManager.Instance;
        await scenes.LoadScene(ESceneName.HouseFilm, additiveMode: true, activateFade: true);
        if (scenes.Front is not HouseFilm film)
            return false;
        _film = film;
        bool watched = await film.Ended;
        await scenes.UnloadLoadedAdditiveScene(useFade: true);
        return watched;
    }

    public void SetPaused(bool isPaused) => _film?.IsPaused = isPaused;
}
