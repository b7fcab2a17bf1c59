using System.Numerics;
using VexoGame.BattleScene;
using VexoGame.Commands;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Motion;
using static VexoGame.Rules.Battle.Ring.ESpotMoveType;
using static VexoGame.Rules.Sheets.EMovePositionType;
using ESpotMoveType = VexoGame.Rules.Battle.Ring.ESpotMoveType;

namespace VexoGame.Tests.Play.BattleScene;

public sealed class StandTests
{
    const float Frame = 1 / 60f;

    /// <summary>The places are the attacker's: at the ropes and in the corner, his foe has them behind.</summary>
    [Theory]
    [InlineData("rook_bastion", "suplex", ForceCenter, "suplex", Center, Ropes)]
    [InlineData("rook_bastion", "suplex", ForceRopes, "suplex_ropes", Ropes, Center)]
    [InlineData("rook_bastion", "suplex", ForceCorner, "suplex", Corner, Center)]
    [InlineData("rook_bastion", "bodyslam", ForceCorner, "bodyslam_corner", Corner, Center)]
    [InlineData("rook_bastion", "bodyslam", ForceRopesInverted, "bodyslam", InvertedRopes, InvertedRopes)]
    [InlineData("rook_bastion", "whip", ForceRopes, "whip_ropes", Ropes, Center)]
    [InlineData("rook_bastion", "whip", ForceCornerInverted, "whip", Center, Center)]
    [InlineData("big_tundra", "bodyslam", ForceRopes, "bodyslam_ropes", Ropes, Center)]
    [InlineData("atlas_okoro", "spinebuster", ForceCenter, "spinebuster", Center, Ropes)]
    [InlineData("peri_winkle", "stomp", ForceCenter, "stomp", Corner, Center)]
    public void Place_and_text_decide_which_clip_plays_where_and_where_it_leads(
        string wrestler,
        string special,
        EMovePositionType from,
        string clip,
        ESpotMoveType playsAt,
        ESpotMoveType leadsTo
    )
    {
        var fight = new FilmedFight(wrestler, wrestler, seed: 1);
        var (data, ring, duel) = (fight.Battle.Data, fight.Battle.Ring, fight.Performance.Duel);
        data.OnMoveUpdated += OpenWithSpecial;
        for (float time = 0; time < 30 && duel.Clip?.Phase.Camera != "special"; time += Frame)
            fight.Play(Frame);

        Assert.Equal(clip, duel.Clip?.Text.Id);
        Assert.Equal(leadsTo, ring.GetSpotMoveType(data.CurrentAttacker!.Side));
        Assert.Equal(playsAt, Seen(duel));
        for (; duel is { Clip: not null, Done: false }; fight.Play(Frame))
            Assert.All(duel.Performers.Where(it => it.Lying), it => AssertInside(it.Figure.HeadCentre));

        void OpenWithSpecial()
        {
            data.OnMoveUpdated -= OpenWithSpecial;
            var attacker = data.CurrentAttacker!;
            attacker.CurrentMove = attacker.SpecialCards.First(move => WrestlerParts.ClipOf(move) == special);
            ring.UpdateWrestlersPositions(attacker.Side, from);
        }
    }

    [Fact]
    public void A_fight_that_is_decided_in_a_corner_is_pinned_in_the_middle()
    {
        var fight = new FilmedFight("rook_bastion", "el_voltaje", seed: 1);
        var (data, duel) = (fight.Battle.Data, fight.Performance.Duel);
        data.OnMoveUpdated += () => fight.Battle.Ring.SetWrestlerToCorner(data.CurrentAttacker!.Side);
        for (float time = 0; time < 300 && duel.Clip?.Text.Id != "pin"; time += Frame)
            fight.Play(Frame);

        Assert.Equal("pin", duel.Clip?.Text.Id);
        Assert.InRange(duel.Performers[1 - duel.Attacker].Hips.Length(), 0, 1.7f);
    }

    /// <summary>Otherwise the rules take the wrong one for him who has the ropes behind.</summary>
    [Fact]
    public void A_move_that_changes_sides_says_so()
    {
        static float End(IReadOnlyList<Key> keys) => keys[^1].Pose[Channel.Place];
        foreach (var (id, clip) in Troupe.Instance.Repertoire.Clips)
        {
            if (!clip.Text.IsMove || clip.IsRest || clip.Phase is { Name: "start" } or { Camera: "finisher" })
                continue;
            bool changes = End(clip.Defender) < End(clip.Attacker);
            bool says = clip.Phase.Shifts is EMoveEffect.Switch or EMoveEffect.Pull or EMoveEffect.PushAndSwitch;
            Assert.True(changes == says, id);
        }
    }

    static ESpotMoveType Seen(Duel duel)
    {
        var middle = duel.Stand.Middle;
        bool foeIsOutside = Math.Abs(duel.Performers[1 - duel.Attacker].Hips.X) > Math.Abs(middle.X);
        return Math.Abs(middle.X) < 1 ? Center
            : middle.Z < -1 ? (foeIsOutside ? Corner : InvertedCorner)
            : foeIsOutside ? Ropes
            : InvertedRopes;
    }

    static void AssertInside(Vector3 at) => Assert.InRange(Math.Max(Math.Abs(at.X), Math.Abs(at.Z)), 0, RingSize.Ropes);
}
