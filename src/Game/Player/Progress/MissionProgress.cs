using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Progress;

public enum EMilestoneStatus
{
    Pending,
    Completed,
}

/// <summary>The player's standing in one set of missions.</summary>
public sealed class MissionProgress
{
    public MissionProgress(JsonMap data, GameData game)
    {
        DailyMissionDefinition = game.DailyMissionGameData.GetByIdDailyMissionDefinition(data.Text("dailyMissionId"));
        foreach (var item in data.Maps("progress"))
        {
            var progress = new MissionItemProgress(item, DailyMissionDefinition);
            if (progress.DailyMissionItemDetailDefinition.IsValid)
                _entries[progress.DailyMissionItemDetailDefinition.InternalId] = progress;
        }
    }

    readonly Dictionary<string, MissionItemProgress> _entries = [];

    public DailyMissionDefinition DailyMissionDefinition { get; }

    /// <summary>The missions of the set by their ids in it.</summary>
    public IReadOnlyDictionary<string, MissionItemProgress> Entries => _entries;

    public MissionItemProgress? GetMissionItemProgressById(string id) => _entries.GetValueOrDefault(id);
}

/// <summary>The player's progress with one mission.</summary>
public sealed class MissionItemProgress(JsonMap data, DailyMissionDefinition missions)
{
    public DailyMissionItemDetailDefinition DailyMissionItemDetailDefinition { get; } =
        missions.GetByIdDailyMissionItemDetailDefinition(data.Text("internalId"));

    public EMilestoneStatus MilestoneStatus { get; } = data.Enum<EMilestoneStatus>("milestoneStatus");

    /// <summary>How much of it is done.</summary>
    public int MilestoneStats { get; } = data.Int("milestoneStats");
    public bool Claimed { get; private set; } = data.Flag("claimed");
    public bool IsCompleted => MilestoneStatus == EMilestoneStatus.Completed;
    public bool CanBeClaimed => IsCompleted && !Claimed;

    public void SetClaimed() => Claimed |= IsCompleted;
}
