using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>Messages from one player to another.</summary>
public sealed class AccountChatService(Context context) : Service(context), INotificationListener
{
    const string LOG_TAG = "AccountChatService";

    public event EventHandler<AccountChatNotification>? AccountChatMessage;

    public Task<AccountChatMessage?> SendMessage(
        string toAccountId,
        string text,
        Dictionary<string, object?>? data = null,
        Options? options = null
    ) => Post<AccountChatMessage>($"/accounts/chat/me/{toAccountId}/messages", new { text, data }, options);

    /// <summary>With <see cref="CursorListOptions"/>, it goes on where the last answer ended.</summary>
    public Task<CursorResult<AccountChatMessage>?> LoadMessages(string accountId, Options? options = null) =>
        Get<CursorResult<AccountChatMessage>>($"/accounts/chat/me/{accountId}/messages", options);

    public Task<AccountChatMessage?> LoadMessage(string accountId, string messageId, Options? options = null) =>
        Get<AccountChatMessage>($"/accounts/chat/me/{accountId}/messages/{messageId}", options);

    public void RegisterNotifications(NotificationService notifications) =>
        notifications.RegisterNotification<AccountChatNotification>("account-chat-message", OnAccountChatMessage);

    void OnAccountChatMessage(string cmd, AccountChatNotification message)
    {
        if (message?.MessageId == null)
        {
            Context.Logger?.Warn(LOG_TAG, $"The notification '{cmd}' has no message.");
            return;
        }
        Note("OnAccountChatMessage", message.MessageId);
        AccountChatMessage?.Invoke(this, message);
    }
}

/// <summary>Somebody has written to the player.</summary>
public sealed class AccountChatNotification : Model
{
    [Key("from")]
    public string? From { get; set; }

    [Key("message", "text")]
    public string? MessageText { get; set; }

    [Key("message", "id")]
    public string? MessageId { get; set; }
}
