using VexoGame.BattleScene;
using VexoGame.BattleScene.Arena;
using VexoGame.BattleScene.Result;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.Screens.Roster;
using VexoGame.Screens.Roster.Celebration;
using VexoGame.UI;

namespace VexoGame.Gallery;

/// <summary>What the player sees after something has been decided; a picture stands for the ring behind it.</summary>
public static class MomentSamples
{
    [Sample(FillsWindow = true)]
    public static Node NewLevel() => Celebrate(() => new WrestlerLevelUpScene());

    [Sample(FillsWindow = true)]
    public static Node NewStar() => Celebrate(() => new WrestlerLevelUpScene(isRankUp: true));

    [Sample(FillsWindow = true)]
    public static Node NewWrestler() => Celebrate(() => new WrestlerUnlockScene());

    /// <summary>The ring itself, since a picture doesn't shimmer.</summary>
    [Sample]
    public static Node AscendedInTheSpotlight()
    {
        var spotlight = new Spotlight(Troupe.Instance, Winner.ID, () => true);
        for (int frame = 0; frame < 100; frame++)
            spotlight.Step(1 / 60f);
        return new SceneView(spotlight);
    }

    [Sample(FillsWindow = true)]
    public static Node Victory() => Kit.Stack(InTheRing(Winner), Page(new ResultScreen(), result => result.Preview()));

    [Sample(FillsWindow = true)]
    public static Node Defeat() =>
        Kit.Stack(
            InTheRing(UIHost.Current.Wrestlers.Take(2).Last().Data),
            Page(new ResultScreen(), result =>
                result.Setup(new(false, null, () => null, () => null, () => Task.CompletedTask), false)
            )
        );

    /// <summary>A victory that could not be stored yet.</summary>
    [Sample(FillsWindow = true)]
    public static Node Unsaved()
    {
        var trouble = new MatchTrouble(
            Kit.Loc("Result_Not_Saved") + Kit.Loc("The disk is full. Make some room, then try again."),
            () => Task.CompletedTask
        );
        return Kit.Stack(
            InTheRing(Winner),
            Page(new ResultScreen(), result =>
                result.Setup(
                    new(true, new(true, true, false), () => null, () => trouble, () => Task.CompletedTask),
                    waitsForRewards: false
                )
            )
        );
    }

    /// <summary>The poster of a match, while it is loaded.</summary>
    [Sample(FillsWindow = true)]
    public static Node Loading()
    {
        var screen = new LoadingScreen
        {
            Matchup = new(Winner, UIHost.Current.Wrestlers.Take(7).Last().Data, "ClubHouse"),
        };
        screen.UpdateLoadingProgress(0.6f);
        return screen;
    }

    /// <summary>What is said before a battle.</summary>
    [Sample(FillsWindow = true)]
    public static Node Dialogue() =>
        Kit.Stack(
            InTheRing(Winner, aside: 440),
            new DialogueData(
                EDialoguePosition.Left,
                () => Winner.Name,
                () => Kit.Loc(FirstLine.DialogueLocalizationId),
                () => false
            )
                .Size(1240, 326)
                .Align(Side.Start, Side.End)
                .Moved(110, -36)
        );

    static CutsceneDialogue FirstLine =>
        UIHost.Current.GameData.CutsceneData.Entries.Values.First().CutscenePages[0].CutsceneDialogues[0];

    /// <summary>Somebody whom the player has not signed yet, and about whom there is much to say.</summary>
    [Sample(FillsWindow = true)]
    public static Node NotSigned() => Kit.Stack(new Backdrop(), Page(new CharacterInfoScreen(), info =>
            {
                var host = UIHost.Current;
                var others = host.GameData.Characters.Characters.Values.Except(host.Player.OwnedWrestlers);
                info.Setup(new(host.GameData, others.MaxBy(data => data.Tags.Count)!, 1, 1));
            }));

    static WrestlerData Winner => UIHost.Current.Wrestlers[0].Data;

    static Node InTheRing(WrestlerData wrestler, float aside = 0) =>
        Kit.Stack(
            new Backdrop(),
            Kit.Art(() => UIHost.Current.Portraits.Arena),
            WrestlerParts.Body(() => wrestler).Size(720, 1080).Align(Side.Start, Side.End).Moved(aside, 0)
        );

    static Node Celebrate(Func<CelebrationScene> moment)
    {
        ReferenceHolder.Instance.UIContextHolderInstance.celebratedWrestler = UIHost.Current.Wrestlers[0];
        return Kit.Stack(InTheRing(Winner), moment().Page());
    }

    static Node Page<T>(T page, Action<T> setup)
        where T : AbstractPage
    {
        setup(page);
        TaskTools.CheckAndCatchExceptions(page.InitializePage(ReferenceHolder.Instance.UIManagerInstance));
        page.Open(onComingBack: false, setup: null);
        return page;
    }
}
