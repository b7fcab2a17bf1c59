namespace VexoGame.Rules.Sheets;

/// <summary>What a condition counts.</summary>
public enum ERequirementType
{
    CHAPTERCOMPLETEDREQUIREMENT,
    CHARACTERSOWNEDAFFINITYREQUIREMENT,
    CHARACTERSOWNEDTAGREQUIREMENT,
    PLAYERLEVELREQUIREMENT,
    CompletePreviousLevel,
}

/// <summary>What players must have done before something opens; all conditions of a list must hold.</summary>
public sealed class UnlockRequirementGameData(GameData game)
    : Table<IReadOnlyList<UnlockRequirementDetailDefinition>>(game, new("unlockRequirement") { Quiet = true }, row =>
        row.Details(
            "unlockRequirementDetail",
            condition => new UnlockRequirementDetailDefinition(condition),
            BadRow.StaysPartly
        )
    )
{
    public IReadOnlyList<UnlockRequirementDetailDefinition> GetByIdListUnlockRequirementDefinition(string? id) =>
        Find(id) ?? [];
}

/// <summary>One condition: a count that must reach a value, and what to tell the player until it does.</summary>
public sealed class UnlockRequirementDetailDefinition
{
    public UnlockRequirementDetailDefinition(Row row)
    {
        RequirementType = row.StrictEnum<ERequirementType>("requirementType");
        AffinityType = row.Idle.StrictEnum<EAffinityType>("affinity");
        CharacterTagData = row.Link("characterTagId", "characterTag", row.Game.Characters.GetCharacterTag);
        CampaignId = row.Link("campaignId", "campaign");
        Value = row.Int("value");
        LockedReasonLocalizationId = row.Text("lockedReasonLocalizationId");
    }

    public UnlockRequirementDetailDefinition(ERequirementType type, string lockedReasonLocalizationId, int value)
    {
        RequirementType = type;
        LockedReasonLocalizationId = lockedReasonLocalizationId;
        Value = value;
    }

    public ERequirementType RequirementType { get; }
    public EAffinityType AffinityType { get; }
    public CharacterTagData? CharacterTagData { get; }
    public string CampaignId { get; } = "";
    public int Value { get; }
    public string LockedReasonLocalizationId { get; }
}
