namespace VexoGame.Rules.Sheets;

/// <summary>How far a player has come with a battle.</summary>
public enum EventBattleStatus
{
    LOCKED,
    IN_PROGRESS,
    WIN,
    LOSE,
}

/// <summary>What wins a battle.</summary>
public enum EVictoryConditionType
{
    DefeatAllEnemies = 1,
    LiveUntilTimeLimit,
    WinBeforeTimeLimit,
    WinByKo,
    WinWithAFinisherMove,
}

/// <summary>Chains of battles; campaign chapters and events name theirs.</summary>
public sealed class EventBattleGameData(GameData game)
    : Table<IReadOnlyList<EventBattleDetailDefinition>>(
        game,
        new("eventBattle") { Tag = "SheetBase", FailedLine = Failed },
        row =>
            row.Details(
                "eventBattleDetail",
                battle => new EventBattleDetailDefinition(battle),
                BadRow.StaysPartly,
                badRowLine: "[EventBattleDetailDefinition.LoadFromDeserializedObject] Error parsing event "
                    + "battle with id {battle}."
            )
    )
{
    const string Failed = "[EventBattleGameData.LoadFromDeserializedObject] Failed to deserialize object";

    public IReadOnlyList<EventBattleDetailDefinition> GetByIdListEventBattleDetailDefinition(string? eventBattleId) =>
        Find(eventBattleId) ?? [];
}

/// <summary>One battle: the opponent, the price, the rules and the rewards.</summary>
public sealed class EventBattleDetailDefinition(Row row)
{
    public string Id { get; } = row.Text("battle");
    public string NameLocalizationId { get; } = row.Name();
    public string DescriptionLocalizationId { get; } = row.Text("descriptionLocalizationId");
    public bool ShowCharactersButton { get; } = row.Idle.Bool("showCharactersButton");
    public bool ShowInfoButton { get; } = row.Idle.Bool("showInfoButton");

    public bool HasCost { get; } = row.Idle.Bool("fightCost");

    /// <summary>Null for a free battle; an empty text is not free.</summary>
    public string? CurrencyId { get; } = row.Has("currencyId") ? row.Link("currencyId", "currency") : null;
    public int Cost { get; } = row.Int("amount");
    public bool UseCostProgression { get; } = row.Bool("useCostProgression");

    public IReadOnlyList<EVictoryConditionType> VictoryConditions { get; } =
        row.Enums<EVictoryConditionType>("victoryCondition");

    /// <summary>Seconds.</summary>
    public float TimeLimit { get; } = row.Float("timeLimit");
    public string OpeningCutsceneId { get; } = row.Link("openingCutsceneId", "cutscene");
    public string ClosingCutsceneId { get; } = row.Link("closingCutsceneId", "cutscene");
    public string NodeAssetsId { get; } = row.Text("nodeAssetsId");
    public string SceneId { get; } = row.Link("sceneId", "scene");

    public Enemy? Enemy { get; } = ReadEnemy(row);

    public IReadOnlyList<RewardPackDetails> FirstRewards { get; } = ReadRewards(row, "firstRewardPackId");
    public string RewardPackId { get; } = row.Text("rewardPackId");
    public IReadOnlyList<RewardPackDetails> NormalRewards { get; } = ReadRewards(row, "rewardPackId");

    /// <summary>Prices that depend on how often the battle was played.</summary>
    public IReadOnlyList<CostProgressionDetailDefinition> ListCostProgression { get; } = ReadCosts(row);
    public string CostProgressionId { get; } = row.Text("costProgressionId");

    public string UnlockRequirementsId { get; } = row.Link("unlockRequirementId", "unlockRequirement");

    public IReadOnlyList<UnlockRequirementDetailDefinition> Requirements { get; } =
        row.Game.UnlockRequirementGameData.GetByIdListUnlockRequirementDefinition(row.Text("unlockRequirementId"));

    public IReadOnlyList<CharacterListRuleDefinition>? CharacterList { get; } = row.CharacterList();

    public bool HasNodeAssetId => NodeAssetsId.Length > 0;
    public bool IsFreeEvent => CurrencyId == null;

    /// <summary>The great rewards until the battle is won, the small ones afterwards.</summary>
    public IReadOnlyList<RewardPackDetails> GetRewards(EventBattleStatus status) =>
        status == EventBattleStatus.WIN ? NormalRewards : FirstRewards;

    public CostProgressionDetailDefinition? GetByTimedPlayedCostProgressionDetailDefinition(int timePlayed) =>
        ListCostProgression.FirstOrDefault(step => step.Times == -1 || step.Times >= timePlayed);

    static Enemy? ReadEnemy(Row row)
    {
        string id = row.Link("enemyPackId", "enemyPack");
        if (id.Length == 0)
            return null;
        var pack = row.Game.EnemyPackGameData.TryGetEntry(id);
        if (pack == null)
            row.Fail("enemyPackId", $"'{id}' is not an enemy pack.");
        return pack?.GetEnemy(0, 0);
    }

    static IReadOnlyList<RewardPackDetails> ReadRewards(Row row, string cell) =>
        row.Game.RewardPackGameData.GetRewardPackDetailsById(row.Link(cell, "rewardPack"));

    static IReadOnlyList<CostProgressionDetailDefinition> ReadCosts(Row row)
    {
        string id = row.Link("costProgressionId", "costProgression");
        var costs = row.Game.CostProgressionGameData;
        if (!row.Bool("useCostProgression") || id.Length == 0)
            return [];
        if (!costs.CostProgressionExist(id))
            row.Fail(
                "costProgressionId",
                $"[EventBattleDetailDefinition.LoadFromDeserializedObject] Could not find cost progression id: {id} in "
                    + "the CostProgression sheet definition"
            );
        return costs.GetByIdListCostProgressionDetailDefinition(id);
    }
}
