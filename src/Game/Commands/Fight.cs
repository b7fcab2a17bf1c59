using System.Globalization;
using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Core.AssetManagement;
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

/// <summary>A whole match of any two wrestlers, from the bell to the result page, without a player or a backend.</summary>
static class Fight
{
    const float Frame = 1 / 60f;
    const float LongestMatch = 300;
    const float ResultSeconds = 6;

    public static Task<int> Run(string[] args)
    {
        if (args is not [var player, var opponent, .. var rest] || rest.Length > 3)
            throw new UsageException("Use 'fight A B', or 'fight A B FOLDER [EVERY [FROM]]' with times in seconds.");
        using var stage = new Stage();
        using var window = new Window(stage, "Ruckus");
        Begin(stage, player, opponent);
        if (rest is [var folder, .. var times])
            TakePictures(stage, window, folder, Seconds(times, 0, 2), Seconds(times, 1, 0));
        else
            window.Run();
        return Task.FromResult(Command.Success);
    }

    static float Seconds(string[] times, int index, float otherwise) =>
        times.Length <= index ? otherwise
        : float.TryParse(times[index], CultureInfo.InvariantCulture, out float seconds) ? seconds
        : throw new UsageException($"'{times[index]}' is no number of seconds.");

    public static void Begin(Stage stage, string player, string opponent)
    {
        var host = new SampleHost { Portraits = Troupe.Instance.Portraits };
        stage.FramePreparing += Troupe.Instance.Portraits.TakeNext;
        UIHost.Current = host;
        WrestlerTemplate Find(string id) =>
            new(host.GameData, host.GameData.Characters.GetWrestler(id) ?? throw new UsageException($"Nobody is called '{id}'."), 10, 2);
        var match = new MatchController(new Exhibition(host), new DebugAttributes()) { Seed = () => 1 };
        ReferenceHolder.Instance.MatchControllerInstance = match;
        stage.Root.Add(
            new CoroutineExecuter(),
            new AssetManager(new LocalBundles(AppContext.BaseDirectory)),
            new SceneLoadManager(ScenesLoadData.Default, new SeededRandom(1), data => data.IsGameplay ? new BootGameplay() : new TheEnd()),
            new InputManager()
        );
        match.SetGameMode(EGameMode.Versus);
        match.SetWrestler(Find(player));
        match.SetPvpEventOpponent(
            new PvpOpponentData(new() { ["character"] = new JsonMap { ["slug"] = Find(opponent).ID, ["level"] = 10L, ["rank"] = 2L } })
        );
        match.PreMatchSetup("", "");
    }

    /// <summary>Somebody who taps whatever can be tapped plays it; frames between the pictures aren't drawn.</summary>
    static void TakePictures(Stage stage, Window window, string folder, float every, float from)
    {
        Directory.CreateDirectory(folder);
        stage.Until(() => NuvraGameManager.Exists, 600);
        window.Frame(0);
        float next = from;
        var spectator = new EagerPlayer(stage);
        float end = LongestMatch;
        for (float time = 0; time < end; time += Frame)
        {
            if (end == LongestMatch && stage.Root.Find<ResultScreen>() is { IsActive: true })
                end = time + ResultSeconds;
            spectator.Step(Frame);
            if (time < next)
            {
                stage.Step(Frame);
                stage.EndFrame();
                continue;
            }
            stage.Step(Frame);
            File.WriteAllBytes(Path.Combine(folder, $"{next:000.0}.png"), window.Shot());
            stage.EndFrame();
            next += every;
        }
    }

    /// <summary>Where the menu would be.</summary>
    sealed class TheEnd : Scene
    {
        protected override void OnStart() => Stage!.Quit();
    }

    /// <summary>Nothing is at stake.</summary>
    sealed class Exhibition(SampleHost host) : IMatchOffice
    {
        public WrestlerTemplate GetOwnedWrestler(WrestlerTemplate selected) => selected;

        public bool IsFirstTry(string campaignId, string battleId, string chapterId) => false;

        public Task<IReadOnlyList<RewardDetails>> Report(MatchController match, MatchReport report) =>
            Task.FromResult<IReadOnlyList<RewardDetails>>(
                [.. host.GameData.ItemRewardGameData.Entries.Values.Take(4).Select(reward => host.GameData.CreateDetails(reward, "250"))]
            );
    }
}
