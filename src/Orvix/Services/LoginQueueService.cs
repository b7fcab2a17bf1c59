using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>Tells where the player stands in the queue to the game.</summary>
public sealed class LoginQueueService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<LoginQueueNotificationArgs>? LoginQueueUpdate;
    public event EventHandler<LoginQueueNotificationArgs>? LoginQueueComplete;

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification("queue-update", OnLoginQueueUpdate);
        notifications.RegisterNotification("queue-complete", OnLoginQueueComplete);
    }

    void OnLoginQueueUpdate(string cmd, Notification notification)
    {
        var args = Read(notification, nameof(OnLoginQueueUpdate));
        Context.GetClient()?.OnQueueUpdate(args.QueuePosition);
        LoginQueueUpdate?.Invoke(this, args);
    }

    void OnLoginQueueComplete(string cmd, Notification notification)
    {
        var args = Read(notification, nameof(OnLoginQueueComplete));
        Context.GetClient()?.OnQueueComplete();
        LoginQueueComplete?.Invoke(this, args);
    }

    LoginQueueNotificationArgs Read(Notification notification, string step)
    {
        var args = notification.GetPayloadAs<LoginQueueNotificationArgs>() ?? new();
        Note(step, args.QueuePosition);
        return args;
    }
}
