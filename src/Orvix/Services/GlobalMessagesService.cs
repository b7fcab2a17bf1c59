/*
 * Reads global messages and their types, switches messages on and off, and raises an event when
 * one starts or ends. Activating and deactivating call RequireServer first; the reads don't. The
 * events come only from the handlers set up in RegisterNotifications, not from the answers to
 * those two requests.
 */
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>Messages to all players, as long as they are switched on.</summary>
public sealed class GlobalMessagesService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<GlobalMessage>? GlobalMessageStarted;
    public event EventHandler<GlobalMessage>? GlobalMessageEnded;

    public Task<List<GlobalMessageType>?> LoadGlobalMessageTypes(Options? options = null) =>
        Get<List<GlobalMessageType>>($"/global_messages/types", options);

    public Task<GlobalMessageType?> LoadGlobalMessageType(string typeSlug, Options? options = null) =>
        Get<GlobalMessageType>($"/global_messages/types/{typeSlug}", options);

    public Task<PagedResults<GlobalMessage>?> LoadGlobalMessages(string typeSlug, PagedListOptions? options = null) =>
        Get<PagedResults<GlobalMessage>>($"/global_messages/{typeSlug}/messages", options);

    public Task<GlobalMessage?> LoadGlobalMessage(string typeSlug, string messageId, Options? options = null) =>
        Get<GlobalMessage>($"/global_messages/{typeSlug}/messages/{messageId}", options);

    public Task<GlobalMessage?> ActivateGlobalMessage(string typeSlug, string messageId, Options? options = null)
    {
        // Has to precede the request: if it throws, no message is switched on, and the exception
        // comes from the call, not from the task.
        RequireServer("activate global message");
        return Put<GlobalMessage>($"/global_messages/{typeSlug}/messages/{messageId}/activate", null, options);
    }

    public Task<GlobalMessage?> DeactivateGlobalMessage(string typeSlug, string messageId, Options? options = null)
    {
        RequireServer("deactivate global message");
        return Put<GlobalMessage>($"/global_messages/{typeSlug}/messages/{messageId}/deactivate", null, options);
    }

    public void RegisterNotifications(NotificationService notifications)
    {
        // The payload is the GlobalMessage itself, with no wrapper as game server news has, so
        // listeners receive it directly.
        notifications.RegisterNotification<GlobalMessage>("global-message-start", (_, message) =>
        {
            // Runs before the event so that it happens even when nobody listens or a listener
            // throws.
            Note("OnGlobalMessageStart", message.Id);
            GlobalMessageStarted?.Invoke(this, message);
        });
        notifications.RegisterNotification<GlobalMessage>("global-message-end", (_, message) =>
        {
            Note("OnGlobalMessageEnd", message.Id);
            GlobalMessageEnded?.Invoke(this, message);
        });
    }
}
