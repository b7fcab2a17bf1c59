using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>Messages to many players, by channel.</summary>
public sealed class BroadcastService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<BroadcastMessage>? MessageStarted;

    public Task<List<BroadcastChannel>?> LoadChannels(Options? options = null) =>
        Get<List<BroadcastChannel>>($"/broadcast_channels", options);

    public Task<BroadcastChannel?> LoadChannel(string channelSlug, Options? options = null) =>
        Get<BroadcastChannel>($"/broadcast_channels/{channelSlug}", options);

    public Task<Broadcast?> CreateBroadcast(string channelSlug, Broadcast broadcast, Options? options = null)
    {
        RequireServer("create broadcast");
        return Post<Broadcast>($"/broadcast_channels/{channelSlug}/broadcasts", broadcast, options);
    }

    public Task<OrvixResponse> DeleteBroadcast(string channelSlug, string broadcastSlug, Options? options = null)
    {
        RequireServer("delete broadcast");
        return Delete($"/broadcast_channels/{channelSlug}/broadcasts/{broadcastSlug}", options);
    }

    public Task<PagedResults<Broadcast>?> LoadBroadcasts(string channelSlug, BroadcastListOptions? options = null) =>
        Get<PagedResults<Broadcast>>($"/broadcast_channels/{channelSlug}/broadcasts", options);

    public Task<Broadcast?> LoadBroadcast(string channelSlug, string broadcastSlug, Options? options = null) =>
        Get<Broadcast>($"/broadcast_channels/{channelSlug}/broadcasts/{broadcastSlug}", options);

    public Task<CursorResult<BroadcastMessage>?> LoadMessages(
        string channelSlug,
        BroadcastMessageListOptions? options = null
    ) => Get<CursorResult<BroadcastMessage>>($"/broadcast_channels/{channelSlug}/broadcasts/timeline", options);

    public Task<BroadcastMessage?> LoadMessage(
        string channelSlug,
        string broadcastSlug,
        string messageId,
        Options? options = null
    ) =>
        Get<BroadcastMessage>(
            $"/broadcast_channels/{channelSlug}/broadcasts/{broadcastSlug}/message/{messageId}",
            options
        );

    public void RegisterNotifications(NotificationService notifications) =>
        notifications.RegisterNotification<BroadcastMessage>("broadcast-message-start", (_, message) =>
        {
            Note("OnBroadcastMessageStart", message.Id);
            MessageStarted?.Invoke(this, message);
        });
}
