namespace VexoGame.Rules.Sheets;

/// <summary>What must hold before a tutorial step begins, group by group.</summary>
public sealed class TutorialRequirementGameData(GameData game)
    : Table<IReadOnlyList<TutorialRequirementDetailDefinition>>(
        game,
        TutorialContainerGameData.Sheet("ftueRequirement", nameof(TutorialRequirementGameData)),
        row =>
            row.Details(
                "ftueRequirementDetail",
                requirement => new TutorialRequirementDetailDefinition(requirement),
                badRowLine: TutorialContainerGameData.BadRowLine(nameof(TutorialRequirementDetailDefinition))
            )
    )
{
    public IReadOnlyList<TutorialRequirementDetailDefinition> GetByIdListTutorialRequirementDefinition(string? id) =>
        Find(id) ?? [];
}

/// <summary>How a value must compare.</summary>
public enum ECondition
{
    Lower,
    LowerOrEqual,
    Equal,
    HigherOrEqual,
    Higher,
    NotEqual,
}

/// <summary>One test.</summary>
public sealed class TutorialRequirementDetailDefinition(Row row)
{
    /// <summary>Everything that can be tested.</summary>
    public enum EType
    {
        CurrentPlayerLevelRequirement,
        CurrentViewRequirement,
        CompletedTutorialStepRequirement,
        CharacterTagOwnedRequirement,
        TutorialRequirementCurrentBattle,
        TutorialRequirementCurrentBattleWon,
        TutorialRequirementBattleCompleted,
        TutorialRequirementCanRecruitCharacter,
        TutorialRequirementHasCharacterTrainingCards,
        TutorialRequirementPlayerGameVersion,
        TutorialRequirementClientGameVersion,
    }

    public EType RequirementType { get; } = row.StrictEnum<EType>("ftueRequirementType");
    public ECondition Condition { get; } = row.StrictEnum<ECondition>("conditionalType");
    public float FloatValue { get; } = row.Float("value");
    public bool BoolValue { get; } = row.Idle.Bool("boolValue");
    public string StringValue { get; } = row.Idle.Text("stringValue");
    public EScreenNames View { get; } = row.Enum<EScreenNames>("view");
    public string FtueStepId { get; } =
        row.Link(
            "ftueStepId",
            "ftueStep",
            needed: row.Text("ftueRequirementType") == nameof(EType.CompletedTutorialStepRequirement)
        );

    /// <summary>Whether the step must be completed or must not.</summary>
    public bool StepCompleted { get; } = row.Bool("ftueStepCompleted");

    public CharacterTagData? CharacterTagData { get; } =
        row.Idle.Link("characterTagId", "characterTag", row.Game.Characters.GetCharacterTag);

    public CampaignDefinition? CampaignDefinition { get; } =
        row.Idle.Link("campaignId", "campaign", row.Game.CampaignGameData.GetByIdCampaignDefinition);

    public IReadOnlyList<CampaignChapterDetailDefinition> CampaignChapterDetailDefinitions { get; } =
        row.Game.CampaignGameData.CampaignChapterGameData.GetByIdListCampaignChapterDetailDefinition(
            row.Idle.Link("chapterId", "campaignChapter")
        );

    public EventData? EventData { get; } = row.Idle.Link("eventId", "pveEvent", row.Game.EventsGameData.GetEvent);

    public IReadOnlyList<EventBattleDetailDefinition> EventBattleDetailDefinitions { get; } =
        row.Game.EventBattleGameData.GetByIdListEventBattleDetailDefinition(row.Idle.Link("battleId", "eventBattle"));
}
