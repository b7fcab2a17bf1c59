using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>The channels on which clans' events are posted.</summary>
public sealed class ClanEventChannelService(Context context) : Service(context)
{
    public Task<ClanEventChannelType?> LoadChannelType(
        string clanTypeSlug,
        string channelSlug,
        Options? options = null
    ) => Get<ClanEventChannelType>($"/clans/types/{clanTypeSlug}/event_channels/{channelSlug}", options);

    public Task<List<ClanEventChannelType>?> LoadChannelTypes(string clanTypeSlug, Options? options = null) =>
        Get<List<ClanEventChannelType>>($"/clans/types/{clanTypeSlug}/event_channels", options);

    public Task<CursorResult<ClanEvent>?> ShowChannel(
        string clanTypeSlug,
        string clanId,
        string channelSlug,
        CursorListOptions? options = null
    ) => Get<CursorResult<ClanEvent>>($"/clans/{clanTypeSlug}/{clanId}/event_channels/{channelSlug}/show", options);

    public Task<List<ClanEvent>?> CreateEvent(
        string clanTypeSlug,
        string clanId,
        string eventTypeSlug,
        Dictionary<string, object?> data,
        Options? options = null
    ) =>
        Post<List<ClanEvent>>(
            $"/clans/{clanTypeSlug}/{clanId}/event_channels",
            new { event_type_slug = eventTypeSlug, event_data = data },
            options
        );

    public Task<List<ClanEventSubscription>?> LoadEventSubscriptions(
        string clanTypeSlug,
        string eventChannelSlug,
        Options? options = null
    ) =>
        Get<List<ClanEventSubscription>>(
            $"/clans/types/{clanTypeSlug}/event_channels/{eventChannelSlug}/subscriptions",
            options
        );

    public Task<ClanEventSubscription?> LoadEventSubscription(
        string clanTypeSlug,
        string eventChannelSlug,
        string subscriptionSlug,
        Options? options = null
    ) =>
        Get<ClanEventSubscription>(
            $"/clans/types/{clanTypeSlug}/event_channels/{eventChannelSlug}/subscriptions/{subscriptionSlug}",
            options
        );
}
