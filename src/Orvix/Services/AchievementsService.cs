using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>What players can achieve, and how far each has come.</summary>
public sealed class AchievementsService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<AwardedAchievement>? Awarded;
    public event EventHandler<AwardedAchievement>? Updated;

    public Task<List<Achievement>?> LoadAll(Options? options = null) =>
        Get<List<Achievement>>($"/achievements", options);

    public Task<Achievement?> Load(string id, Options? options = null) =>
        Get<Achievement>($"/achievements/{id}", options);

    public Task<AwardedAchievement?> LoadForPlayers(string achievementId, string playerId, Options? options = null) =>
        Get<AwardedAchievement>($"/achievements/{achievementId}/{playerId}", options);

    public Task<List<AwardedAchievement>?> LoadAllForPlayers(string playerId, Options? options = null) =>
        Get<List<AwardedAchievement>>($"/achievements/all/{playerId}", options);

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification<AwardedAchievement>("achievement-awarded", (_, news) =>
            Awarded?.Invoke(this, news)
        );
        notifications.RegisterNotification<AwardedAchievement>("achievement-updated", (_, news) =>
            Updated?.Invoke(this, news)
        );
    }
}
