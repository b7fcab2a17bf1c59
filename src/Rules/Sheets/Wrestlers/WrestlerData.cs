using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>How a wrestler is spoken of.</summary>
public enum EGender
{
    MALE,
    FEMALE,
    NONBINARY,
    NA,
}

/// <summary>One wrestler: who it is, how it looks, what it starts with and where its moves and gear are.</summary>
public sealed class WrestlerData : ItemDataBase
{
    readonly GameData _game;

    public WrestlerData(Row row, CharacterGameData characters)
    {
        _game = row.Game;
        ID = ItemId = row.Text("id");
        ShardItem = row.Text("shardItem");
        LocalizationId = SingularNameLocId = row.Name();
        SubnameLocalizationId = row.Text("subnameLocalizationId");
        DescriptionLocalizationId = DescriptionLocId = row.Text("descriptionLocalizationId");
        Rarity = RarityType = row.RequiredEnum<ERarity>("rarity");
        Gender = row.RequiredEnum<EGender>("gender");
        AffinityID = row.Text("affinity");
        Affinity = AffinityType = row.RequiredEnum<EAffinityType>("affinity");
        Category = ERewardType.CharacterShardReward;

        ShowInRoster = row.Bool("showInRoster");
        UIColor = row.Idle.Color("uiColor");
        VFXColor = row.Idle.Color("vfxColor");
        ModelID = row.Text("modelAssetsId");
        ModelScale = row.Idle.Float("modelScale");
        ModelScaleUI = row.Idle.Float("modelScaleUI");
        PortraitAssetId = SmallAssetId = row.Text("portraitAssetsId");
        PosePath = row.Idle.Text("poseAssetsId") is { Length: > 0 } pose ? pose : ID + "_Pose";
        FullBodyPath = BigAssetId = row.Idle.Text("fullBodyAssetsId") is { Length: > 0 } body ? body : ID + "_FullBody";
        CharacterAudioID = row.Link("audioCharacterId", "audioCharacter", needed: true);

        UnlockShards = row.Int("unlockShards");
        UnlockRank = row.Int("unlockRank");
        UnlockLevel = row.Int("unlockLevel");
        SynergyIds = row.Links("synergyIds", "synergy");
        GearId = row.Link("characterGearId", "characterGear");
        GearStatsId = row.Link("characterGearStatsId", "characterGearStats");
        GearOverrideId = row.Link("characterGearOverrideId", "characterGearOverride");
        CharacterTagIds = row.Links("characterTagIds", "characterTag");
        Tags = [.. CharacterTagIds.Select(id => characters.Tags.GetValueOrDefault(id)).OfType<CharacterTagData>()];

        CanBeMinted = row.Bool("canBeMinted");
        IsNFT = row.Bool("isNft");
        MintCost = row.Int("mintCost");
        MintLimit = row.Int("mintLimit");
        MintCurrencyId = row.Link("mintCurrencyId", "currency", needed: MintCost > 0);

        if (
            row.Link("characterProgressionBaseId", "characterProgressionBase", characters.GetProgressionBase) is
            { } start
        )
            ProgressionData = start;
        else
        {
            row.Fail("characterProgressionBaseId", "names no progression base.");
            ProgressionData = new(Row.Blank(row.Game), characters);
        }
    }

    public string ID { get; }

    /// <summary>The item of which enough pieces unlock the wrestler.</summary>
    public string ShardItem { get; }
    public string LocalizationId { get; }
    public string SubnameLocalizationId { get; }
    public string DescriptionLocalizationId { get; }
    public string Name => _game.LocalizationData.GetLocalization(LocalizationId);
    public ERarity Rarity { get; }
    public EGender Gender { get; }
    public string AffinityID { get; }
    public EAffinityType Affinity { get; }

    public bool ShowInRoster { get; }
    public Rgba UIColor { get; }
    public Rgba VFXColor { get; }
    public string ModelID { get; }
    public float ModelScale { get; }
    public float ModelScaleUI { get; }
    public string PortraitAssetId { get; }
    public string PosePath { get; }
    public string FullBodyPath { get; }
    public string WinPictureName => ID + "_Win";
    public string LosePictureName => ID + "_Lose";
    public string CharacterAudioID { get; }

    public int UnlockShards { get; }
    public int UnlockRank { get; }
    public int UnlockLevel { get; }
    public IReadOnlyList<string> SynergyIds { get; }
    public string GearId { get; }
    public string GearStatsId { get; }
    public string GearOverrideId { get; }
    public IReadOnlyList<string> CharacterTagIds { get; }
    public IReadOnlyList<CharacterTagData> Tags { get; }

    public CharacterProgressionData ProgressionData { get; }
    public IReadOnlyList<CharacterComplianceData> ComplianceData => ProgressionData.ComplianceData;
    public CharacterStatsBase Stats => ProgressionData.StatsBase;

    public bool CanBeMinted { get; }
    public bool IsNFT { get; }
    public int MintCost { get; }
    public int MintLimit { get; }
    public string MintCurrencyId { get; }

    public CharacterTagData? GetByIdCharacterTagData(string characterTagId)
    {
        var tag = Tags.FirstOrDefault(tag => tag.Id == characterTagId);
        if (tag == null)
            Logger.LogError(
                Tags.Count == 0
                    ? "[WrestlerData.GetByIdCharacterTagData] Doesn't contain any elements on the entries"
                    : $"[WrestlerData.GetByIdCharacterTagData] Character tag id: '{characterTagId}' not found in "
                        + "character Tag Data entries"
            );
        return tag;
    }
}
