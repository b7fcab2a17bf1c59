using System.Numerics;
using VexoGame.Base;
using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Battle;

public class RingTests
{
    const WrestlerType Player = WrestlerType.Player;

    /// <summary>
    /// From the middle, with the player on the left: where a row of moves by the player takes the two.
    /// </summary>
    [Theory]
    [InlineData(ETileType.Right, ESpotType.Left, EMoveEffect.Push)]
    [InlineData(ETileType.Right, ESpotType.Right, EMoveEffect.PushAndSwitch)]
    [InlineData(ETileType.Left, ESpotType.Right, EMoveEffect.Pull)]
    [InlineData(ETileType.Center, ESpotType.CornerTopLeft, EMoveEffect.Turn45Left)]
    [InlineData(ETileType.CornerBottomRight, ESpotType.CornerTopLeft, EMoveEffect.Turn45Left, EMoveEffect.Push)]
    [InlineData(ETileType.Center, ESpotType.Bottom, EMoveEffect.Turn90Right)]
    [InlineData(ETileType.RightOut, ESpotType.Top, EMoveEffect.Push, EMoveEffect.Push)]
    [InlineData(ETileType.LeftOut, ESpotType.Bottom, EMoveEffect.Pull, EMoveEffect.Push, EMoveEffect.Pull)]
    [InlineData(ETileType.RightOut, ESpotType.Top, EMoveEffect.PushAndSwitch, EMoveEffect.Pull)]
    [InlineData(ETileType.Right, ESpotType.Left, EMoveEffect.Push, EMoveEffect.Push)]
    [InlineData(ETileType.Right, ESpotType.Left, EMoveEffect.Push, EMoveEffect.Turn90Left)]
    [InlineData(ETileType.Center, ESpotType.Right, EMoveEffect.Push, EMoveEffect.Pull)]
    [InlineData(ETileType.Center, ESpotType.Right, EMoveEffect.PushAndSwitch, EMoveEffect.Push)]
    [InlineData(ETileType.Right, ESpotType.Left, EMoveEffect.PushAndSwitch, EMoveEffect.Pull)]
    public void Moves_shift_the_pair(ETileType tile, ESpotType spot, params EMoveEffect[] effects)
    {
        var ring = new RingTileController(new SeededRandom(1), 6) { HasWaysOut = tile >= ETileType.TopOut };
        foreach (var effect in effects)
            ring.ProcessMove(Player, effect);
        Assert.Equal((tile, spot), (ring.Tile, ring.GetWrestlerSpot(Player)));
    }

    [Fact]
    public void Wherever_they_are_sent_they_stand_in_the_ring_and_close()
    {
        var ring = new RingTileController(new SeededRandom(1), 6);
        foreach (
            var position in Enum.GetValues<EMovePositionType>().SelectMany(position => Enumerable.Repeat(position, 20))
        )
        {
            ring.UpdateWrestlersPositions(Player, position);
            ESpotMoveType? expected = position switch
            {
                EMovePositionType.ForceCenter => ESpotMoveType.Center,
                EMovePositionType.ForceRopes => ESpotMoveType.Ropes,
                EMovePositionType.ForceRopesInverted => ESpotMoveType.InvertedRopes,
                EMovePositionType.ForceCorner => ESpotMoveType.Corner,
                EMovePositionType.ForceCornerInverted => ESpotMoveType.InvertedCorner,
                _ => null,
            };
            var player = ring.GetStandingPoint(Player);
            var ai = ring.GetStandingPoint(WrestlerType.AI);
            Assert.Equal(expected ?? ring.GetSpotMoveType(Player), ring.GetSpotMoveType(Player));
            Assert.InRange(Vector3.Distance(player, ai), 0.8f, 0.9f);
            Assert.All((float[])[player.X, player.Z, ai.X, ai.Z], metres => Assert.InRange(metres, -3, 3));
        }
    }

    /// <summary>One move is done on the floor; then both climb back, whoever did it first, and stand at the ropes.</summary>
    [Fact]
    public void Who_is_driven_over_the_ropes_fights_on_outside_and_both_climb_back()
    {
        var fight = new TestFight(new(Moves: "rough"), new());
        var (ring, animation) = (fight.Battle.Ring, fight.Battle.Animation);
        string seen = "";
        foreach (var driver in (CharacterAnimatorController[])[animation.Player, animation.AI])
            driver.OnStarted += (_, state) =>
                seen +=
                    state == AnimationState.EnterStage ? $"{driver.Side} climbs {driver.Animator.BlendTrigger}, " : "";
        animation.OnClipStarted += () => seen += animation.Player.Animator.Clip.Id == "over" ? "over, " : "";
        animation.OnPresentationFinished += () => ring.ProcessMove(Player, EMoveEffect.Push);

        fight.RunUntil(() => ring.IsOutside);
        Assert.Equal(-1.3f, ring.GetStandingPoint(Player).Y);
        fight.RunUntil(() => !ring.IsOutside);
        Assert.Equal("PA", fight.Turns);
        Assert.Equal(100, fight.Data.PlayerData.WrestlerTemplate.GetDamageDealt);
        Assert.Equal("over, AI climbs 1, Player climbs 0, ", seen);
        Assert.True(ring.IsOnRopes(WrestlerType.AI));

        fight.RunUntil(() => fight.Battle.IsOver);
        Assert.Equal(1, seen.Split("over").Length - 1);
    }

    /// <summary>A special, and a pin, take both back at once.</summary>
    [Fact]
    public void What_needs_the_ring_is_done_in_the_middle_of_it()
    {
        foreach (bool isBeaten in (bool[])[false, true])
        {
            var fight = new TestFight(new(Moves: "rough"), new(Health: isBeaten ? 100 : 1000));
            var ring = fight.Battle.Ring;
            fight.Battle.Animation.OnPresentationFinished += () => ring.ProcessMove(Player, EMoveEffect.Push);
            fight.RunUntil(() => ring.IsOutside);
            if (!isBeaten)
            {
                fight.Data.PlayerData.Hype.IncreaseHype(1000);
                fight.Data.OnSpecialCardClicked?.Invoke(false, 0);
            }
            fight.RunUntil(() =>
                isBeaten ? fight.Counts != "" : fight.Data.CurrentAttacker?.CurrentMove?.IsSpecialCard == true
            );
            fight.Battle.Step(0.1f);
            Assert.True(ring.IsOnCenter);
        }
    }

    /// <summary>It stops the fight to explain it, and nobody may hang in the air then.</summary>
    [Fact]
    public void A_tutorial_stays_in_the_ring()
    {
        var fight = new TestFight(new(Moves: "rough"), new(), context =>
            context with
            {
                IsTutorialRunning = () => true,
            }
        );
        var ring = fight.Battle.Ring;
        fight.Battle.Animation.OnPresentationFinished += () => ring.ProcessMove(Player, EMoveEffect.Push);
        bool hasLeft = false;
        fight.RunUntil(() => (hasLeft |= ring.IsOutside) || fight.Battle.IsOver);
        Assert.False(hasLeft);
    }
}
