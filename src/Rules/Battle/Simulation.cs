using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle;

/// <summary>How a simulated fight went, for whoever stood in the player's corner.</summary>
public readonly record struct FightResult(
    bool IsWon,
    float Seconds,
    int Turns,
    int Breakouts,
    int Stars,
    bool WithHealthStar,
    bool WithFinisher
);

/// <summary>Fights without an arena, at whatever speed the machine has. The same seed gives the same fight.</summary>
public sealed class Simulation(GameData game, ClipLibrary clips)
{
    /// <summary>Long beyond any real fight; only wrestlers who can't hurt each other get here.</summary>
    const float LongestFight = 1800;

    const float Frame = 1 / 50f;

    public FightResult Fight(WrestlerTemplate player, WrestlerTemplate opponent, int seed)
    {
        var random = new SeededRandom(seed);
        var battle = new Battle(
            new BattleContext
            {
                RulesRandom = random,
                AiRandom = random,
                ViewRandom = random,
                Constants = game.GameplayConstants,
                Clips = clips,
            },
            player,
            opponent
        );
        var bot = new SimulatedPlayer(battle);
        int turns = 0;
        battle.Data.OnMoveUpdated += () => turns++;
        while (!battle.IsOver && battle.Timers.Time < LongestFight)
        {
            bot.Step(Frame);
            battle.Step(Frame);
        }
        var rating = BattleRating.Of(battle.Data, battle.Context.Tuning);
        return new(
            rating.Won,
            battle.MatchTimer.GetTimeElapsed(),
            turns,
            battle.Data.BreakoutCount,
            rating.GetStarCount(),
            rating.Health,
            battle.Data.FinisherSuccess
        );
    }
}

/// <summary>Plays as an attentive person does: taps whatever can be tapped, a second after it can be.</summary>
public sealed class SimulatedPlayer(Battle battle)
{
    const float Reaction = 1;

    float _waited;

    public void Step(float seconds)
    {
        var player = battle.Data.PlayerData;
        int special = 0;
        while (special < player.SpecialCards.Count && !battle.Moves.CanUseSpecialMove(false, special))
            special++;
        bool canTap = player.IsFinisherEnabled || special < player.SpecialCards.Count;
        _waited = canTap ? _waited + seconds : 0;
        if (_waited < Reaction)
            return;
        _waited = 0;
        if (player.IsFinisherEnabled)
            battle.Data.OnFinisherCardClicked?.Invoke(false);
        else
            battle.Data.OnSpecialCardClicked?.Invoke(false, special);
    }
}
