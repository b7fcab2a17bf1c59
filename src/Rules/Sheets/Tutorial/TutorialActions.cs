namespace VexoGame.Rules.Sheets;

/// <summary>What happens in tutorial steps, group by group.</summary>
public sealed class TutorialActionGameData(GameData game)
    : Table<IReadOnlyList<TutorialActionDetailDefinition>>(
        game,
        TutorialContainerGameData.Sheet("ftueAction", nameof(TutorialActionGameData)),
        row =>
            row.Details(
                "ftueActionDetail",
                action => new TutorialActionDetailDefinition(action),
                badRowLine: TutorialContainerGameData.BadRowLine(nameof(TutorialActionDetailDefinition))
            )
    )
{
    public IReadOnlyList<TutorialActionDetailDefinition> GetByIdListTutorialActionDetailDefinition(string? id) =>
        Find(id) ?? [];
}

/// <summary>One thing that happens.</summary>
public sealed class TutorialActionDetailDefinition(Row row)
{
    /// <summary>Everything that a step can do.</summary>
    public enum EType
    {
        DelayAction,
        FillActionMeterAction,
        FillCooldownAction,
        CompleteFtueAction,
        HighlightUIAction,
        NavigateToAction,
        StartCutsceneAction,
        StartBattleAction,
        SpawnBattleCharactersAction,
        HideUIElementAction,
        ShowUIElementAction,
        ShowAssetAction,
        LockTargetingAction,
        UnlockTargetingAction,
        KillEnemyAction,
        SetEnemyAction,
        SortRosterAction,
        TriggerAnotherTutorialAction,
        WaitScreenAction,
        WaitViewAction,
        CheckPointFtueAction,
        PauseGameplayAction,
        UnPauseGameplayAction,
        SelectDefaultWrestlerAction,
        SelectDefaultAvatarAction,
        ForceShowPlayerLevelUpPopupAction,
    }

    /// <summary>The moves that an action is about.</summary>
    public enum EMoveType
    {
        SpecialMove,
        BasicMove,
        FinishedMove,
        AllMoves,
        Undefined,
    }

    /// <summary>The card that an action is about.</summary>
    public enum EAbilityDescriptor
    {
        Basic,
        Special1,
        Special2,
        Special3,
        Finisher,
        Other,
        Undefined,
    }

    /// <summary>The sheet may leave the word "Action" out.</summary>
    public EType Action { get; } =
        row.StrictEnum("action", EType.DelayAction, name =>
            name.Length == 0 || name.Contains("Action", StringComparison.OrdinalIgnoreCase) ? name : name + "Action"
        );

    public float NumericValue { get; } = row.Idle.Float("value");

    /// <summary>The element, avatar, wrestler or level that the action is about.</summary>
    public string StringValue { get; } = row.Text("stringValue");
    public string AssetId { get; } = row.Idle.Text("assetId");
    public EAnchorType AnchorType { get; } = row.Idle.StrictEnum<EAnchorType>("anchor");

    /// <summary>A highlighted element must be tapped.</summary>
    public bool ForceTap { get; } = row.Bool("forceTap");
    public ETriggerTeam Team { get; } = row.Idle.StrictEnum<ETriggerTeam>("team");
    public float Position { get; } = row.Idle.Float("position");
    public EMoveType MoveType { get; } = row.Idle.StrictEnum<EMoveType>("moveType");
    public EAbilityDescriptor AbilityDescriptor { get; } = row.Idle.StrictEnum<EAbilityDescriptor>("abilityDescriptor");

    /// <summary>The step that a checkpoint saves.</summary>
    public string TutorialStepId { get; } = row.Link("ftueStepId", "ftueStep");

    public Cutscene? Cutscene { get; } =
        row.Idle.Link("cutsceneId", "cutscene", id =>
            row.Game.CutsceneData.TryGetCutscene(id, out var cutscene) ? cutscene : null
        );

    public IReadOnlyList<EventBattleDetailDefinition> EventBattleDetailDefinitions { get; } =
        row.Game.EventBattleGameData.GetByIdListEventBattleDetailDefinition(
            row.Idle.Link("campaignBattleId", "eventBattle")
        );
}
