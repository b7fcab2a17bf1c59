namespace VexoGame.Rules.Sheets;

/// <summary>The portraits that players can show of themselves.</summary>
public sealed class ItemAvatarGameData(GameData game)
    : Table<ItemAvatarDefinition>(
        game,
        new("itemAvatar")
        {
            Quiet = true,
            BadRowLine = "[ItemAvatarDefinition.LoadFromDeserializedObject] Error parsing ItemAvatarDefinition.",
        },
        row => new(row)
    )
{
    public IReadOnlyList<ItemAvatarDefinition> GetItemAvatarDefinitions => [.. Entries.Values];

    public ItemAvatarDefinition? GetItemAvatarDefinition(string? avatarId) =>
        Find(
            avatarId,
            "[ItemAvatarGameData.GetItemAvatarDefinition] Could not find avatar id: {0}",
            "[ItemAvatarGameData.GetItemAvatarDefinition] No defined avatar entries found"
        );

    /// <summary>The first avatar with the picture, or one without any.</summary>
    public ItemAvatarDefinition GetItemAvatarByAssetId(string? assetId) =>
        Entries.Values.FirstOrDefault(avatar => avatar.AssetId == assetId) ?? Blank;
}

/// <summary>One portrait and its price.</summary>
public sealed class ItemAvatarDefinition(Row row)
{
    public string Id { get; } = row.Text("id");
    public string AssetId { get; } = row.Text("assetsId");
    public Currency? Currency { get; } =
        row.Link("currencyId", "currency", row.Game.Currencies.GetCurrencyById, needed: row.Int("cost") > 0);
    public int Cost { get; } = row.Int("cost");
}
