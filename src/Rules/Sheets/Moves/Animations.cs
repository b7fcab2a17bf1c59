using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>Which clips show a move.</summary>
public sealed class AnimationGameData(GameData game)
    : Table<AnimationData>(
        game,
        MoveGameData.Sheet<AnimationData>(
            "animationDefinition",
            "Error processing animation definition data.",
            BadRow.StaysPartly
        ) with
        {
            BadRowLine = "[AnimationData.LoadFromDeserializedObject] Failed to deserialize object",
        },
        row => new(row)
    )
{
    public AnimationData? GetAnimationDataById(string? animationDefinitionId) =>
        Find(
            animationDefinitionId,
            "[AnimationGameData.GetAnimationDataById] Could not find animation definition id: {0}",
            "[AnimationGameData.GetAnimationDataById] No defined animation entries found"
        );
}

/// <summary>The clips of a move by the place in the ring they are made for.</summary>
public sealed class AnimationData(Row row)
{
    /// <summary>The first detail of each place counts.</summary>
    public IReadOnlyDictionary<ActionClipType, AnimationDetailData> AnimationDetails { get; } =
        row.Details("animationDetail", detail => new AnimationDetailData(detail), BadRow.StaysPartly)
            .DistinctBy(detail => detail.Position)
            .ToDictionary(detail => detail.Position);

    /// <summary>The detail for a place; false gives the one for anywhere instead, or null when there is none.</summary>
    public bool TryGetAnimationData(ActionClipType position, out AnimationDetailData? detail)
    {
        if (!AnimationDetails.TryGetValue(ActionClipType.Default, out detail))
        {
            Logger.LogError("[AnimationData.TryGetAnimationData] Failed to get detailData object");
            return false;
        }
        if (!AnimationDetails.TryGetValue(position, out var better))
            return false;
        detail = better;
        return true;
    }
}

/// <summary>The clips for one place in the ring, and how the move shifts the pair.</summary>
public sealed class AnimationDetailData(Row row)
{
    public IReadOnlyDictionary<AnimationType, AnimationAssetData> AnimationAssets { get; } =
        new Dictionary<AnimationType, AnimationAssetData>
        {
            [AnimationType.Default] = new(
                row.Text("atkAnimationAssetsId"),
                row.Text("defAnimationAssetsId"),
                row.Text("controlledCameraAssetsId")
            ),
            [AnimationType.Start] = new(
                row.Text("startAttackerAnimationAssetsId"),
                row.Text("startDefenderAnimationAssetsId")
            ),
            [AnimationType.Hit] = new(
                row.Text("hitAttackerAnimationAssetsId"),
                row.Text("hitReactionDefenderAnimationAssetsId")
            ),
            [AnimationType.Counter] = new(
                row.Text("counterAttackerReactionAssetsId"),
                row.Text("counterDefenderHitAssetsId")
            ),
            [AnimationType.Combo] = new(
                row.Text("comboFollowUpAttackerHitAssetsId"),
                row.Text("comboFollowUpDefenderHitReactionAssetsId")
            ),
            [AnimationType.Evasion] = new(
                row.Text("evasionAttackerAnimationAssetsId"),
                row.Text("evasionDefenderAnimationAssetsId")
            ),
            [AnimationType.ActionLoop] = new(
                row.Text("afterActionLoopAnimationAttackerAssetsId"),
                row.Text("afterActionLoopAnimationDefenderAssetsId"),
                row.Text("afterActionLoopAnimationCameraAssetsId")
            ),
            [AnimationType.ActionRecover] = new(
                row.Text("endAttackerAnimationAssetsId"),
                row.Text("endDefenderAnimationAssetsId")
            ),
        };

    public EMoveEffect EffectPosition { get; } = row.Enum<EMoveEffect>("effectPosition");
    public EMovePositionType ForcePosition { get; } = row.Enum<EMovePositionType>("forcePosition");
    public ActionClipType Position { get; } = row.Enum<ActionClipType>("position");
    public EMoveEffect EffectPositionHit { get; } = row.Enum<EMoveEffect>("effectPositionHit");
    public EMoveEffect EffectPositionEvasion { get; } = row.Enum<EMoveEffect>("effectPositionEvasion");
    public EMoveEffect EffectPositionCounter { get; } = row.Enum<EMoveEffect>("effectPositionCounter");
    public EMoveEffect EffectPositionCombo { get; } = row.Enum<EMoveEffect>("effectPositionCombo");

    public bool IsPush => EffectPosition is EMoveEffect.Push or EMoveEffect.PushAndSwitch;
    public bool IsPull => true;
    public bool IsSwitch => EffectPosition is EMoveEffect.Switch;
    public bool IsTurn45 => EffectPosition is EMoveEffect.PushAndTurn45Left or EMoveEffect.PushAndTurn45Right;
    public bool IsTurn90 => EffectPosition is EMoveEffect.PushAndTurn90Left or EMoveEffect.PushAndTurn90Right;

    public bool IsValidOnCenter => EffectPosition is not EMoveEffect.PushOut;
    public bool IsValidOutside => EffectPosition is EMoveEffect.NoEffect or EMoveEffect.Switch;
    public bool IsValidOnCorner => true;
    public bool IsValidOnRopes => !IsPush && !IsTurn45;
    public bool IsValidOnInvertedCorner => EffectPosition is EMoveEffect.NoEffect || IsPush || IsSwitch;
    public bool IsValidOnInvertedRopes => IsValidOnInvertedCorner || IsTurn90;
}

/// <summary>The clips of both wrestlers for one part of a move, and of the camera if it has one.</summary>
public sealed record AnimationAssetData(string AtkAnimation, string DefAnimation, string SpecialCameraClipId = "");

/// <summary>What happens when in each clip.</summary>
public sealed class AnimationEventGameData(GameData game)
    : Table<AnimationEventData>(
        game,
        MoveGameData.Sheet<AnimationEventData>("animationEvent", "Error processing animation events data. ") with
        {
            ById = true,
            BadRowLine = "[AnimationEventData] Error while parsing json data.",
        },
        row => new(row)
    )
{
    public IReadOnlyList<AnimationEvent>? GetAnimationEvents(string? animId) =>
        Find(
            animId,
            "[AnimationEventGameData:GetAnimationEvents] Data for animation event id '{0}' not found!",
            "[AnimationEventGameData.GetAnimationEvents] No defined animation events entries found",
            "[AnimationEventGameData:GetAnimationEvents] The animId is null or empty!",
            isWarning: true
        )?.AnimationEvents;
}

/// <summary>The events of one clip.</summary>
public sealed class AnimationEventData(Row row)
{
    public string Id { get; } = row.Text("id");

    public IReadOnlyList<AnimationEvent> AnimationEvents { get; } =
        row.Details(
            "animationEventDetail",
            detail => new AnimationEvent(detail),
            required: false,
            badRowLine: "[AnimationEventData] Error while parsing json data. "
        );
}

/// <summary>One event, at a frame of thirty a second.</summary>
public sealed class AnimationEvent(Row row)
{
    const float FramesPerSecond = 30;

    public string Function { get; } = row.Text("function");
    public int Frame { get; } = row.Int("frame");
    public string Param { get; } = row.Text("param");
    public float Time => Frame / FramesPerSecond;
}
