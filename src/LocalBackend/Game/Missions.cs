using System.Globalization;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>Missions: what players do is counted, and reaching a goal earns a reward.</summary>
static class Missions
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("GET", "get-missions", Progress),
        Endpoint.Game("POST", "claim-mission-rewards", Claim),
    ];

    static object Progress(Call call, string missionId)
    {
        var set = call.MissionSet(missionId);
        var state = call.State(set);
        return new
        {
            dailyMissionId = missionId,
            progress = set
                .DailyMissionItemDetailDefinitions.Where(call.CanBeDone)
                .Select(mission => Describe(mission, state)),
        };
    }

    /// <summary>What no count completes is asked for by a notice, and children get none.</summary>
    static bool CanBeDone(this Call call, DailyMissionItemDetailDefinition mission) =>
        mission.MilestoneType != MilestoneType.Unknown || call.Player.IsConfirmedAdult;

    static object Claim(Call call, string missionId, string missionItemId)
    {
        var set = call.MissionSet(missionId);
        var state = call.State(set);
        var mission = Check.Found(
            set.DailyMissionItemDetailDefinitions.FirstOrDefault(mission => mission.InternalId == missionItemId),
            "UnknownMission",
            "There is no such mission."
        );
        Check.That(IsReached(mission, state), "NotCompleted", "This mission isn't completed yet.");
        Check.That(!state.Claimed.Contains(missionItemId), "AlreadyClaimed", "You have had this reward.");
        state.Claimed.Add(missionItemId);
        call.Player.ChallengesCompleted++;
        call.EarnBattlePoints(call.Sheets.BattlePointsPerMission);
        return new { rewards = call.Grant(mission.RewardPackDetails).Describe() };
    }

    /// <summary>
    /// Counts what the player has just done towards every mission that asks for it; <paramref name="target"/> is the
    /// campaign, event, currency, offer or wrestler concerned.
    /// </summary>
    public static void Achieve(
        this Call call,
        MilestoneType type,
        string? target = null,
        int by = 1,
        Result result = Result.None
    )
    {
        foreach (var set in call.MissionSets())
        {
            var state = call.State(set);
            foreach (var mission in set.DailyMissionItemDetailDefinitions)
                if (mission.MilestoneType == type && AsksFor(mission, target) && AsksFor(mission, result))
                    call.Advance(set, state, mission, by);
        }
    }

    /// <summary>Completes a mission that no count can complete.</summary>
    public static void Complete(this Call call, string missionItemId)
    {
        foreach (var set in call.MissionSets())
        foreach (var mission in set.DailyMissionItemDetailDefinitions)
            if (mission.InternalId == missionItemId)
                call.Advance(set, call.State(set), mission, Math.Max(1, mission.Count));
    }

    /// <summary>How many missions of a set wait to be claimed, and how many have been.</summary>
    public static (int Unclaimed, int Claimed) Count(this Call call, DailyMissionDefinition set)
    {
        var state = call.State(set);
        var reached = set.DailyMissionItemDetailDefinitions.Where(mission => IsReached(mission, state));
        return (reached.Count(mission => !state.Claimed.Contains(mission.InternalId)), state.Claimed.Count);
    }

    public static IEnumerable<DailyMissionDefinition> MissionSets(this Call call) =>
        call.Game.DailyMissionGameData.Entries.Values.Where(set => set.IsValid(call.Player.Segments));

    static DailyMissionDefinition MissionSet(this Call call, string id) =>
        Check.Found(
            call.MissionSets().FirstOrDefault(set => set.Id == id),
            "UnknownMission",
            "These missions have ended."
        );

    static void Advance(
        this Call call,
        DailyMissionDefinition set,
        MissionRecord state,
        DailyMissionItemDetailDefinition mission,
        int by
    )
    {
        bool wasReached = IsReached(mission, state);
        state.Counts[mission.InternalId] = (int)
            Math.Min((long)state.Counts.GetValueOrDefault(mission.InternalId) + by, int.MaxValue);
        if (wasReached || !IsReached(mission, state))
            return;
        call.Notifications.Add(new MissionComplete(call.Player.Id, set.Id, Describe(mission, state)));
        foreach (var other in set.DailyMissionItemDetailDefinitions)
            if (other.MilestoneType == MilestoneType.CompleteMissions && other != mission)
                call.Advance(set, state, other, 1);
    }

    static bool AsksFor(DailyMissionItemDetailDefinition mission, string? target)
    {
        string? wanted = mission.MilestoneType switch
        {
            MilestoneType.CampaignBattle => mission.CampaignDefinition?.Id,
            MilestoneType.PVEBattle => mission.PveEventData?.Id,
            MilestoneType.FarmingBattle => mission.FarmingEventData?.Id,
            MilestoneType.PVPBattle => mission.PvpEventData?.Id,
            _ => mission.ItemId,
        };
        return string.IsNullOrEmpty(wanted) || wanted == target;
    }

    /// <summary>A player who gives up is reported as beaten.</summary>
    static bool AsksFor(DailyMissionItemDetailDefinition mission, Result result) =>
        mission.Result switch
        {
            Result.None => result != Result.EnterBattle,
            Result.RetreatBattle => result == Result.LoseBattle,
            var wanted => result == wanted,
        };

    static bool IsReached(DailyMissionItemDetailDefinition mission, MissionRecord state) =>
        state.Counts.GetValueOrDefault(mission.InternalId) >= mission.Goal;

    static object Describe(DailyMissionItemDetailDefinition mission, MissionRecord state) =>
        new
        {
            internalId = mission.InternalId,
            claimed = state.Claimed.Contains(mission.InternalId),
            milestoneStatus = IsReached(mission, state) ? "Completed" : "Pending",
            milestoneStats = state.Counts.GetValueOrDefault(mission.InternalId),
        };

    /// <summary>
    /// The player's counts of the present day, week, month or run; those of an earlier one are forgotten.
    /// </summary>
    static MissionRecord State(this Call call, DailyMissionDefinition set)
    {
        string period = PeriodOf(set, call.UtcNow);
        var state = call.Player.Missions.GetValueOrDefault(set.Id);
        if (state != null && (state.Period == "" || period == ""))
            state.Period = period; // a run that gets an end, or loses it, goes on
        if (state?.Period != period)
            call.Player.Missions[set.Id] = state = new MissionRecord { Period = period };
        return state;
    }

    static string PeriodOf(DailyMissionDefinition set, DateTime now) =>
        set.RefreshBehavior switch
        {
            ERefreshBehavior.Daily => now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
            ERefreshBehavior.Weekly => $"{ISOWeek.GetYear(now)}-W{ISOWeek.GetWeekOfYear(now)}",
            ERefreshBehavior.Monthly => now.ToString("yyyy-MM", CultureInfo.InvariantCulture),
            _ when set.HasEndTime => set.StartTime.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
            _ => "",
        };

    sealed class MissionComplete(string account, string set, object mission)
        : ProfileNotification("mission_complete", account)
    {
        public override object data => new { mission = new { dailyMissionId = set, progress = new[] { mission } } };
    }
}
