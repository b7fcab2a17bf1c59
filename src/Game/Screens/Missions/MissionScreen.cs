using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Missions;

/// <summary>What is worth doing today, this week and some day, and how far it is done.</summary>
[Page(EScreenNames.MissionScreen)]
public sealed class MissionScreen : CollectPage<DailyMissionDefinition, MissionItemProgress>
{
    const string RewardSource = "missionModalPopup";

    static IUIHost Host => UIHost.Current;

    protected override string Title => Loc("MainMenu_Missions");

    protected override string EmptyLocId => "No_Mission_Available";

    protected override IEnumerable<DailyMissionDefinition> LiveSets =>
        Host.GameData.DailyMissionGameData.Entries.Values.Where(set => set.IsValid(Host.User.UserSegments.Segments));

    protected override CollectTab Describe(DailyMissionDefinition set) =>
        new(
            set.Id,
            set.HasTitleOverride ? set.LocalizationId : MonthLocId,
            set.TabAssetsId != "" ? set.TabAssetsId : "calendar_month",
            set.RefreshTime,
            () => CountUnclaimed(set) > 0,
            InfoOf(set)
        );

    /// <summary>Even what is there once can come to an end, and then nobody should take their time.</summary>
    static string InfoOf(DailyMissionDefinition set) =>
        set is { RefreshBehavior: ERefreshBehavior.AllTime, HasEndTime: true }
            ? "DailyMissions_Description"
            : $"{set.RefreshBehavior}Missions_Description";

    static int CountUnclaimed(DailyMissionDefinition set) =>
        Host.User.AlertBadgesContainerData?.MissionAlertBadge.MissionActiveAlertBadges.FirstOrDefault(badge =>
            badge.DailyMissionDefinition.Id == set.Id
        )?.UnclaimedCount
        ?? 0;

    protected override async Task<Outcome<IReadOnlyList<MissionItemProgress>>> Ask(DailyMissionDefinition set)
    {
        var outcome = await UIHost.Current.Orvix.MissionService.GetMissionProgress(set);
        if (outcome.Failed(out var error))
            return error;
        foreach (var mission in outcome.Value.Entries.Values.Where(mission => !mission.IsCompleted))
            AnalyticsManager.SendMissionStepAnalytic("available", mission.DailyMissionItemDetailDefinition);
        return Sort(outcome.Value);
    }

    /// <summary>The one that counts the others, then what can be collected, what is to do, and what is done.</summary>
    static MissionItemProgress[] Sort(MissionProgress progress) =>
        [
            .. progress
                .Entries.Values.OrderBy(mission => mission.Claimed)
                .ThenBy(mission =>
                    mission.DailyMissionItemDetailDefinition.MilestoneType != MilestoneType.CompleteMissions
                )
                .ThenBy(mission => !mission.CanBeClaimed),
        ];

    protected internal override void Preview() => Show(LiveSets.First(), Sort(HalfDone(LiveSets.First())));

    /// <summary>One collected, one to collect, and the others on their way.</summary>
    static MissionProgress HalfDone(DailyMissionDefinition set)
    {
        var missions = set.DailyMissionItemDetailDefinitions.Select(
            (mission, i) =>
                new JsonMap
                {
                    ["internalId"] = mission.InternalId,
                    ["claimed"] = i == 3,
                    ["milestoneStatus"] = i is 1 or 3 ? "Completed" : "Pending",
                    ["milestoneStats"] = (long)(i is 1 or 3 ? mission.Count : mission.Count / 2),
                }
        );
        var progress = new JsonList();
        progress.AddRange(missions);
        return new(new() { ["dailyMissionId"] = set.Id, ["progress"] = progress }, Host.GameData);
    }

    protected override bool CanClaim(MissionItemProgress mission) => mission.CanBeClaimed;

    protected override Task<Outcome<IReadOnlyList<RewardDetails>>> Claim(
        DailyMissionDefinition set,
        MissionItemProgress mission
    ) => UIHost.Current.Orvix.MissionService.ClaimMissionReward(set, NameOf(mission));

    protected override Task OnClaimed(MissionItemProgress mission, IReadOnlyList<RewardDetails> won)
    {
        var definition = mission.DailyMissionItemDetailDefinition;
        AnalyticsManager.SendGameRewardDetailsAnalytic(won, definition.RewardPackId, RewardSource);
        AnalyticsManager.SendMissionStepAnalytic("claimed", definition);
        return Task.CompletedTask;
    }

    protected override string NameOf(MissionItemProgress mission) =>
        mission.DailyMissionItemDetailDefinition.InternalId;

    protected override Node List() =>
        Scroll(Column(() => Items, mission => new MissionCardElement(mission, () => Collect(mission))));
}
