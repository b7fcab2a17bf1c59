using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Integrations.Platform;
using VexoGame.Rules;

namespace VexoGame.Tests.Play.Integrations;

public sealed class AdsTests
{
    static bool Watch(TestGame game, Action? meanwhile = null)
    {
        var film = game.Core.AdsManager.TryShowAd(EAdvertisementType.Rewarded, "store");
        meanwhile?.Invoke();
        bool watched = false;
        game.Do(async () => watched = await film);
        return watched;
    }

    [Fact]
    public void Only_a_film_seen_to_its_end_earns_something()
    {
        using var outside = new OutsideWorld();
        using var game = TestGame.Start();

        Assert.True(Watch(game));
        Assert.True(game.Shows("MainMenu/FirstFight"));

        Assert.False(Watch(game, CloseEarly));
        Assert.StartsWith("You left before the end", game.Core.AdsManager.FailureText);
        Assert.Equal(EScreenNames.MainMenu, game.Page);
        Assert.Empty(outside.Called);

        void CloseEarly()
        {
            game.Until(() => game.Shows("HouseFilm/Close"));
            game.Run(3);
            game.Tap("HouseFilm/Close");
        }
    }

    [Fact]
    public void Where_films_are_loaded_on_demand_the_store_asks_for_one()
    {
        using var game = TestGame.Start(prepare: game =>
            game.Backend.Settings.Map("adsConfig")["manualLoadOfAds"] = true
        );
        Assert.False(game.Core.AdsManager.RewardedAdsAvailable);

        game.Open(EScreenNames.StoreScreen);

        game.Until(() => game.Core.Stage!.Root.TryAt("buttonshort_film") is Button { Enabled: true });
    }

    [Fact]
    public void Switched_off_there_is_nothing_to_watch()
    {
        using var game = TestGame.Start(prepare: game =>
            game.Backend.Settings["adsConfig"] = new JsonMap { ["enabled"] = false, ["androidAppKey"] = "desktop" }
        );

        Assert.False(Watch(game));
        Assert.False(game.Core.AdsManager.RewardedAdsAvailable);
        Assert.EndsWith("Reason: The feature is disabled on Remote Config.", game.Core.AdsManager.GetManagerState());
    }
}
