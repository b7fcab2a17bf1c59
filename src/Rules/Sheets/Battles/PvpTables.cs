using System.Globalization;

namespace VexoGame.Rules.Sheets;

/// <summary>How far apart in strength opponents may be.</summary>
public sealed class MatchmakingData(GameData game)
    : Table<MatchmakingRulesData>(
        game,
        new("matchmakingRules", BadSheet.KeepsRowsBefore)
        {
            Required = true,
            ById = true,
            DoneLine = "MatchmakingRulesData parsing successfully!",
            FailedLine = "[MatchmakingData] Error while deserializing the matchmaking rules.",
        },
        row => new(row)
    )
{
    public IReadOnlyDictionary<string, MatchmakingRulesData> GetRulesData() => Entries;
}

/// <summary>One set of matchmaking rules.</summary>
public sealed class MatchmakingRulesData(Row row)
{
    public string ID { get; } = row.Text("id");

    /// <summary>Spelled as the sheet spells it.</summary>
    public int StardardDeviation { get; } = row.Int("stardardDeviation");
    public int BaseDeviation { get; } = row.Int("baseDeviation");
}

/// <summary>The ladders of leagues that players climb against each other.</summary>
public sealed class PvpLeaguesData(GameData game)
    : Table<IReadOnlyList<PvpLeagueDetailData>>(
        game,
        new("pvpLeague") { Quiet = true, FailedLine = "[PvpLeaguesData] Error parsing data." },
        row =>
            row.Has("pvpLeagueDetail")
                ? row.Details("pvpLeagueDetail", league => new PvpLeagueDetailData(league), BadRow.StaysBlank)
                : null
    )
{
    public IReadOnlyList<PvpLeagueDetailData> GetByIdListPvpLeagueDetailData(string? pvpLeagueId) =>
        Find(
            pvpLeagueId,
            "[PvpLeaguesData.GetByIdListPvpLeagueDetailData] Could not find pvp league id: {0} in the pvp league sheet "
                + "definition",
            "[PvpLeaguesData.GetByIdListPvpLeagueDetailData] No defined pvp league entries found"
        ) ?? [];

    /// <summary>The greatest order; "0" without a ladder, null for a ladder without leagues.</summary>
    public string? GetLastLeagueRank(string? leagueId) =>
        Find(leagueId) is { } ladder
            ? ladder.MaxBy(league => int.TryParse(league.Order, out int order) ? order : 0)?.Order
            : "0";
}

/// <summary>One league of a ladder.</summary>
public sealed class PvpLeagueDetailData(Row row)
{
    public string Rank { get; } = row.Text("rank");
    public string Order { get; } = row.Text("order");
    public int PointsRequirement { get; } = row.Int("pointsRequirement");
    public int PlayerLimit { get; } = row.Int("playerLimit");
    public string NameLocalizationId { get; } = row.Text("nameLocalizationId");
    public string RewardPackId { get; } = row.Link("rewardPackId", "rewardPack");

    /// <summary>The points as a text; screens that know the next league show a range instead.</summary>
    public string IntervalPointsRequirement => PointsRequirement.ToString(CultureInfo.InvariantCulture);
}

/// <summary>The contests of players against players.</summary>
public sealed class PvpEventsData(GameData game)
    : Table<PvpEventData>(
        game,
        new("pvpEvent", BadSheet.KeepsRowsBefore, BadRow.StaysBlank)
        {
            Required = true,
            ById = true,
            DoneLine = "EventData parsing successfull!",
        },
        row => new(row)
    )
{
    public IReadOnlyDictionary<string, PvpEventData> GetEventsData => Entries;

    /// <summary>Whether some contest has begun a few minutes ago.</summary>
    public bool IsAnyEventStarted => Entries.Values.Any(data => data.HasJustStarted);

    public bool TryGetEvent(string? eventID, out PvpEventData? eventData) => (eventData = Find(eventID)) != null;

    public PvpEventData? GetByIdPvpEventData(string? pvpEventId) =>
        Find(
            pvpEventId,
            "[PvpEventsData.GetByIdPvpEventData] Could not find pvp event id: {0}",
            "[PvpEventsData.GetByIdPvpEventData] No defined pvp event entries found"
        );
}

/// <summary>One contest: its entry price, its points and its ladders.</summary>
public sealed class PvpEventData : BaseEventData
{
    public PvpEventData(Row row)
        : base(row, EventType.PVPEVENT, "")
    {
        var costs = row.Game.CostProgressionGameData;
        CostProgressionId = row.Link("costProgressionId", "costProgression");
        if (row.Has("costProgressionId") && !costs.CostProgressionExist(CostProgressionId))
            row.Fail(
                "costProgressionId",
                $"[PvpEventData] Could not find cost progression id: {CostProgressionId} in the CostProgression sheet "
                    + "definition"
            );
        CostProgressionDetails = costs.GetByIdListCostProgressionDetailDefinition(CostProgressionId).FirstOrDefault();
        ChallengerRefreshCost = row.Int("challengerRefreshCost");
        CurrencyId = row.Link("currencyId", "currency");
        RewardPackId = row.Link("rewardPackId", "rewardPack");
        ClearBoardPointsReward = row.Int("clearBoardPointsReward");
        RatingStarPoint = row.Int("ratingStarPoint");
        WinBattlePoint = row.Int("winBattlePoint");
        ComplyConditionsPoint = row.Int("complyConditionsPoint");
        PvpLeagueId = row.Link("pvpLeagueId", "pvpLeague");
        MatchmakingRulesId = row.Link("matchmakingRulesId", "matchmakingRules");
        StepRewardId = row.Link("stepRewardId", "stepReward");
    }

    public string CostProgressionId { get; }
    public CostProgressionDetailDefinition? CostProgressionDetails { get; }
    public int ChallengerRefreshCost { get; }
    public string CurrencyId { get; }
    public string RewardPackId { get; }
    public int ClearBoardPointsReward { get; }
    public int RatingStarPoint { get; }
    public int WinBattlePoint { get; }
    public int ComplyConditionsPoint { get; }
    public string PvpLeagueId { get; }
    public string MatchmakingRulesId { get; }
    public string StepRewardId { get; }
}
