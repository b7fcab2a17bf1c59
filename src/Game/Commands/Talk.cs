using System.Globalization;
using VexoGame.BattleScene;
using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;
using VexoGame.Gallery;
using VexoGame.Screens.Events;
using VexoGame.UI;
using VexoGame.UI.Audio;
using VexoGame.UI.Scenes;

namespace VexoGame.Commands;

/// <summary>Shows what is said before or after a battle, for those who write it.</summary>
static class Talk
{
    const float Frame = 1 / 60f;
    const string Usage = "Use 'talk CUTSCENE', or 'talk CUTSCENE FOLDER [EVERY]' with a time in seconds.";

    public static Task<int> Run(string[] args)
    {
        if (args is not [var id, .. var rest] || rest.Length > 2)
            throw new UsageException(Usage);
        float every = 1;
        if (rest.Length == 2 && !float.TryParse(rest[1], CultureInfo.InvariantCulture, out every))
            throw new UsageException(Usage);
        using var stage = new Stage();
        using var window = new Window(stage, "Ruckus");
        stage.Root.Add(new Visit(id));
        if (rest is [var folder, ..])
            TakePictures(stage, window, folder, every);
        else
            window.Run();
        return Task.FromResult(Command.Success);
    }

    /// <summary>Taps as soon as a line has been read.</summary>
    static void TakePictures(Stage stage, Window window, string folder, float every)
    {
        const float reading = 4;
        Directory.CreateDirectory(folder);
        stage.Until(() => stage.Root.Find<DialogueScreen>() is { IsActive: true }, 600);
        float next = 0;
        float tap = reading;
        for (float time = 0; !stage.HasQuit; time += Frame)
        {
            stage.Step(Frame);
            if (time >= next)
            {
                File.WriteAllBytes(Path.Combine(folder, $"{next:000.0#}.png"), window.Shot());
                next += MathF.Max(every, Frame);
            }
            stage.EndFrame();
            if (time < tap)
                continue;
            stage.Tap("Next");
            tap += reading;
        }
    }

    /// <summary>As much of the game as a conversation needs.</summary>
    sealed class Visit(string id) : Node
    {
        protected override void OnCreate()
        {
            UIHost.Current = new SampleHost { Portraits = Troupe.Instance.Portraits };
            Add(
                new CoroutineExecuter(),
                new AssetManager(LocalBundles.Installed),
                new SceneLoadManager(ScenesLoadData.Default, new Base.SeededRandom(1), data =>
                    data.SceneKey == ESceneName.Cutscene ? new DialogueScreen() : new TheEnd()
                ),
                new InputManager(),
                new AudioManager()
            );
            var data = UIHost.Current.GameData;
            var cutscenes = data.CutsceneData.Entries;
            if (!cutscenes.ContainsKey(id))
                throw new UsageException($"There is no '{id}', only:\n{string.Join('\n', cutscenes.Keys)}");
            var match = Exhibition.Arrange("rook_bastion", "big_tundra");
            var battles = data.EventBattleGameData.Entries.Values.SelectMany(all => all);
            if (battles.FirstOrDefault(one => one.OpeningCutsceneId == id || one.ClosingCutsceneId == id) is { } battle)
            {
                var holder = data.EventsGameData.Entries.Values.FirstOrDefault(one =>
                    one.EventBattles.Contains(battle)
                );
                match.SetGameMode(holder == null ? EGameMode.Campaign : EGameMode.Event);
                match.SetBaseEventData(holder); // the event or the battle knows the place
                match.SetEventBattle(battle);
            }
            ReferenceHolder.Instance.MatchControllerInstance = match;
            match.PreMatchSetup(id, "");
        }
    }

    sealed class TheEnd : Scene
    {
        protected override void OnStart() => Stage!.Quit();
    }
}
