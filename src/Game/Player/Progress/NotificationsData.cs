using System.Collections;
using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.Player.Progress;

/// <summary>News that the backend sends unasked.</summary>
public abstract record BaseNotificationsData;

/// <summary>The player has reached a level; the rewards are granted already.</summary>
public sealed record PlayerLevelUpNotificationData(
    int OldLevel,
    int NewLevel,
    int LevelXp,
    IReadOnlyList<RewardDetails> Rewards
) : BaseNotificationsData
{
    public static PlayerLevelUpNotificationData Read(IDictionary notification, GameData game)
    {
        var data = Reply.ToMap(notification);
        var news = new PlayerLevelUpNotificationData(
            data.Int("oldLevel"),
            data.Int("newLevel"),
            data.Int("levelXP"),
            data.Maps("rewards") is [var rewards, ..] ? game.GenerateRewards(rewards) : []
        );
        Logger.Log($"[Notification][Level_up] {news.Rewards.Count} Received reward for level {news.NewLevel}");
        return news;
    }
}

/// <summary>A mission is done and can be claimed.</summary>
public sealed record MissionCompleteNotificationData(MissionItemProgress Mission) : BaseNotificationsData
{
    public string LocId => Mission.DailyMissionItemDetailDefinition.NameLocalizationId;

    /// <summary>Null when the notification names no completed mission.</summary>
    public static MissionCompleteNotificationData? Read(IDictionary notification, GameData game) =>
        new MissionProgress(
            Reply.ToMap(notification).Values.FirstOrDefault() as JsonMap ?? [],
            game
        ).Entries.Values.FirstOrDefault(mission => mission.IsCompleted)
            is { } done
            ? new(done)
            : null;
}
