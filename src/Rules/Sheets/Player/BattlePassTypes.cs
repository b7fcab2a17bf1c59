using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The tiers of the battle pass, each also a ticket that can be granted.</summary>
public sealed class BattlePassTypeGameData(GameData game)
    : Table<BattlePassTypeDefinition>(game, new("battlePassType"), row => new(row))
{
    public BattlePassTypeDefinition? GetByIdBattlePassTypeDefinition(string? battlePassTypeId) =>
        Find(
            battlePassTypeId,
            "[BattlePassTypeGameData.GetByIdBattlePassTypeDefinition] Could not find battle pass id: {0} in the Battle "
                + "pass sheet definition",
            "[BattlePassTypeGameData.GetByIdBattlePassTypeDefinition] No defined battle pass entries found"
        );
}

/// <summary>One tier, and the tiers whose rewards it opens.</summary>
public sealed class BattlePassTypeDefinition : ItemDataBase
{
    public BattlePassTypeDefinition(Row row)
        : base(row, ERewardType.BattlePassTicket)
    {
        TypeId = row.RequiredEnum<BattlePassContainerGameData.EType>("id");
        IncludedRewards = row.Enums<BattlePassContainerGameData.EType>("includedRewards", required: true);
        RarityType = ERarity.UNKNOWN;
        AffinityType = EAffinityType.NEUTRAL;
        if (!row.Has("smallAssetsId"))
            SmallAssetId = $"Reward_Icon_{Id}{ItemRewardDefinition.TicketSuffix}";
    }

    public string Id => ItemId;
    public BattlePassContainerGameData.EType TypeId { get; }
    public IReadOnlyList<BattlePassContainerGameData.EType> IncludedRewards { get; }

    public bool CheckIsUnlockPerTicketType(BattlePassContainerGameData.EType battlePassType)
    {
        if (IncludedRewards.Count > 0)
            return IncludedRewards.Contains(battlePassType);
        Logger.LogError("[BattlePassTypeDefinition.FindRewardType] No rewards types entries found");
        return true;
    }
}
