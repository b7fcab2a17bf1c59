using VexoGame.Base;
using VexoGame.Gallery;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using VexoGame.Wrestling.Cameras;

namespace VexoGame.Tests.Play.BattleScene;

public sealed class CameraManagerTests
{
    readonly Battle _battle;
    readonly CameraManager _cameras;

    public CameraManagerTests()
    {
        var host = new SampleHost();
        UIHost.Current = host;
        var random = new SeededRandom(1);
        _cameras = new(() => _battle!, random);
        WrestlerTemplate Anybody() => new(host.GameData, host.GameData.Characters.Characters.Values.First(), 1, 1);
        _battle = new Battle(
            new BattleContext
            {
                RulesRandom = random,
                AiRandom = random,
                ViewRandom = random,
                Constants = host.GameData.GameplayConstants,
                Clips = new ClipLibrary(new Dictionary<string, BattleClip>()),
                View = _cameras,
            },
            Anybody(),
            Anybody()
        );
    }

    /// <summary>Whether the picture comes from somewhere else afterwards.</summary>
    bool Switches(bool isFinisher = false)
    {
        var before = _cameras.Current;
        _cameras.SetRandomCamera(isFinisher);
        return _cameras.Current != before;
    }

    [Fact]
    public void A_camera_films_for_two_seconds_at_least()
    {
        Assert.True(Switches());
        _battle.Timers.OnUpdate(1.9f);
        Assert.False(Switches());
        _battle.Timers.OnUpdate(0.2f);
        Assert.False(Switches(isFinisher: true));
        Assert.True(Switches());
    }

    [Fact]
    public void A_special_keeps_its_camera_a_moment_longer_than_it_lasts()
    {
        _cameras.ShowCameraAnimation(false, new BattleClip("ddt_cam", 2, []));
        _battle.Timers.OnUpdate(2.1f);
        Assert.True(_cameras.IsSpecialCameraAnimationEnabled);
        Assert.False(Switches());
        _battle.Timers.OnUpdate(0.1f);
        Assert.False(_cameras.IsSpecialCameraAnimationEnabled);
        Assert.True(Switches());
    }
}
