using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.UI;
using VexoGame.UI.Audio;
using VexoGame.UI.Scenes;

namespace VexoGame.Commands;

/// <summary>As much of the game as a whole match of any two wrestlers needs.</summary>
sealed class ArenaVisit : Node
{
    readonly MatchController _match;
    readonly int _place;

    public ArenaVisit(string player, string opponent)
    {
        UIHost.Current = new SampleHost { Portraits = Troupe.Instance.Portraits };
        _place = StableHash.Of(player + opponent); // every pair meets in a place of its own
        try
        {
            _match = Exhibition.Arrange(player, opponent);
        }
        catch (ArgumentException unknown)
        {
            throw new UsageException(unknown.Message);
        }
    }

    /// <summary>The wrestlers come in.</summary>
    public static bool IsOpen => NuvraGameManager.Exists && NuvraGameManager.Instance.Battle.Timers.Time > 0;

    /// <summary>The bell has rung.</summary>
    public static bool HasBegun => NuvraGameManager.Exists && NuvraGameManager.Instance.Battle.Data.FightStarted;

    protected override void OnCreate()
    {
        Stage!.FramePreparing += TakePortrait;
        Add(
            new CoroutineExecuter(),
            new AssetManager(LocalBundles.Installed),
            new SceneLoadManager(ScenesLoadData.Default, new SeededRandom(_place), data =>
                data.IsGameplay ? new BootGameplay() : new TheEnd()
            ),
            new InputManager(),
            new AudioManager()
        );
        ReferenceHolder.Instance.MatchControllerInstance = _match;
        _match.PreMatchSetup("", "");
    }

    protected override void OnEnd() => Stage!.FramePreparing -= TakePortrait;

    void TakePortrait() => Troupe.Instance.Portraits.TakeNext(Stage!);

    /// <summary>Where the menu would be.</summary>
    sealed class TheEnd : Scene
    {
        protected override void OnStart() => Stage!.Quit();
    }
}
