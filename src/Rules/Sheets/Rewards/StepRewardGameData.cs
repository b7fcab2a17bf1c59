namespace VexoGame.Rules.Sheets;

/// <summary>Whether a step is a milestone.</summary>
public enum EStepRewardNode
{
    Normal,
    Reward,
}

/// <summary>The tracks along which contests pay out, battle by battle.</summary>
public sealed class StepRewardGameData(GameData game)
    : Table<IReadOnlyList<StepRewardDetails>>(
        game,
        new("stepReward")
        {
            ById = true,
            Quiet = true,
            FailedLine =
                "[StepRewardGameData.LoadFromDeserializedObject] Error while deserializing game data for step rewards ",
        },
        row =>
            row.Details(
                "stepRewardDetail",
                step => new StepRewardDetails(step),
                BadRow.StaysBlank,
                badRowLine: "[StepRewardDetails.LoadFromDeserializedObject] Error while deserializing game data for "
                    + "step rewards"
            )
    )
{
    public bool TryGetStepRewardDetails(string? id, out IReadOnlyList<StepRewardDetails>? stepRewardDetails) =>
        (stepRewardDetails = Find(id)) != null;
}

/// <summary>One step, counted from 1.</summary>
public sealed class StepRewardDetails(Row row)
{
    public long Step { get; } = row.Long("step");
    public string RewardPackId { get; } = row.Link("rewardPackId", "rewardPack");

    /// <summary>A lost battle also leads here.</summary>
    public bool CountLose { get; } = row.Bool("countLose");
    public EStepRewardNode Node { get; } = row.Enum<EStepRewardNode>("nodeType");

    public bool IsFirstStep => Step == 1;
}
