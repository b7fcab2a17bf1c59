using System.Diagnostics;
using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The battle pass: its seasons, their steps, and what the store sells for them.</summary>
public sealed class BattlePassContainerGameData
{
    /// <summary>The tiers of the pass.</summary>
    public enum EType
    {
        None,
        Free,
        Premium,
        BackstageUpgrade,
        Backstage,
        Bonus,
    }

    public BattlePassContainerGameData(GameData game)
    {
        var stopwatch = Stopwatch.StartNew();
        BattlePassTypeGameData = game.BattlePassTypeGameData;
        BattlePassStoreGameData = new(game);
        BattlePassRewardsGameData = new(game);
        BattlePassGameData = new(game, this);
        game.Log(
            "[BattlePassContainerGameData.LoadFromDeserializedObject] Battle Pass container game data loaded "
                + $"successfully in {stopwatch.ElapsedMilliseconds} ms."
        );
    }

    public BattlePassTypeGameData BattlePassTypeGameData { get; }
    public BattlePassStoreGameData BattlePassStoreGameData { get; }
    public BattlePassRewardsGameData BattlePassRewardsGameData { get; }
    public BattlePassGameData BattlePassGameData { get; }
}

/// <summary>The store offers that sell a pass's tiers.</summary>
public sealed class BattlePassStoreGameData(GameData game)
    : Table<IReadOnlyList<BattlePassStoreDetailDefinition>>(game, new("battlePassStore"), row =>
        row.Details("battlePassStoreDetail", detail => new BattlePassStoreDetailDefinition(detail), BadRow.StaysBlank)
    )
{
    public IReadOnlyList<BattlePassStoreDetailDefinition> GetByIdListBattlePassStoreDetailDefinition(string? id) =>
        Find(id) ?? [];

    public BattlePassStoreDetailDefinition GetLastBattlePassStoreDetailDefinition(string? id) =>
        GetByIdListBattlePassStoreDetailDefinition(id).LastOrDefault() ?? new(Row.Blank(Game));
}

/// <summary>One tier on sale.</summary>
public sealed class BattlePassStoreDetailDefinition(Row row)
{
    public BattlePassTypeDefinition? BattlePassTypeDefinition { get; } =
        row.Link("battlePassTypeId", "battlePassType", row.Game.BattlePassTypeGameData.GetByIdBattlePassTypeDefinition);

    public StoreData? StoreData { get; } = row.Link("storeId", "store", row.Game.Stores.GetStoreByStoreId);
    public int PromotionalModalOrder { get; } = row.Int("promotionalModalOrder");
    public int PurchaseModalOrder { get; } = row.Int("purchaseModalOrder");
}

/// <summary>The steps of each pass.</summary>
public sealed class BattlePassRewardsGameData(GameData game)
    : Table<IReadOnlyList<BattlePassRewardsDetailDefinition>>(game, new("battlePassRewards"), row =>
        row.Details("battlePassRewardsDetail", step => new BattlePassRewardsDetailDefinition(step), BadRow.StaysBlank)
    )
{
    public IReadOnlyList<BattlePassRewardsDetailDefinition> GetByIdListBattlePassRewardsDetailDefinition(string? id) =>
        Find(id) ?? [];

    public BattlePassRewardsDetailDefinition GetLastBattlePassRewardsDetailDefinition(string? id) =>
        GetByIdListBattlePassRewardsDetailDefinition(id).LastOrDefault() ?? new(Row.Blank(Game));

    /// <summary>The step that is reached at exactly so many points, whatever the name says.</summary>
    public BattlePassRewardsDetailDefinition GetBattlePassRewardsDetailDefinitionByCampaignChapterId(
        string? id,
        int stepsPoints
    ) =>
        GetByIdListBattlePassRewardsDetailDefinition(id).FirstOrDefault(step => step.StepPoints == stepsPoints)
        ?? new(Row.Blank(Game));
}

/// <summary>One step: the points that reach it, the tier it belongs to, and its reward.</summary>
public sealed class BattlePassRewardsDetailDefinition(Row row)
{
    public int Order { get; } = row.Int("order");
    public int StepPoints { get; } = row.Int("stepPoints");

    public BattlePassTypeDefinition? BattlePassTypeDefinition { get; } =
        row.Link("battlePassTypeId", "battlePassType", row.Game.BattlePassTypeGameData.GetByIdBattlePassTypeDefinition);

