using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>The times in which the backend is closed.</summary>
public sealed class MaintenanceService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<MaintenanceStateNotificationArgs>? MaintenanceStateChange;
    public event EventHandler<MaintenanceCustomNotificationArgs>? MaintenanceCustomNotification;

    public Task<MaintenanceInstance?> LoadMaintenanceInstance(string slug, Options? options = null) =>
        Get<MaintenanceInstance>($"/maintenance/instances/{slug}", options);

    public Task<List<MaintenanceInstance>?> LoadMaintenanceInstances(Options? options = null) =>
        Get<List<MaintenanceInstance>>($"/maintenance/instances", options);

    public Task<MaintenanceInstance?> LoadCurrentMaintenance(Options? options = null) =>
        Get<MaintenanceInstance>($"/maintenance/current", options);

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification<MaintenanceStateNotificationArgs>(
            (_, args) => MaintenanceStateChange?.Invoke(this, args)
        );
        notifications.RegisterNotification<MaintenanceCustomNotificationArgs>(
            (_, args) => MaintenanceCustomNotification?.Invoke(this, args)
        );
    }
}
