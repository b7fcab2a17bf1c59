using System.Diagnostics;

namespace VexoGame.Rules.Sheets;

/// <summary>The tutorials, step by step.</summary>
public sealed class TutorialContainerGameData
{
    public TutorialContainerGameData(GameData game)
    {
        var stopwatch = Stopwatch.StartNew();
        TutorialsGameData = new(game);
        TutorialRequirementGameData = new(game);
        TutorialActionGameData = new(game);
        TutorialStepGameData = new(game, this);
        game.Log(
            "[SheetBase.LoadFromDeserializedObject] Tutorial container game data loaded successfully in "
                + $"{stopwatch.ElapsedMilliseconds} ms."
        );
    }

    public TutorialsGameData TutorialsGameData { get; }
    public TutorialRequirementGameData TutorialRequirementGameData { get; }
    public TutorialActionGameData TutorialActionGameData { get; }
    public TutorialStepGameData TutorialStepGameData { get; }

    internal static Sheet Sheet(string name, string table) =>
        new(name) { Quiet = true, FailedLine = $"[{table}.LoadFromDeserializedObject] Error while deserializer data." };

    internal static string BadRowLine(string row) =>
        $"[{row}.LoadFromDeserializedObject] Error while deserializer data.";
}

/// <summary>The tutorials themselves.</summary>
public sealed class TutorialsGameData(GameData game)
    : Table<TutorialDetailDefinition>(
        game,
        TutorialContainerGameData.Sheet("ftue", nameof(TutorialsGameData)) with
        {
            BadRowLine = TutorialContainerGameData.BadRowLine(nameof(TutorialDetailDefinition)),
        },
        row => new(row)
    )
{
    public TutorialDetailDefinition? GetTutorialsDetailDefinitionByTutorialId(string? id) => Find(id);

    public bool TutorialExist(string? id) => Find(id) != null;
}

/// <summary>One tutorial.</summary>
public sealed class TutorialDetailDefinition(Row row)
{
    public string Id { get; } = row.Text("id");
    public bool IsActive { get; } = row.Bool("isActive");

    /// <summary>A whole number; saved progress of an older one starts over.</summary>
    public string Version { get; } = row.Text("version");
    public string NextTutorialId { get; } = row.Link("nextFtueId", "ftue");
    public bool HasNextTutorial => NextTutorialId.Length > 0;
}

/// <summary>The steps of all tutorials, in the order they are taken.</summary>
public sealed class TutorialStepGameData(GameData game, TutorialContainerGameData tutorials)
    : Table<TutorialStepDetailDefinition>(
        game,
        TutorialContainerGameData.Sheet("ftueStep", nameof(TutorialStepGameData)) with
        {
            BadRowLine = TutorialContainerGameData.BadRowLine(nameof(TutorialStepDetailDefinition)),
        },
        row => new(row, tutorials)
    )
{
    /// <summary>The step, or one that does nothing.</summary>
    public TutorialStepDetailDefinition GetTutorialStepDetailDefinitionByTutorialStepId(string? id) =>
        Find(id) ?? Blank;
}

/// <summary>Who stands where while a step's text shows.</summary>
public enum ECharacterPosition
{
    Right,
    Left,
    Undefined,
}

/// <summary>What a step waits for.</summary>
public enum ETriggerType
{
    ViewOpenedTrigger,
    CharacterActionMeterFilledTrigger,
    PlayerLevelIncreasedTrigger,
    StartupCompletedTrigger,
    BattleTurnStartTrigger,
    BattleTurnEndTrigger,
    CharacterSpawnedTrigger,
    EnemyDefeatedTrigger,
    EnemyDamagedTrigger,
    Undefined,
}

/// <summary>Whose side a trigger watches.</summary>
public enum ETriggerTeam
{
    PlayerTeam,
    EnemyTeam,
    Undefined,
}

