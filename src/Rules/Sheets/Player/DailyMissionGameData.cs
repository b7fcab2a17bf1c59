using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>How often a set of missions begins anew.</summary>
public enum ERefreshBehavior
{
    Daily,
    Weekly,
    Monthly,
    AllTime,
    Unknown,
}

/// <summary>What a mission counts.</summary>
public enum MilestoneType
{
    Spend,
    ImproveLevel,
    ImproveRank,
    PVEBattle,
    PVPBattle,
    CampaignBattle,
    BuyPack,
    ImproveGearTier,
    ImproveMove,
    CompleteMissions,
    EquipGear,
    AutoWin,
    FarmingBattle,
    SetupProfile,
    Unknown,
}

/// <summary>How a battle must go for a mission.</summary>
public enum Result
{
    None,
    WinBattle,
    EnterBattle,
    LoseBattle,
    RetreatBattle,
}

/// <summary>The sets of missions.</summary>
public sealed class DailyMissionGameData(GameData game, DailyMissionItemGameData missions)
    : Table<DailyMissionDefinition>(
        game,
        new("dailyMission", BadRow: BadRow.StaysPartly)
        {
            BadRowLine =
                "[DailyMissionDefinition.LoadFromDeserializedObject] Error while deserializing Daily Mission: '{0}'",
        },
        row => new(row, missions)
    )
{
    public DailyMissionItemGameData DailyMissionItemGameData => missions;

    /// <summary>The set, or one without missions.</summary>
    public DailyMissionDefinition GetByIdDailyMissionDefinition(string? dailyMissionId) =>
        Find(
            dailyMissionId,
            "[DailyMissionGameData.GetByIdDailyMissionDefinition] Could not find daily mission id: {0}",
            "[DailyMissionGameData.GetByIdDailyMissionDefinition] No defined daily mission entries found"
        ) ?? Blank;
}

/// <summary>One set: its missions, its dates and the players it is for.</summary>
public sealed class DailyMissionDefinition(Row row, DailyMissionItemGameData missions)
{
    readonly GameData _game = row.Game;

    public string Id { get; } = row.Text("id");
    public DateTime StartTime { get; } = row.Date("dateStart");
    public DateTime EndTime { get; } = row.Date("dateEnd");
    public string TabAssetsId { get; } = row.Text("tabAssetsId");

    /// <summary>A title in place of the usual one.</summary>
    public string LocalizationId { get; } = row.Text("localizationId");

    public IReadOnlyList<DailyMissionItemDetailDefinition> DailyMissionItemDetailDefinitions { get; } =
        missions.GetByIdListDailyMissionItemDetailDefinition(row.Link("dailyMissionItemId", "dailyMissionItem"));

    public ERefreshBehavior RefreshBehavior { get; } = row.Enum("refreshBehavior", ERefreshBehavior.Unknown);

    /// <summary>The groups of players who see the set; none means everybody.</summary>
    public IReadOnlyList<string> Segments { get; } = row.Texts("segmentsConfigIds");

    public bool HasStartTime => StartTime.IsSet();
    public bool HasEndTime => EndTime.IsSet();
    public bool HasTitleOverride => LocalizationId.Length > 0;
    public string RefreshBehaviorString => RefreshBehavior.ToString().ToLowerInvariant();

    /// <summary>When what was done is forgotten, collected or not; not set if that never happens.</summary>
    public DateTime RefreshTime
    {
        get
        {
            var now = _game.Clock.UtcNow;
            var next = RefreshBehavior switch
            {
                ERefreshBehavior.Daily => now.NextDay(),
                ERefreshBehavior.Weekly => now.Next(DayOfWeek.Monday),
                ERefreshBehavior.Monthly => now.Date.AddDays(1 - now.Day).AddMonths(1),
                _ => EndTime,
            };
            return HasEndTime && EndTime < next ? EndTime : next;
        }
    }

    public bool IsValid(IReadOnlySet<string> currentUserSegments) =>
        HasStartTime && _game.Clock.UtcNow.IsInRange(StartTime, EndTime) && IsValidUserSegment(currentUserSegments);

    public bool IsValidUserSegment(IReadOnlySet<string> currentUserSegments) =>
        Segments.Count == 0 || Segments.Any(currentUserSegments.Contains);

    /// <summary>The mission, or one that asks for nothing.</summary>
    public DailyMissionItemDetailDefinition GetByIdDailyMissionItemDetailDefinition(string? internalId)
    {
        var mission = DailyMissionItemDetailDefinitions.FirstOrDefault(mission => mission.InternalId == internalId);
        if (mission == null && !string.IsNullOrEmpty(internalId))
            _game.LogError(
                DailyMissionItemDetailDefinitions.Count == 0
                    ? "[DailyMissionDefinition.GetByIdDailyMissionItemDetailDefinition] No defined Daily Mission "
                        + "ItemDetailDefinitions entries found"
                    : "[DailyMissionDefinition.GetByIdDailyMissionItemDetailDefinition] Could not find daily Mission "
                        + $"id: {internalId} in the dailyMission sheet definition"
            );
        return mission ?? new(Row.Blank(_game));
    }
}

