using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>
/// Where each asset lies, for tools that ask; the game itself loads assets by their address and never builds this table.
/// </summary>
public sealed class AssetsGameData : Table<AssetDefinition>
{
    public AssetsGameData(GameData game)
        : this(game, new AddressablesGroupsGameData(game)) { }

    AssetsGameData(GameData game, AddressablesGroupsGameData groups)
        : base(game, new("assets"), row => new(row, groups)) => AddressablesGroupsGameData = groups;

    public AddressablesGroupsGameData AddressablesGroupsGameData { get; }

    public override JsonMap SourceData => OwnSheet;

    public int NumberOfAssets => Entries.Count;

    /// <summary>Whether there is an asset of that id, whatever the name says.</summary>
    public bool CampaignExist(string? campaignId) => Find(campaignId) != null;

    public AssetDefinition? GetByIdAssetsDefinition(string? assetId) =>
        Find(
            assetId,
            "[AssetsGameData.GetByIdAssetsDefinition] Could not find asset id: {0}",
            "[AssetsGameData.GetByIdAssetsDefinition] No defined asset entries found"
        );
}

/// <summary>One asset: its address, and the group that it is packed with.</summary>
public sealed class AssetDefinition(Row row, AddressablesGroupsGameData groups)
{
    public string? Id { get; } = row.TextOrNull("id");
    public string? Path { get; } = row.TextOrNull("path");

    public AddressableGroupDetailDefinition AddressableGroup { get; } =
        groups.GetByIdAddressableGroupDetailDefinition(row.Text("group"));

    public IReadOnlyList<string> Labels { get; } = row.Texts("label");
}

/// <summary>How assets are packed into bundles, group by group.</summary>
public sealed class AddressablesGroupsGameData(GameData game)
    : Table<AddressableGroupDetailDefinition>(game, new("addressablesGroups"), row => new(row))
{
    public override JsonMap SourceData => OwnSheet;

    /// <summary>The group, or a blank one.</summary>
    public AddressableGroupDetailDefinition GetByIdAddressableGroupDetailDefinition(string? addressableGroupId) =>
        Find(addressableGroupId) ?? new(Row.Blank(Game));
}

/// <summary>One group's settings.</summary>
public sealed class AddressableGroupDetailDefinition(Row row)
{
    public string? Id { get; } = row.TextOrNull("id");
    public string? GroupName { get; } = row.TextOrNull("groupName");
    public string? TemplateType { get; } = row.TextOrNull("templateType");
    public string? BundleMode { get; } = row.TextOrNull("bundleMode");
}