    public string RewardPackId { get; } = row.Link("rewardPackId", "rewardPack");

    public IReadOnlyList<RewardPackDetails> RewardPackDetails { get; } =
        row.Game.RewardPackGameData.GetRewardPackDetailsById(row.Text("rewardPackId"));

    public Currency? Currency { get; } = row.Link("currencyId", "currency", row.Game.Currencies.GetCurrencyById);
    public int Amount { get; } = row.Int("amount");

    public bool IsValid => BattlePassTypeDefinition != null;

    public bool HasEnoughPoints(int points) => points >= StepPoints;
}

/// <summary>The seasons.</summary>
public sealed class BattlePassGameData(GameData game, BattlePassContainerGameData container)
    : Table<BattlePassDefinition>(game, new("battlePass"), row => new(row, container))
{
    public bool BattlePassExist(string? battlePassId) => Find(battlePassId) != null;

    /// <summary>The season, or one that never runs.</summary>
    public BattlePassDefinition GetByIdBattlePassDefinition(string? battlePassId) =>
        Find(
            battlePassId,
            "[BattlePassGameData.GetByIdBattlePassDefinition] Could not find battle pass id: {0} in the Battle pass "
                + "sheet definition",
            "[BattlePassGameData.GetByIdBattlePassDefinition] No defined battle pass entries found"
        ) ?? Blank;
}

/// <summary>One season.</summary>
public sealed class BattlePassDefinition(Row row, BattlePassContainerGameData container)
{
    readonly IServerClock _clock = row.Game.Clock;

    public string Id { get; } = row.Text("id");
    public DateTime StartTime { get; } = row.Date("dateStart");
    public DateTime EndTime { get; } = row.Date("dateEnd");
    public DateTime PostViewTime { get; } = row.Date("datePostview");
    public string BattlePassRewardsId { get; } = row.Link("battlePassRewardsId", "battlePassRewards");
    public string BattlePassStoreId { get; } = row.Link("battlePassStoreId", "battlePassStore");
    public string TitleLocalizationId { get; } = row.Text("titleLocalizationId");
    public string DescriptionLocalizationId { get; } = row.Text("descriptionLocalizationId");
    public string BattlePointsLocalizationId { get; } = row.Text("battlePointsLocalizationId");
    public string FeatureAssetsId { get; } = row.Text("featureAssetsId");
    public string BonusRewardPackId { get; } = row.Link("bonusRewardPackId", "rewardPack");
    public int BonusRewardPoints { get; } = row.Int("bonusRewardPoints");
    public int BonusRewardCap { get; } = row.Int("bonusRewardCap");

    public IReadOnlyList<BattlePassRewardsDetailDefinition> BattlePassRewardsDetailDefinitions =>
        container.BattlePassRewardsGameData.GetByIdListBattlePassRewardsDetailDefinition(BattlePassRewardsId);

    public IReadOnlyList<BattlePassStoreDetailDefinition> BattlePassStoreDetailDefinitions =>
        container.BattlePassStoreGameData.GetByIdListBattlePassStoreDetailDefinition(BattlePassStoreId);

    public IReadOnlyList<RewardPackDetails> BonusRewardPackDetails { get; } =
        row.Game.RewardPackGameData.GetRewardPackDetailsById(row.Text("bonusRewardPackId"));

    public bool HasStartTime => StartTime.IsSet();
    public bool HasEndTime => EndTime.IsSet();
    public bool HasPostViewTime => PostViewTime.IsSet();
    public bool HasTitleOverride => TitleLocalizationId.Length > 0;
    public bool HasFeatureAssetsId => FeatureAssetsId.Length > 0;

    /// <summary>The season runs, or its rewards can still be looked at.</summary>
    public bool IsValid =>
        Id.Length > 0
        && (
            HasStartTime && _clock.UtcNow.IsInRange(StartTime, EndTime)
            || HasEndTime && _clock.UtcNow.IsInRange(EndTime, PostViewTime)
        );

    public bool IsPostView =>
        Id.Length > 0 && HasEndTime && HasPostViewTime && _clock.UtcNow.IsInRange(EndTime, PostViewTime);

    /// <summary>Until when it can be climbed, or afterwards be looked at.</summary>
    public DateTime CurrentEndTime => IsPostView ? PostViewTime : EndTime;
}
