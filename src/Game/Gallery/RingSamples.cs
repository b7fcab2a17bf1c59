using VexoGame.BattleScene;
using VexoGame.BattleScene.Hud;
using VexoGame.BattleScene.Match;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Staging;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Gallery;

/// <summary>What a match can show and none of ours does, in a ring that stands still.</summary>
public static class RingSamples
{
    [Sample(FillsWindow = true)]
    public static Node CombatTexts()
    {
        var arena = Standing("", "");
        var wrestlers = arena.Ring.Performance.Duel.Performers;
        var texts = new CombatTextHandler(arena.Battle, arena.Ring);
        texts.Initialize(wrestlers[0], wrestlers[1]);
        texts.OnMoveStateChange("Counter", isOpponent: false);
        texts.OnHealthUpdate(-128, isOpponent: true);
        return Stack(new SceneView(arena.Arena), texts);
    }

    [Sample(FillsWindow = true)]
    public static Node ClipEvents()
    {
        const string left = "!FaceJoy !GlowSpecial !ShowPropEvent=mallet";
        const string right = "!FaceScared !DarkBodyOn";
        return Stack(
            new SceneView(Standing(left, right).Arena),
            Row(Caption(left), Caption(right)).Align(Side.Middle, Side.End).Moved(0, -60)
        );

        static Node Caption(string marks) => Text(marks, Theme.Body).Pad(24, 12).On(Theme.Panel);
    }

    /// <summary>Both stand on guard, in a clip with these marks.</summary>
    internal static NuvraGameManager Standing(string playerMarks, string opponentMarks)
    {
        const float frame = 1 / 60f;
        var match = Exhibition.Arrange("rook_bastion", "el_voltaje");
        var arena = new NuvraGameManager(match, Troupe.Instance, match.Seed());
        Send(arena.Battle.Animation.Player.Animator, playerMarks);
        Send(arena.Battle.Animation.AI.Animator, opponentMarks);
        for (float time = 0; time < 1; time += frame)
        {
            arena.Ring.Step(frame);
            arena.Arena.Step(frame);
        }
        return arena;
    }

    static void Send(WrestlerAnimator wrestler, string marks)
    {
        var text = ClipText.Parse("idle", $"A\n0 guard {marks}\n1 guard");
        wrestler[AnimatorNode.Idle] = new ClipBook([text]).Clips[text.Id];
        wrestler.Play(AnimatorNode.Idle);
        wrestler.Advance(0);
    }
}
