using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Result;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using VexoGame.UI.Scenes;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Roster.Celebration;

/// <summary>
/// A wrestler's big moment, laid over the menu: the ring, the crowd, and a few words. The way on appears last.
/// </summary>
public abstract class CelebrationScene : Scene
{
    const float WordsAfter = 0.5f;
    const float ContinueAfter = 1.6f;

    readonly WrestlerTemplate _wrestler = ReferenceHolder.Instance.UIContextHolderInstance.celebratedWrestler!;
    Spotlight? _spotlight;
    Node _continue = new();

    /// <summary>The player's copy as it is now: what is celebrated may still be on its way from the backend.</summary>
    protected WrestlerTemplate Wrestler =>
        UIHost.Current.Wrestlers.FirstOrDefault(own => own.InventoryId == _wrestler.InventoryId) ?? _wrestler;

    /// <summary>What there is to celebrate.</summary>
    protected abstract Node Words();

    public override async Task Load(Action<float> progress)
    {
        var troupe = await Task.Run(() => Troupe.Instance);
        await Task.Run(() => troupe.Prepare(_wrestler.ID));
        _spotlight = new Spotlight(troupe, _wrestler.ID, () => Wrestler.IsNFT);
        Add(new SceneView(_spotlight), new Confetti(), Page());
    }

    /// <summary>What lies over the ring, beside the wrestler.</summary>
    internal Node Page() =>
        Stack(
                Stack().On(Theme.Aside).Wide(1300).Align(Side.End, Side.Fill),
                Column(
                        new PopIn(WordsAfter, Words()),
                        new PopIn(
                            ContinueAfter,
                            Button(Loc("Continue"), GoToMainMenu, Theme.Primary).Size(480, 104).Align(Side.Middle)
                        ).As(out _continue)
                    )
                    .Gap(50)
                    .Wide(870)
                    .Align(Side.End, Side.Middle)
                    .Moved(-50, 0)
            )
            .Named(GetType().Name);

    protected override void OnStart() => UIHost.Current.Play(UISound.LevelUp);

    protected override void OnFrame(float seconds) => _spotlight?.Step(seconds);

    /// <summary>The same as the button, once that can be seen.</summary>
    public override bool OnBackKey()
    {
        if (_continue.Opacity > 0)
            Stage.Run(GoToMainMenu);
        return true;
    }

    static Task GoToMainMenu() => SceneLoadManager.Instance.UnloadLoadedAdditiveScene(useFade: true);

    protected override void OnEnd() => _spotlight?.Dispose();
}