/// <summary>The missions of each set, in order.</summary>
public sealed class DailyMissionItemGameData(GameData game)
    : Table<IReadOnlyList<DailyMissionItemDetailDefinition>>(game, new("dailyMissionItem") { Quiet = true }, row =>
        [
            .. row.Details(
                    "dailyMissionItemDetail",
                    mission => new DailyMissionItemDetailDefinition(mission),
                    BadRow.StaysPartly
                )
                .OrderBy(mission => mission.Order),
        ]
    )
{
    public IReadOnlyList<DailyMissionItemDetailDefinition> GetByIdListDailyMissionItemDetailDefinition(string? id) =>
        Find(id) ?? [];

    /// <summary>The first mission of any set with the id, or one that asks for nothing.</summary>
    public DailyMissionItemDetailDefinition GetByInternalIdDailyMissionItemDetailDefinition(string? internalId)
    {
        var mission = Entries
            .Values.SelectMany(list => list)
            .FirstOrDefault(mission => mission.InternalId == internalId);
        if (mission == null && !string.IsNullOrEmpty(internalId))
            Game.LogError($"[DailyMissionItemGameData] Could not find the mission '{internalId}'");
        return mission ?? new(Row.Blank(Game));
    }
}

/// <summary>One mission: what to do, how often, and what it pays.</summary>
public sealed class DailyMissionItemDetailDefinition(Row row)
{
    /// <summary>The set it belongs to.</summary>
    public string DailyMissionId { get; } = row.Key;
    public string InternalId { get; } = row.Text("internalId");
    public int Order { get; } = row.Int("order");
    public string NameLocalizationId { get; } = row.Name();
    public string DescriptionLocalizationId { get; } = row.Name("description");
    public MilestoneType MilestoneType { get; } = row.Enum("milestoneType", MilestoneType.Unknown);

    /// <summary>The campaign or event to fight in; at most one is set, by what the mission counts.</summary>
    public CampaignDefinition? CampaignDefinition { get; } =
        Target(
            row,
            MilestoneType.CampaignBattle,
            "campaignId",
            "campaign",
            row.Game.CampaignGameData.GetByIdCampaignDefinition
        );

    public EventData? FarmingEventData { get; } =
        Target(row, MilestoneType.FarmingBattle, "farmingEventId", "pveEvent", row.Game.EventsGameData.GetEvent);

    public PvpEventData? PvpEventData { get; } =
        Target(row, MilestoneType.PVPBattle, "pvpEventId", "pvpEvent", row.Game.PvpEventsGameData.GetByIdPvpEventData);

    public EventData? PveEventData { get; } =
        Target(row, MilestoneType.PVEBattle, "pveEventId", "pveEvent", row.Game.EventsGameData.GetEvent);

    public string ItemType { get; } = row.Idle.Text("itemType");

    /// <summary>What alone counts: the currency that is spent, the offer bought, or the wrestler who gets better.</summary>
    public string ItemId { get; } =
        row.Enum("milestoneType", MilestoneType.Unknown) switch
        {
            MilestoneType.Spend => row.Link("itemId", "currency"),
            MilestoneType.BuyPack => row.Link("itemId", "store"),
            MilestoneType.ImproveLevel or MilestoneType.ImproveRank => row.Link("itemId", "character"),
            MilestoneType.ImproveGearTier or MilestoneType.EquipGear => row.Link("itemId", "character"),
            MilestoneType.ImproveMove => row.Link("itemId", "character"),
            _ => "",
        };

    public Result Result { get; } = row.Enum<Result>("result");

    public int Amount { get; } = (IsSpending(row) ? row : row.Idle).Int("amount", needed: IsSpending(row));
    public int Count { get; } = (IsSpending(row) ? row.Idle : row).Int("count");

    /// <summary>How much to spend, or how often to do the rest.</summary>
    public int Goal => Math.Max(1, MilestoneType == MilestoneType.Spend ? Amount : Count);

    public string RewardPackId { get; } = row.Link("rewardPackId", "rewardPack", needed: true);

    public IReadOnlyList<RewardPackDetails> RewardPackDetails { get; } =
        row.Game.RewardPackGameData.GetRewardPackDetailsById(row.Text("rewardPackId"));

    public bool CompleteRequirement { get; } = row.Idle.Bool("completeRequirement");

    public bool IsValid => InternalId.Length > 0;

    static bool IsSpending(Row row) => row.Enum("milestoneType", MilestoneType.Unknown) == MilestoneType.Spend;

    static T? Target<T>(Row row, MilestoneType type, string cell, string sheet, Func<string, T?> find)
        where T : class =>
        row.Enum("milestoneType", MilestoneType.Unknown) == type ? row.Link(cell, sheet, find) : null;
}
