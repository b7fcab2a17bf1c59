namespace VexoGame.Rules.Battle.Moves;

/// <summary>Rounds of several moves: how many a wrestler gets before the other's turn.</summary>
public sealed partial class RoundResolver
{
    const int BaseNumberOfMoves = 3;
    const int MaxNumberOfMoves = 6;
    const float StartExpectedSpeed = 1000;

    /// <summary>How likely a round is to have from two moves less than usual to two more, at equal speeds.</summary>
    static readonly float[] _streakChances = [0.05f, 0.3f, 0.3f, 0.3f, 0.05f];

    /// <summary>A faster attacker does more moves in a row. The action meters, which give the turns, don't ask.</summary>
    public int ResolveNumberOfMoves()
    {
        if (data is not { CurrentAttacker: { } attacker, CurrentDefender: { } defender })
            return BaseNumberOfMoves;
        int level = Math.Max(attacker.WrestlerTemplate.GetLevel(), defender.WrestlerTemplate.GetLevel());
        // 2.2 more for each level, not 2.2 times as much: that would soon make every real speed count for nothing.
        float expectedSpeed = StartExpectedSpeed + 2.2f * (level - 1);
        float shift = 10 * (attacker.GetSpeed() - defender.GetSpeed()) / (2 * expectedSpeed);

        float draw = context.RulesRandom.Next01();
        int streak = 0;
        while (streak < _streakChances.Length - 1 && draw >= _streakChances[streak])
            draw -= _streakChances[streak++];
        // Where the draw lies within its chance decides whether a part of a move makes a whole one.
        float moves = BaseNumberOfMoves - 2 + streak + draw / _streakChances[streak] + shift;
        return (int)Math.Clamp(moves, 1, MaxNumberOfMoves);
    }
}
