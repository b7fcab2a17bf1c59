using VexoGame.BattleScene.Hud;
using VexoGame.BattleScene.Match;
using VexoGame.BattleScene.Places;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using VexoGame.UI.Scenes;

namespace VexoGame.BattleScene;

/// <summary>An arena: it prepares the match controller's fight, and shows it from the bell to the result.</summary>
[Plays(
    ESceneName.Stadium,
    ESceneName.Warehouse,
    ESceneName.Gymnasium,
    ESceneName.ClubHouse,
    ESceneName.OutDoorStadium,
    ESceneName.Coliseum,
    ESceneName.Arena_TvStudio,
    ESceneName.HalloweenWarehouse
)]
sealed class BootGameplay : Scene
{
    NuvraGameManager? _battle;

    static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    /// <summary>Bodies grow in the background; then everything stands ready.</summary>
    public override async Task Load(Action<float> progress)
    {
        var venue = Venue.Of(Data.SceneId);
        var painting = PaintedPlace.Prepare(venue, Stage!);
        var wrestlers = new[] { Match.GetPlayerData(false), Match.GetPlayerData(true) };
        var troupe = await Task.Run(() => Troupe.Instance);
        foreach (var (index, wrestler) in wrestlers.Index())
        {
            progress(0.2f + 0.3f * index);
            await Task.Run(() => troupe.Prepare(wrestler.ID));
        }
        await TakePortraits(wrestlers, progress);
        _battle = new NuvraGameManager(Match, troupe, Match.Seed());
        _battle.Ring.Venue = venue;
        await painting;
        progress(0.9f);
    }

    /// <summary>Pictures that are missing are taken behind the loading screen; a match can do without them.</summary>
    Task TakePortraits(WrestlerTemplate[] wrestlers, Action<float> progress)
    {
        const double patience = 5;
        var portraits = UIHost.Current.Portraits;
        var moves = wrestlers[0].MovesController.SpecialAndFinisher().ToArray();
        double begin = Stage!.RealNow;
        return Until(() =>
        {
            double waited = (Stage.RealNow - begin) / patience;
            progress(0.6f + 0.3f * (float)waited);
            return waited >= 1
                || wrestlers.All(wrestler => portraits.Bust(wrestler.ID) != null)
                    && moves.All(move => portraits.Move(wrestlers[0].ID, WrestlerParts.ClipOf(move)) != null);
        });
    }

    protected override void OnCreate() => Add(_battle!, new SceneFrame(Data.SceneId!, new SceneView(_battle!.Arena)));

    protected override void OnStart()
    {
        UIHost.Current.User.StopSyncingCurrencies();
        TaskTools.CheckAndCatchExceptions(Open(), _ => Match.GoToMainMenu());
    }

    async Task Open()
    {
        await NextFrame(); // the hall is built when it is first drawn, behind the loading screen
        BattleScreen? hud = null;
        await ReferenceHolder.Instance.UIManagerInstance.Open<BattleScreen>(page =>
            (hud = page).Setup(_battle!, Match)
        );
        await hud!.Rehearse();
        _battle!.Begin();
        await NextFrame();
        await NextFrame(); // whoever comes in first is there before the curtain opens, not an empty ring
        SceneLoadManager.Instance.HideLoadingScreen();
    }
}
