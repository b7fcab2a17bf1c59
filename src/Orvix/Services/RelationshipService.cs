using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>Whom the player follows, befriends and blocks, here and on other platforms.</summary>
public sealed class RelationshipService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<StatusUpdateArg>? StatusUpdate;
    public event EventHandler<FollowedEventArg>? Followed;
    public event EventHandler<FriendEventArg>? FriendOnline;
    public event EventHandler<FriendEventArg>? FriendOffline;

    public Task<PagedResults<Relationship>?> LoadMyRelationships(RelationshipListOption? options = null) =>
        Get<PagedResults<Relationship>>($"/accounts/me/relationships", options);

    public Task<Relationship?> LoadRelationship(string accountId, FieldsOptions? options = null) =>
        Get<Relationship>($"/accounts/me/relationships/{accountId}", options);

    public Task<Relationship?> UpdateRelationship(string accountId, ModelUpsert update, Options? options = null) =>
        Put<Relationship>($"/accounts/me/relationships/{accountId}", update, options);

    public Task DeleteRelationship(string accountId, Options? options = null) =>
        Delete($"/accounts/me/relationships/{accountId}", options);

    public Task<PagedResults<Relationship>?> LoadMyFollowing(FollowingListOptions? options = null) =>
        LoadFollowing("me", options);

    public Task<PagedResults<Relationship>?> LoadFollowing(string accountId, FollowingListOptions? options = null) =>
        Get<PagedResults<Relationship>>($"/accounts/{accountId}/relationships/following", options);

    public Task<PagedResults<Relationship>?> LoadMyFollowers(FollowingListOptions? options = null) =>
        LoadFollowers("me", options);

    public Task<PagedResults<Relationship>?> LoadFollowers(string accountId, RelationshipListOption? options = null) =>
        Get<PagedResults<Relationship>>($"/accounts/{accountId}/relationships/followers", options);

    public Task<Relationship?> Follow(string accountId, Options? options = null) =>
        Put<Relationship>($"/accounts/me/relationships/{accountId}/follow", null, options);

    public Task<Relationship?> UnFollow(string accountId, Options? options = null) =>
        Put<Relationship>($"/accounts/me/relationships/{accountId}/unfollow", null, options);

    public Task<PagedResults<Relationship>?> LoadMyBlocked(RelationshipListOption? options = null) =>
        Get<PagedResults<Relationship>>($"/accounts/me/relationships/blocked", options);

    public Task<Relationship?> Block(string accountId, Options? options = null) =>
        Put<Relationship>($"/accounts/me/relationships/{accountId}/block", null, options);

    public Task<Relationship?> UnBlock(string accountId, Options? options = null) =>
        Put<Relationship>($"/accounts/me/relationships/{accountId}/unblock", null, options);

    public Task<PagedResults<PlatformRelationship>?> LoadMyPlatformRelationships(
        RelationshipListOption? options = null
    ) => Get<PagedResults<PlatformRelationship>>($"/accounts/me/platform_relationships", options);

    public Task<PagedResults<PlatformRelationship>?> LoadMyMatchedPlatformRelationships(
        RelationshipListOption? options = null
    ) => Get<PagedResults<PlatformRelationship>>($"/accounts/me/platform_relationships/matched", options);

    /// <summary>Has the backend ask a platform for the player's friends.</summary>
    public Task SyncMyPlatformRelationships(ExternalAuth auth, Options? options = null) =>
        SendCredentials<object>(RequestMethod.Put, $"/accounts/me/platform_relationships/sync", auth, options);

    public Task BulkImportSteamFriends(SteamBulkRelationshipsUpdateOptions? options = null) =>
        Put($"/accounts/me/platform_relationships/steam/bulk", null, options);

    public Task BulkImportSwitchFriends(SwitchBulkRelationshipsUpdateOptions? options = null) =>
        Put($"/accounts/me/platform_relationships/nintendo_service/bulk", null, options);

    public Task BulkImportDiscordFriends(DiscordBulkRelationshipsUpdateOptions? options = null) =>
        Put($"/accounts/me/platform_relationships/discord/bulk", null, options);

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification<StatusUpdateArg>("session-status-update", (_, args) =>
            StatusUpdate?.Invoke(this, args)
        );
        notifications.RegisterNotification<FollowedEventArg>("relationship-followed", (_, args) =>
            Followed?.Invoke(this, args)
        );
        notifications.RegisterNotification<FriendEventArg>("friend-online", (_, args) =>
            FriendOnline?.Invoke(this, args)
        );
        notifications.RegisterNotification<FriendEventArg>("friend-offline", (_, args) =>
            FriendOffline?.Invoke(this, args)
        );
    }
}

/// <summary>A friend does something else now.</summary>
public sealed class StatusUpdateArg : ContextModel
{
    [Key("account")]
    public Account? Account { get; set; }

    [Key("status")]
    public RelationshipSessionStatus? Status { get; set; }
}

/// <summary>Somebody follows the player.</summary>
public sealed class FollowedEventArg : ContextModel
{
    [Key("account_id")]
    public string? AccountId { get; set; }

    public Task<Account?> GetAccount(FieldsOptions? options = null) => Context!.Accounts.Find(AccountId, options);
}

/// <summary>A friend has come or gone.</summary>
public sealed class FriendEventArg : ContextModel
{
    [Key("friend_id")]
    public string? FriendAccountId { get; set; }

    public Task<Account?> GetAccount(FieldsOptions? options = null) => Context!.Accounts.Find(FriendAccountId, options);
}
