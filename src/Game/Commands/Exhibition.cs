using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Match;
using VexoGame.BattleScene.Result;
using VexoGame.Core;
using VexoGame.Core.AssetManagement;
using VexoGame.Core.Audio;
using VexoGame.Core.Scenes;
using VexoGame.Engine;
using VexoGame.Player.Pvp;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Services;
using VexoGame.UI;
using VexoGame.UI.Gallery;

namespace VexoGame.Commands;

/// <summary>A whole match of any two wrestlers, without a player or a backend. Nothing is at stake.</summary>
sealed class Exhibition : Node, IMatchOffice
{
    const int Level = 10;
    const int Rank = 2;

    readonly SampleHost _host = new() { Portraits = Troupe.Instance.Portraits };
    readonly PvpStanding _standing = new(new PvpPoints(25, 1225, [new("WinBattle", 15), new("RatingStars", 10)]), 1225);
    readonly WrestlerTemplate _player;
    readonly WrestlerTemplate _opponent;

    public Exhibition(string player, string opponent)
    {
        UIHost.Current = _host;
        (_player, _opponent) = (Find(player), Find(opponent));
    }

    /// <summary>The bell has rung.</summary>
    public static bool HasBegun => NuvraGameManager.Exists && NuvraGameManager.Instance.Battle.Data.FightStarted;

    WrestlerTemplate Find(string id) =>
        new(
            _host.GameData,
            _host.GameData.Characters.GetWrestler(id) ?? throw new UsageException($"Nobody is called '{id}'."),
            Level,
            Rank
        );

    protected override void OnCreate()
    {
        Stage!.FramePreparing += Troupe.Instance.Portraits.TakeNext;
        Add(
            new CoroutineExecuter(),
            new AssetManager(new LocalBundles(AppContext.BaseDirectory)),
            new SceneLoadManager(
                ScenesLoadData.Default,
                new SeededRandom(1),
                data => data.IsGameplay ? new BootGameplay() : new TheEnd()
            ),
            new InputManager(),
            new AudioManager()
        );
        var match = new MatchController(this, new DebugAttributes()) { Seed = () => 1 };
        ReferenceHolder.Instance.MatchControllerInstance = match;
        match.SetGameMode(EGameMode.Versus);
        match.SetWrestler(_player);
        var opponent = new JsonMap { ["slug"] = _opponent.ID, ["level"] = (long)Level, ["rank"] = (long)Rank };
        match.SetPvpEventOpponent(new PvpOpponentData(new() { ["character"] = opponent }));
        match.PreMatchSetup("", "");
    }

    protected override void OnEnd() => Stage!.FramePreparing -= Troupe.Instance.Portraits.TakeNext;

    WrestlerTemplate IMatchOffice.GetOwnedWrestler(WrestlerTemplate selected) => selected;

    PvpStanding IMatchOffice.GetStanding() => _standing;

    bool IMatchOffice.IsFirstTry(string campaignId, string battleId, string chapterId) => false;

    Task<IReadOnlyList<RewardDetails>> IMatchOffice.Report(MatchController match, MatchReport report) =>
        Task.FromResult<IReadOnlyList<RewardDetails>>(
            [
                .. _host
                    .GameData.ItemRewardGameData.Entries.Values.Take(4)
                    .Select(reward => _host.GameData.CreateDetails(reward, "250")),
            ]
        );

    /// <summary>Where the menu would be.</summary>
    sealed class TheEnd : Scene
    {
        protected override void OnStart() => Stage!.Quit();
    }
}
