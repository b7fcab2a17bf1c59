namespace VexoGame.Rules.Sheets;

/// <summary>Whether an effect helps or harms.</summary>
public enum EStatusEffectCategory
{
    BUFF,
    DEBUFF,
}

/// <summary>Whether an effect changes a stat or stuns.</summary>
public enum EStatusEffectType
{
    STAT,
    STUN,
}

/// <summary>What moves can do to a wrestler for a while.</summary>
public sealed class StatusEffectsData(GameData game)
    : Table<StatusEffectDetailsData>(
        game,
        new("statusEffect", BadSheet.StopsBuild)
        {
            Tag = "ItemMoveData",
            FailedLine = "[ItemMoveData] Error while loading json data.",
            BadRowLine = "[ItemMoveData.LoadFromDeserializedObject] Error while loading json data.",
        },
        row => new(row)
    )
{
    public StatusEffectDetailsData? GetStatusEffectsDataById(string? statusEffectId) =>
        Find(
            statusEffectId,
            "[ItemMoveData.GetStatusEffectsDataById] Could not find status effect id: {0} in the statusEffect sheet "
                + "definition",
            "[ItemMoveData.GetStatusEffectsDataById] No defined status effect entries found"
        );
}

/// <summary>One effect: which stat it changes, by how much and for how many seconds.</summary>
public sealed record StatusEffectDetailsData
{
    public StatusEffectDetailsData() { }

    public StatusEffectDetailsData(Row row)
    {
        Id = row.Text("id");
        NameLocalizationId = row.Text("nameLocalizationId");
        DescriptionLocalizationId = row.Text("descriptionLocalizationId");
        StatusEffectCategory = row.Enum<EStatusEffectCategory>("statusEffectCategory");
        StatusEffectType = row.Enum<EStatusEffectType>("statusEffectType");
        StatModifier = row.Enum<EMoveStatModifier>("statModifier");
        Value = row.Int("value");
        ScoringType = row.Enum<EMoveScoringType>("scoringType");
        Turns = row.Int("turns", needed: true);
        Tags = row.Idle.Texts("tags");
        TriggerVfxId = row.Text("triggerVfxId");
        PowerScoreWeight = row.Int("powerScoreWeight", 1);
    }

    public string Id { get; init; } = "statusEffect_Empty";
    public string NameLocalizationId { get; init; } = "";
    public string DescriptionLocalizationId { get; init; } = "";
    public EStatusEffectCategory StatusEffectCategory { get; init; }
    public EStatusEffectType StatusEffectType { get; init; }
    public EMoveStatModifier StatModifier { get; init; }
    public int Value { get; init; }
    public EMoveScoringType ScoringType { get; init; }

    /// <summary>How long it lasts, in seconds.</summary>
    public int Turns { get; init; }
    public IReadOnlyList<string> Tags { get; init; } = [];
    public string TriggerVfxId { get; init; } = "";

    /// <summary>How much it adds to a wrestler's power.</summary>
    public int PowerScoreWeight { get; init; }
}
