using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>What a player hears of others and of their items, by what he has subscribed to.</summary>
public sealed class ProfileFeedService(Context context) : Service(context)
{
    public Task<List<ProfileFeedType>?> LoadFeedTypes(ProfileFeedTypeLoadOptions? options = null) =>
        Get<List<ProfileFeedType>>($"/profiles/feeds", options);

    public Task<ProfileFeedType?> LoadFeedType(string feedSlug, ProfileFeedTypeLoadOptions? options = null) =>
        Get<ProfileFeedType>($"/profiles/feeds/{feedSlug}", options);

    public Task<CursorResult<ProfileFeedEntry>?> ShowFeed(
        string accountId,
        string feedSlug,
        EntryCursorListOptions? options = null
    ) => Get<CursorResult<ProfileFeedEntry>>($"/profiles/{accountId}/feeds/{feedSlug}/show", options);

    public Task RemoveFeedEntry(string accountId, string feedSlug, string entryId, Options? options = null) =>
        Delete($"/profiles/{accountId}/feeds/{feedSlug}/entries/{entryId}", options);

    public Task<CursorResult<ProfileFeedUserContentItemSubscription>?> ListUserContentItemSubscriptions(
        string accountId,
        string feedSlug,
        ProfileFeedUserContentItemSubscriptionListOptions? options = null
    ) =>
        Get<CursorResult<ProfileFeedUserContentItemSubscription>>(
            $"/profiles/{accountId}/feeds/{feedSlug}/item_subscriptions",
            options
        );

    public Task<ProfileFeedUserContentItemSubscription?> LoadUserContentItemSubscription(
        string accountId,
        string feedSlug,
        string targetItemId,
        string channelSlug,
        ProfileFeedUserContentItemSubscriptionLoadOptions? options = null
    ) => Get<ProfileFeedUserContentItemSubscription>(ItemPath(accountId, feedSlug, targetItemId, channelSlug), options);

    public Task<ProfileFeedUserContentItemSubscription?> CreateUserContentitemSubscription(
        string accountId,
        string feedSlug,
        string targetItemId,
        string channelSlug,
        Dictionary<string, object?>? data = null,
        Options? options = null
    ) =>
        Post<ProfileFeedUserContentItemSubscription>(
            ItemPath(accountId, feedSlug, targetItemId, channelSlug),
            data == null ? null : new { data },
            options
        );

    public Task<ProfileFeedUserContentItemSubscription?> UpdateUserContentitemSubscription(
        string accountId,
        string feedSlug,
        string targetItemId,
        string channelSlug,
        ModelUpdate commands,
        ProfileFeedUserContentItemSubscriptionUpdateOptions? options = null
    ) =>
        Put<ProfileFeedUserContentItemSubscription>(
            ItemPath(accountId, feedSlug, targetItemId, channelSlug),
            commands,
            options
        );

    public Task<ProfileFeedUserContentItemSubscription?> UpdateUserContentitemSubscription(
        string accountId,
        string feedSlug,
        string targetItemId,
        string channelSlug,
        Dictionary<string, object?> data,
        ProfileFeedUserContentItemSubscriptionUpdateOptions? options = null
    ) =>
        Put<ProfileFeedUserContentItemSubscription>(
            ItemPath(accountId, feedSlug, targetItemId, channelSlug),
            data,
            options
        );

    public Task RemoveUserContentItemSubscription(
        string accountId,
        string feedSlug,
        string targetItemId,
        string channelSlug,
        Options? options = null
    ) => Delete(ItemPath(accountId, feedSlug, targetItemId, channelSlug), options);

    public Task<CursorResult<ProfileFeedSubscription>?> ListProfileSubscriptions(
        string accountId,
        string feedSlug,
        ProfileFeedProfileSubscriptionListOptions? options = null
    ) =>
        Get<CursorResult<ProfileFeedSubscription>>(
            $"/profiles/{accountId}/feeds/{feedSlug}/profile_subscriptions",
            options
        );

    public Task<ProfileFeedSubscription?> LoadProfileSubscription(
        string accountId,
        string feedSlug,
        string actorAccountId,
        string channelSlug,
        ProfileFeedProfileSubscriptionLoadOptions? options = null
    ) => Get<ProfileFeedSubscription>(ProfilePath(accountId, feedSlug, actorAccountId, channelSlug), options);

    public Task<ProfileFeedSubscription?> CreateProfileSubscription(
        string accountId,
        string feedSlug,
        string actorAccountId,
        string channelSlug,
        Dictionary<string, object?>? data = null,
        Options? options = null
    ) =>
        Post<ProfileFeedSubscription>(
            ProfilePath(accountId, feedSlug, actorAccountId, channelSlug),
            data == null ? null : new { data },
            options
        );

    public Task<ProfileFeedSubscription?> UpdateProfileSubscription(
        string accountId,
        string feedSlug,
        string actorAccountId,
        string channelSlug,
        ModelUpdate commands,
        ProfileFeedProfileSubscriptionUpdateOptions? options = null
    ) => Put<ProfileFeedSubscription>(ProfilePath(accountId, feedSlug, actorAccountId, channelSlug), commands, options);

    public Task<ProfileFeedSubscription?> UpdateProfileSubscription(
        string accountId,
        string feedSlug,
        string actorAccountId,
        string channelSlug,
        Dictionary<string, object?> data,
        ProfileFeedProfileSubscriptionUpdateOptions? options = null
    ) => Put<ProfileFeedSubscription>(ProfilePath(accountId, feedSlug, actorAccountId, channelSlug), data, options);

    public Task RemoveProfileSubscription(
        string accountId,
        string feedSlug,
        string actorAccountId,
        string channelSlug,
        Options? options = null
    ) => Delete(ProfilePath(accountId, feedSlug, actorAccountId, channelSlug), options);

    /// <summary>A feed's subscription to one channel of an item.</summary>
    static Route ItemPath(string accountId, string feedSlug, string targetItemId, string channelSlug) =>
        $"/profiles/{accountId}/feeds/{feedSlug}/item_subscriptions/{targetItemId}/{channelSlug}";

    /// <summary>A feed's subscription to one channel of another player.</summary>
    static Route ProfilePath(string accountId, string feedSlug, string actorAccountId, string channelSlug) =>
        $"/profiles/{accountId}/feeds/{feedSlug}/profile_subscriptions/{actorAccountId}/{channelSlug}";
}

/// <summary>The channels on which players' events are posted.</summary>
public sealed class ProfileEventChannelService(Context context) : Service(context)
{
    public Task<EventChannelType?> LoadChannelType(string channelSlug, Options? options = null) =>
        Get<EventChannelType>($"/profiles/event_channels/{channelSlug}", options);

    public Task<List<EventChannelType>?> LoadChannelTypes(Options? options = null) =>
        Get<List<EventChannelType>>($"/profiles/event_channels", options);

    public Task<CursorResult<ProfileEvent>?> ShowChannel(
        string accountId,
        string channelSlug,
        CursorListOptions? options = null
    ) => Get<CursorResult<ProfileEvent>>($"/profiles/{accountId}/event_channels/{channelSlug}/show", options);
}
