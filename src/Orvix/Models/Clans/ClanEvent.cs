using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>Something that has happened in a clan.</summary>
public class ClanEvent : Event
{
    [Key("clan_id")]
    public string? ClanId { get; set; }

    [Key("clan_type_slug")]
    public string? ClanTypeSlug { get; set; }

    /// <summary>The clan, if it is known here or has been loaded.</summary>
    public Clan? Clan { get; private set; }

    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        Clan = ClanId == null ? null : Context?.ObjectCache.Get<Clan>(ClanId);
    }

    /// <summary>Asks the backend for the clan, even when it is known.</summary>
    public async Task<Clan?> LoadClan(string state = "") =>
        Clan = await Context!.Clans.LoadClan(ClanTypeSlug!, ClanId!, new Options(state)).ConfigureAwait(false);

    protected override Model CreateEventData() =>
        EventTypeSlug switch
        {
            "orvix:clan-member-join"
            or "orvix:clan-member-apply"
            or "orvix:clan-member-leave"
            or "orvix:clan-member-decline" => new ClanMemberEvent(),
            "orvix:clan-member-kick"
            or "orvix:clan-member-invite"
            or "orvix:clan-member-reject"
            or "orvix:clan-member-approval"
            or "orvix:clan-member-role-change" => new ClanOfficerEvent(),
            _ => new CustomClanEvent(),
        };

    /// <summary>A member has done something for himself.</summary>
    public class ClanMemberEvent : ContextModel
    {
        [Key("clan")]
        public Clan? Clan { get; set; }

        [Key("member")]
        public ClanMember? Member { get; set; }
    }

    /// <summary>An officer has done something to a member.</summary>
    public class ClanOfficerEvent : ContextModel
    {
        [Key("officer")]
        public ClanMember? Officer { get; set; }
    }

    /// <summary>Something of the game's own.</summary>
    public class CustomClanEvent : ContextModel
    {
        [Key("event_data")]
        public Dictionary<string, object?>? EventData { get; set; }
    }
}

/// <summary>A channel for the events of clans of one type.</summary>
public class ClanEventChannelType : EventChannelType
{
    [Key("clan_type_slug", SerializeNull = false)]
    public string? ClanTypeSlug { get; set; }
}

/// <summary>Which events a clan's channel takes, and for how long.</summary>
public class ClanEventSubscription : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("event_type_slug")]
    public string? EventTypeSlug { get; set; }

    [Key("event_channel_slug", SerializeNull = false)]
    public string? EventChannelSlug { get; set; }

    [Key("title")]
    public string? Title { get; set; }

    [Key("clan_type_slug", SerializeNull = false)]
    public string? ClanTypeSlug { get; set; }

    [Key("custom")]
    public bool Custom { get; set; }

    [Key("expiration")]
    public SubscriptionExpiration? Expiration { get; set; }
}
