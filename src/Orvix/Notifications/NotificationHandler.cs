using PellamGames.Orvix.Services;

namespace PellamGames.Orvix.Notifications;

/// <summary>Hears notifications of a command.</summary>
public delegate void NotificationHandler(string cmd, Notification notification);

/// <summary>Hears notifications of a command.</summary>
public delegate void NotificationHandler<T>(string cmd, T payload);

/// <summary>A service that hears notifications as long as its context lives.</summary>
public interface INotificationListener
{
    void RegisterNotifications(NotificationService notifications);
}

/// <summary>Takes back what a service has registered.</summary>
public static class NotificationListenerExtensions
{
    public static void UnRegisterNotifications(
        this INotificationListener listener,
        NotificationService notifications
    ) => notifications.UnRegister(listener);
}
