using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Result;

/// <summary>The three stars of a fight, and what each is given for.</summary>
sealed class MatchStarControllerUI : Node
{
    const float Size = 118;

    public MatchStarControllerUI(BattleRating rating, float step)
    {
        int earned = rating.GetStarCount();
        bool[] reached = [rating.Won, rating.Health, rating.Finisher];
        Add(
            Column(
                    Row(Enumerable.Range(0, reached.Length).Select(place => Star(place, place < earned, step)))
                        .Gap(16)
                        .Align(Side.Middle),
                    Column(
                            reached.Select(
                                (goal, place) =>
                                    new PopIn(step * (place + 2), Goal(Loc(StarGoals.TextLocIds[place]), goal))
                            )
                        )
                        .Gap(8)
                )
                .Gap(18)
        );
    }

    /// <summary>The one in the middle is the largest.</summary>
    static Node Star(int place, bool isEarned, float step)
    {
        float size = place == 1 ? Size * 1.25f : Size;
        var star = new Stars(1, size) { Lit = isEarned ? 1 : 0, Name = isEarned ? "start_on_yellow" : "start_off" };
        return new PopIn(step * (place + 1), star) { Sound = isEarned ? UISound.FirstStar + place : null }.Align(
            null,
            place == 1 ? Side.Start : Side.End
        );
    }

    static Node Goal(string text, bool isReached) =>
        Row(
                Icon(isReached ? "check-mark" : "cross-mark", 30, isReached ? Theme.Green : Theme.Muted)
                    .Align(null, Side.Middle),
                Text(text, isReached ? Theme.Strong : Theme.Strong with { Colour = Theme.Muted })
                    .Align(null, Side.Middle),
                Space(),
                new Stars(1, 32) { Lit = isReached ? 1 : 0 }.Align(null, Side.Middle)
            )
            .On(Theme.Row)
            .Pad(18, 7);
}
