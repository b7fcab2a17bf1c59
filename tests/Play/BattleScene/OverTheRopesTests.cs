using VexoGame.Commands;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Tests.Play.BattleScene;

public sealed class OverTheRopesTests
{
    const float Frame = 1 / 60f;

    /// <summary>A blow, a throw, and one by somebody who lies there: each leads out, and both come back by themselves.</summary>
    [Theory]
    [InlineData("big_tundra", "nova_quill", EMovePositionType.ForceRopes, "overtop")]
    [InlineData("rook_bastion", "disco_dynamo", EMovePositionType.ForceRopes, "overtop")]
    [InlineData("professor_pinfall", "madame_meringue", EMovePositionType.ForceRopesInverted, "overhead")]
    [InlineData("pogo_pemberton", "big_tundra", EMovePositionType.ForceRopesInverted, "overfeet")]
    public void The_picture_follows_the_rules_out_and_back_and_nobody_passes_through_anything(
        string one,
        string other,
        EMovePositionType from,
        string way
    )
    {
        var fight = new FilmedFight(one, other, seed: 1);
        var (data, ring, duel) = (fight.Battle.Data, fight.Battle.Ring, fight.Performance.Duel);
        data.OnMoveUpdated += () =>
        {
            if (!ring.IsOutside)
                ring.UpdateWrestlersPositions(data.CurrentAttacker!.Side, from);
        };
        bool IsFirstLeft() => duel.Performers[0].Hips.X < duel.Performers[1].Hips.X;
        bool wasFirstLeft = false;
        var seen = new List<string>();
        for (float time = 0; time < 90 && !seen.Contains("back"); time += Frame)
        {
            foreach (var hype in (CharacterHype[])[data.PlayerData.Hype, data.OpponentData.Hype])
                hype.IncreaseHype(-hype.CurrentHype); // no specials
            fight.Play(Frame);
            string now = (duel.Stand.IsOutside, duel.Clip) switch
            {
                (false, _) => seen.Count > 0 ? "back" : "",
                (_, { LeadsOver: true } clip) => clip.Text.Id,
                _ => fight.Clips.Contains("climb") ? "climb" : "floor",
            };
            if (now != "" && !seen.Contains(now))
                seen.Add(now);
            if (now == "back")
                Assert.Equal(wasFirstLeft, IsFirstLeft()); // or the cut would seem to swap them
            wasFirstLeft = IsFirstLeft();
            foreach (var performer in duel.Performers)
            {
                var spots = performer.Figure.Spots;
                var skin = spots.TrunkHull.Concat(spots.HeadHull).Select(performer.Figure.World);
                float sunk = skin.Max(at => performer.Stand.HeightAt(at) - at.Y);
                Assert.InRange(sunk, float.MinValue, Finding.LimitOf(Flaw.Sink));
                if (duel.Stand.IsOutside)
                    Assert.InRange(Solid.OverlapWithRopes(performer).Depth, 0, 1.3f * Finding.LimitOf(Flaw.Ropes));
            }
        }
        Assert.Equal([way, "floor", "climb", "back"], seen);
    }
}
