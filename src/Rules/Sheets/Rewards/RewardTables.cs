namespace VexoGame.Rules.Sheets;

/// <summary>What each kind of reward is called.</summary>
public sealed class RewardTypeGameData(GameData game)
    : Table<RewardTypeDefinition>(
        game,
        new("rewardType")
        {
            Quiet = true,
            BadRowLine = "[RewardTypeDefinition.LoadFromDeserializedObject] Failed to deserialize object '{0}'",
        },
        row => new(row)
    )
{
    const string Unknown = "[RewardTypeGameData.GetRewardType] Reward type '{0}' not found!";

    public RewardTypeDefinition? GetRewardType(string? id) => Find(id, Unknown, Unknown, Unknown);
}

/// <summary>The name of one kind of reward.</summary>
public sealed class RewardTypeDefinition(Row row)
{
    public string Id { get; } = row.Text("id");
    public string NameLocId { get; } = row.Text("nameLocalizationId");
}

/// <summary>Everything that can be granted, and of which kind it is.</summary>
public sealed class ItemRewardGameData(GameData game)
    : Table<ItemRewardDefinition>(game, new("itemReward") { Quiet = true }, row => new(row))
{
    /// <summary>The reward, or one of an unknown kind.</summary>
    public ItemRewardDefinition GetByIdItemRewardDefinition(string? itemRewardId) =>
        Find(
            itemRewardId,
            "[ItemRewardGameData.GetByIdItemRewardDefinition] Could not find item Reward id: {0} in the itemReward "
                + "sheet definition",
            "[ItemRewardGameData.GetByIdItemRewardDefinition] No defined items rewards entries found"
        ) ?? new();
}

/// <summary>A reward by name: its id is also the item's own, with a suffix for shards and tickets.</summary>
public sealed record ItemRewardDefinition
{
    public const string ShardSuffix = "_Shard";
    public const string TicketSuffix = "_BattlePass_Ticket";

    public ItemRewardDefinition() { }

    public ItemRewardDefinition(Row row)
    {
        Id = row.Text("id");
        RewardType = row.Enum("rewardItemType", ERewardType.UnknownReward, Tidy);
        Rarity = row.Enum("rarity", ERarity.COMMON);
    }

    public string Id { get; init; } = "";
    public ERewardType RewardType { get; init; }
    public ERarity Rarity { get; init; }

    /// <summary>Also reads names in snake case.</summary>
    public static ERewardType GetAndLoadRewardType(string? rewardType) =>
        Enum.TryParse(Tidy(rewardType ?? ""), true, out ERewardType type) ? type : ERewardType.UnknownReward;

    public static ERarity GetAndLoadRarity(string? rarity) =>
        Enum.TryParse(rarity, true, out ERarity read) ? read : ERarity.COMMON;

    static string Tidy(string name) => name.Replace("_", "").Trim();
}

/// <summary>Rewards that are granted together.</summary>
public sealed class RewardPackGameData(GameData game)
    : Table<RewardPackDefinition>(
        game,
        new("rewardPack", BadRow: BadRow.StaysBlank)
        {
            Quiet = true,
            FailedLine = "[RewardPackGameData.LoadFromDeserializedObject] Error parsing RewardPackGameData.",
            BadRowLine = "[RewardPackDefinition.LoadFromDeserializedObject] Error parsing RewardPackDefinition.",
        },
        row => new(row)
    )
{
    public IReadOnlyList<RewardPackDetails> GetRewardPackDetailsById(string? rewardPackId) =>
        Find(rewardPackId)?.Rewards ?? [];

    public RewardPackDefinition GetRewardPackDefinitionById(string? rewardPackId) => Find(rewardPackId) ?? Blank;
}

/// <summary>One pack.</summary>
public sealed class RewardPackDefinition(Row row)
{
    public string Id { get; } = row.Text("id");

    public IReadOnlyList<RewardPackDetails> Rewards { get; } =
        row.Details(
            "rewardPackDetail",
            line => new RewardPackDetails(line),
            BadRow.StaysBlank,
            badRowLine: "[RewardPackDetails.LoadFromDeserializedObject] Error parsing RewardPackDetails."
        );
}

/// <summary>One line of a pack: a fixed amount, or a range when the sheet gives a "max".</summary>
public sealed record RewardPackDetails
{
    public RewardPackDetails(Row row)
    {
        ItemRewardDefinition = row.Game.ItemRewardGameData.GetByIdItemRewardDefinition(
            row.Link("rewardId", "itemReward")
        );
        Probability = row.Int("probability");
        Min = row.Int("min");
        // The sheet's "max" is the first amount that is never granted.
        Max = row.Int("max") - 1;
        Amount = row.Has("max") ? 0 : Min;
    }

    public RewardPackDetails(ItemRewardDefinition reward, int amount)
    {
        ItemRewardDefinition = reward;
        Amount = amount;
    }

    public ItemRewardDefinition ItemRewardDefinition { get; }
    public int Probability { get; }
    public int Min { get; }
    public int Max { get; }
    public int Amount { get; init; }
}
