namespace VexoGame.Rules.Sheets;

/// <summary>What the inbox needs to know of its messages.</summary>
public sealed class InboxGameData(GameData game)
{
    public InboxCategoryGameData InboxCategoryGameData { get; } = new(game);
}

/// <summary>The kinds of inbox messages.</summary>
public sealed class InboxCategoryGameData(GameData game)
    : Table<InboxCategoryDefinition>(
        game,
        new("inboxCategory")
        {
            Quiet = true,
            FailedLine = "[InboxCategoryGameData.LoadFromDeserializedObject] Error while deserialize object.",
            BadRowLine =
                "[InboxCategoryDefinition.LoadFromDeserializedObject] Error while loading json data for inbox category "
                + "id '{0}'",
        },
        row => new(row)
    )
{
    const string Unknown =
        "[InboxCategoryGameData.GetByIdInboxCategoryDefinition] Could not find inbox category id: {0} in the "
        + "inboxCategory sheet definition";

    public int NumberOfInboxCategories => Entries.Count;

    public bool InboxCategoryExist(string? inboxCategoryId) =>
        Find(
            inboxCategoryId,
            noRows: "[InboxCategoryGameData.InboxCategoryExist] No defined inbox category entries found"
        ) != null;

    public InboxCategoryDefinition? GetByIdInboxCategoryDefinition(string? inboxCategoryId) =>
        Find(
            inboxCategoryId,
            Unknown,
            "[InboxCategoryGameData.GetByIdInboxCategoryDefinition] No defined inbox category entries found",
            Unknown
        );
}

/// <summary>One kind of message, with its icon.</summary>
public sealed class InboxCategoryDefinition(Row row)
{
    public string Id { get; } = row.Text("id");
    public string IconAssetsId { get; } = row.Text("iconAssetsId", "inbox");
}
