using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>Battles against the game itself, in campaigns and events alike: their price, prize and record.</summary>
static class Battles
{
    public static void PayEntry(this Call call, EventBattleDetailDefinition battle) =>
        call.Pay(battle.CurrencyId, battle.Cost);

    /// <summary>Notes a result and grants its rewards: the great ones for the first win, none for a loss.</summary>
    public static Winnings Settle(
        this Call call,
        EventBattleDetailDefinition battle,
        Dictionary<string, BattleRecord> records,
        string matchId,
        int stars
    )
    {
        if (!records.TryGetValue(battle.Id, out var record))
            records[battle.Id] = record = new BattleRecord();
        bool isFirstWin = stars > 0 && !record.IsWon;
        record.LastMatchId = matchId;
        record.Tries++;
        record.Stars = Math.Max(record.Stars, stars);
        call.EarnBattlePoints(stars > 0 ? call.Sheets.BattlePointsPerWin : call.Sheets.BattlePointsPerLoss);
        if (stars == 0)
            return new Winnings();
        record.Wins++;
        return call.Grant(isFirstWin ? battle.FirstRewards : battle.NormalRewards);
    }

    /// <summary>Wins a mastered battle again without fighting it.</summary>
    public static Winnings AutoWin(this Call call, EventBattleDetailDefinition battle, BattleRecord? record, int times)
    {
        Check.That(
            record?.Stars >= call.Game.GameConstants.MAX_BATTLE_RATINGS,
            "NotMastered",
            "Win this battle with all its stars first."
        );
        var step = battle.GetByTimedPlayedCostProgressionDetailDefinition(times);
        if (step == null)
            call.PayEntry(battle);
        else
            call.Pay(step.CurrencyId, step.Amount);
        record.Wins++;
        record.AutoWins++;
        call.Achieve(MilestoneType.AutoWin);
        call.EarnBattlePoints(call.Sheets.BattlePointsPerWin);
        return call.Grant(battle.NormalRewards);
    }
}
