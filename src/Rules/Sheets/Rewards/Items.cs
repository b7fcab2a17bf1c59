namespace VexoGame.Rules.Sheets;

/// <summary>How rare a wrestler or an item is.</summary>
public enum ERarity
{
    COMMON,
    UNCOMMON,
    RARE,
    EPIC,
    LEGENDARY,
    UNKNOWN,
}

/// <summary>The three schools that beat each other in a circle, and none.</summary>
public enum EAffinityType
{
    AFFINITY1,
    AFFINITY2,
    AFFINITY3,
    NEUTRAL,
}

/// <summary>Which school beats which.</summary>
public static class SchoolWheel
{
    /// <summary>2 beats 1, 3 beats 2, 1 beats 3; whoever has none neither beats anybody nor is beaten.</summary>
    public static bool Beats(this EAffinityType one, EAffinityType other) =>
        one != EAffinityType.NEUTRAL && other != EAffinityType.NEUTRAL && (one - other + 3) % 3 == 1;
}

/// <summary>The kinds of things that can be granted.</summary>
public enum ERewardType
{
    UnknownReward,
    CurrencyReward,
    GearItemReward,
    MoveItemReward,
    PlayerXpReward,
    XpItemReward,
    CharacterShardReward,
    GachaPoolReward,
    CharacterReward,
    ChestItemReward,
    NFTWrestler,
    BattlePassTicket,
}

/// <summary>What every grantable item has, whichever sheet it comes from.</summary>
public class ItemDataBase
{
    public ItemDataBase() { }

    /// <summary>Reads the cells that most item sheets share.</summary>
    protected ItemDataBase(
        Row row,
        ERewardType category,
        string name = "",
        string pluralName = "",
        string description = ""
    )
    {
        ItemId = row.Text("id");
        RarityType = row.Enum("rarity", ERarity.COMMON);
        AffinityType = row.Enum("affinity", EAffinityType.NEUTRAL);
        SingularNameLocId = row.Text("nameSingularLocalizationId", name);
        PluralNameLocId = row.Text("namePluralLocalizationId", pluralName);
        DescriptionLocId = row.Text("descriptionLocalizationId", description);
        BigAssetId = row.Text("bigAssetsId");
        SmallAssetId = row.Text("smallAssetsId");
        Category = category;
    }

    public string ItemId { get; init; } = "";
    public int Amount { get; init; }
    public string SmallAssetId { get; init; } = "";
    public string BigAssetId { get; init; } = "";
    public string DescriptionLocId { get; init; } = "";
    public ERarity RarityType { get; init; }
    public ERewardType Category { get; init; }
    public EAffinityType AffinityType { get; init; } = EAffinityType.NEUTRAL;
    public string SingularNameLocId { get; init; } = "";
    public string PluralNameLocId { get; init; } = "";

    public bool IsValid => SmallAssetId.Length > 0;
}
