using VexoGame.Base;

namespace VexoGame.Tests.Rules.Battle;

public class RandomTapperTests
{
    const int Fights = 3000;

    /// <summary>Taps, pauses and forfeits at any moment and in any order: every fight still comes to an end.</summary>
    [Fact]
    public void No_sequence_of_taps_hangs_a_fight()
    {
        for (int seed = 0; seed < Fights; seed++)
        {
            try
            {
                Fight(new SeededRandom(seed));
            }
            catch (Exception e)
            {
                Assert.Fail($"Seed {seed}: {e.Message}\n{e.StackTrace}");
            }
        }
    }

    static void Fight(SeededRandom random)
    {
        var fight = new TestFight(AnyFighter(), AnyFighter(), context =>
            context with
            {
                RulesRandom = random,
                AiRandom = random,
            }
        );
        var data = fight.Data;
        float tapsPerStep = random.Next01() * 0.5f;
        float step = 0.01f + random.Next01() * 0.1f;
        bool mayGiveUp = random.Next(0, 10) == 0;
        for (int i = 0; !fight.Battle.IsOver; i++)
        {
            Assert.True(fight.Time < 400, $"still in {data.LastState} after turns {fight.Turns}");
            if (random.Next01() < tapsPerStep)
                Tap();
            if (data.IsGamePause && random.Next(0, 3) == 0)
                data.ResumeGameEvent?.Invoke();
            fight.Battle.Step(step);
        }
        Assert.True(data.BreakoutCount <= 2);
        Assert.True(data.Winner == null || data.Loser == data.GetOpponentOf(data.Winner));
        Assert.True(
            data.Winner == null || data.PlayerData.StatusEffects.Count + data.OpponentData.StatusEffects.Count == 0
        );

        Fighter AnyFighter() =>
            new(
                Strength: random.Next(50, 500),
                Speed: random.Next(1, 400),
                Charisma: random.Next(0, 400),
                Moves: random.Next(0, 2) == 0 ? "plain" : "tricky"
            );

        void Tap()
        {
            bool isAI = random.Next(0, 3) == 0;
            switch (random.Next(0, mayGiveUp ? 41 : 40))
            {
                case < 25:
                    data.OnSpecialCardClicked?.Invoke(isAI, random.Next(0, 3));
                    break;
                case < 35:
                    data.OnFinisherCardClicked?.Invoke(isAI);
                    break;
                case < 40:
                    data.PauseGameEvent?.Invoke();
                    break;
                default:
                    fight.Battle.Forfeit();
                    break;
            }
        }
    }
}
