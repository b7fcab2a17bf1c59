namespace VexoGame.Rules.Sheets;

/// <summary>The cards that are spent on better moves.</summary>
public sealed class ItemMoveData(GameData game)
    : Table<ItemMoveDetailsData>(
        game,
        new("itemMove") { FailedLine = "[ItemMoveData.LoadFromDeserializedObject] Error while loading json data." },
        row => new(row)
    )
{
    public ItemMoveDetailsData? GetItemMoveDetailsDataById(string? itemMoveId) =>
        Find(
            itemMoveId,
            "[ItemMoveData.GetItemMoveDetailsDataById] Could not find item move id: {0} in the itemMove "
                + "sheet definition",
            "[ItemMoveData.GetItemMoveDetailsDataById] No defined item move entries found"
        );
}

/// <summary>One kind of move card.</summary>
public sealed class ItemMoveDetailsData(Row row) : ItemDataBase(row, ERewardType.MoveItemReward);