/// <summary>Where on the page something stands.</summary>
public enum EAnchorType
{
    BottomLeftAnchor,
    BottomCenterAnchor,
    BottomRightAnchor,
    MiddleLeftAnchor,
    MiddleCenterAnchor,
    MiddleRightAnchor,
    TopLeftAnchor,
    TopCenterAnchor,
    TopRightAnchor,
    UnknownAnchor,
    Undefined,
}

/// <summary>One step: what it waits for, what the coach says, and what happens.</summary>
public sealed class TutorialStepDetailDefinition
{
    public TutorialStepDetailDefinition(Row row, TutorialContainerGameData tutorials)
    {
        Id = row.Text("id");
        string tutorial = row.Link("ftueId", "ftue");
        TutorialDetailDefinition = tutorials.TutorialsGameData.GetTutorialsDetailDefinitionByTutorialId(tutorial);
        if (TutorialDetailDefinition == null)
            row.Fail(
                "ftueId",
                $"[TutorialStepDetailDefinition.LoadFromDeserializedObject] Could not find Tutorial id: {tutorial} in "
                    + "the ftue sheet definition"
            );
        TutorialActionDetailDefinitions = tutorials.TutorialActionGameData.GetByIdListTutorialActionDetailDefinition(
            row.Link("ftueActionId", "ftueAction")
        );
        ShowOverlay = row.Idle.Bool("showOverlay");
        CharacterAssetsId = row.Idle.Text("characterAssetsId");
        WrestlerData = row.Link("characterId", "character", row.Game.Characters.GetWrestler);
        CharacterPosition = row.Idle.StrictEnum("characterPosition", ECharacterPosition.Undefined);
        LocalizationId = row.Text("localizationId");
        AnchorType = row.StrictEnum("anchor", EAnchorType.Undefined, name => name.Replace("_", ""));
        TriggerType = row.StrictEnum("triggerType", ETriggerType.Undefined);
        ScreenNames = row.StrictEnum("triggerView", EScreenNames.None);
        TriggerTeam = row.StrictEnum("triggerTeam", ETriggerTeam.Undefined);
        TriggerValue = row.Float("triggerValue");
        RequirementDetailDefinitions = tutorials.TutorialRequirementGameData.GetByIdListTutorialRequirementDefinition(
            row.Link("ftueRequirementId", "ftueRequirement")
        );
        NextFtueStepId = row.Idle.Link("nextFtueStepId", "ftueStep");
        CanShowPopupText = LocalizationId.Length > 0;
    }

    public string Id { get; }
    public TutorialDetailDefinition? TutorialDetailDefinition { get; }
    public IReadOnlyList<TutorialActionDetailDefinition> TutorialActionDetailDefinitions { get; }
    public bool ShowOverlay { get; }
    public string CharacterAssetsId { get; }

    /// <summary>The coach who speaks.</summary>
    public WrestlerData? WrestlerData { get; }
    public ECharacterPosition CharacterPosition { get; }
    public string LocalizationId { get; }
    public EAnchorType AnchorType { get; }
    public ETriggerType TriggerType { get; }
    public EScreenNames ScreenNames { get; }
    public ETriggerTeam TriggerTeam { get; }

    /// <summary>Percent of an enemy's health, for the trigger that waits for damage.</summary>
    public float TriggerValue { get; }
    public IReadOnlyList<TutorialRequirementDetailDefinition> RequirementDetailDefinitions { get; }

    /// <summary>Only told: steps follow each other as the sheet lists them.</summary>
    public string NextFtueStepId { get; }
    public bool CanShowPopupText { get; }

    public IReadOnlyList<TutorialActionDetailDefinition>? GetTutorialActionDetailDefinitionsByType(
        TutorialActionDetailDefinition.EType type
    ) =>
        TutorialActionDetailDefinitions.Count == 0
            ? null
            : [.. TutorialActionDetailDefinitions.Where(action => action.Action == type)];
}
