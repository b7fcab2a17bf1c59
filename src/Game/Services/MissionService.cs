using VexoGame.Base;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Services;

/// <summary>The missions and the rewards for coming back.</summary>
public sealed class MissionService(OrvixSDK orvix) : FeatureServices(orvix)
{
    public Task<Outcome<MissionProgress>> GetMissionProgress(DailyMissionDefinition missions) =>
        Get(
            $"get-missions?type={missions.RefreshBehaviorString}&missionId={Escape(missions.Id)}",
            "GetMissionProgress",
            reply => User.MissionProgress = new MissionProgress(reply.Body, GameData),
            Refresh.Started
        );

    public Task<Outcome<IReadOnlyList<RewardDetails>>> ClaimMissionReward(
        DailyMissionDefinition missions,
        string missionItemId
    ) =>
        Post(
            "claim-mission-rewards",
            "ClaimMissionReward",
            new
            {
                type = missions.RefreshBehaviorString,
                missionId = missions.Id,
                missionItemId,
            },
            Rewards
        );

    public Task<Outcome<IReadOnlyList<DailyLoginDay>>> GetDailyLoginProgress(string dailyLoginId) =>
        Post(
            "get-daily-login-progress",
            "GetDailyLoginProgress",
            new { dailyLoginId },
            reply =>
                (IReadOnlyList<DailyLoginDay>)
                    [
                        .. reply
                            .Part("data")
                            .Maps("progressByDay")
                            .Select(day => new DailyLoginDay(day.Int("day"), day.Enum<EDailyLoginStatus>("status"))),
                    ],
            Refresh.None
        );

    /// <summary>A missed day can be had for its price.</summary>
    public Task<Outcome<IReadOnlyList<RewardDetails>>> ClaimDailyLoginReward(string dailyLoginId, int day, bool pay) =>
        Post(
            "claim-daily-login-reward",
            "ClaimDailyLoginReward",
            pay
                ? new
                {
                    dailyLoginId,
                    day,
                    pay,
                }
                : new { dailyLoginId, day },
            Rewards
        );
}

/// <summary>Whether a day's reward can be taken.</summary>
public enum EDailyLoginStatus
{
    Not_Active,
    Available,
    Claimed,
    Blocked,
}

public sealed record DailyLoginDay(int Day, EDailyLoginStatus Status);
