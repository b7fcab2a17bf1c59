using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>The messages of lobbies, matches and clans that the backend keeps.</summary>
public sealed class ChatMessageService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<ChatMessageNotificationArgs>? ChatMessageCreated;
    public event EventHandler<ChatMessageNotificationArgs>? ChatMessageCustomNotification;

    public Task<ChatMessage?> CreateChatMessage(string chatTypeSlug, ChatMessageCreateOptions? options = null) =>
        Post<ChatMessage>($"/chat/{chatTypeSlug}", null, options);

    public Task<ChatMessage?> LoadChatMessage(string chatTypeSlug, string chatMessageId, Options? options = null) =>
        Get<ChatMessage>($"/chat/{chatTypeSlug}/{chatMessageId}", options);

    public Task<ChatMessagePage?> LoadChatMessagesByOwner(
        string chatTypeSlug,
        string ownerId,
        ChatMessageListOptions? options = null
    ) => Get<ChatMessagePage>($"/chat/{chatTypeSlug}/list/{ownerId}", options ?? new());

    public Task DeleteChatMessage(string chatTypeSlug, string chatMessageId, Options? options = null) =>
        Delete($"/chat/{chatTypeSlug}/{chatMessageId}", options);

    public Task ReportChatMessage(
        string chatTypeSlug,
        string chatMessageId,
        ChatMessageReportOptions? options = null
    ) => Put($"/chat/{chatTypeSlug}/{chatMessageId}/report", null, options);

    public Task<ChatType?> LoadChatType(string chatTypeSlug, Options? options = null) =>
        Get<ChatType>($"/chat/types/{chatTypeSlug}", options);

    public Task<List<ChatType>?> LoadChatTypes(Options? options = null) =>
        Get<List<ChatType>>($"/chat/types/", options);

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification<ChatMessageNotificationArgs>("chat-message-created", (_, args) =>
        {
            Note("OnChatMessageCreated", args.ChatMessageId);
            ChatMessageCreated?.Invoke(this, args);
        });
        notifications.RegisterNotification<ChatMessageNotificationArgs>("chatmessage-custom-notification", (_, args) =>
        {
            Note("OnChatMessageCustomNotification", args.ChatMessageId);
            ChatMessageCustomNotification?.Invoke(this, args);
        });
    }
}

/// <summary>Somebody has written.</summary>
public sealed class ChatMessageNotificationArgs : ContentNotification
{
    /// <summary>The sender's account.</summary>
    [Key("sender_id")]
    public string? Name { get; set; }

    [Key("chat_message_id")]
    public string? ChatMessageId { get; set; }

    [Key("chat_type_slug")]
    public string? ChatTypeSlug { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("ownership_model")]
    public OwnershipModel OwnershipModel { get; set; }
}
