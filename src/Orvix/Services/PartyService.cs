using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;

namespace PellamGames.Orvix.Services;

/// <summary>Small groups of players that stay together from match to match.</summary>
public sealed class PartyService(Context context) : Service(context), INotificationListener
{
    public event EventHandler<PartyNotification>? PlayerInvited;
    public event EventHandler<PartyNotification>? OtherPlayerInvited;

    public Task<List<PartyType>?> GetPartyTypes(Options? options = null) =>
        Get<List<PartyType>>($"/parties/types", options);

    public Task<PartyType?> GetPartyType(string partyTypeSlug, Options? options = null) =>
        Get<PartyType>($"/parties/types/{partyTypeSlug}", options);

    public Task<CreateJoinPartyResult?> CreateParty(string partyTypeSlug, PartyCreateJoinOptions? options = null) =>
        Post<CreateJoinPartyResult>($"/parties/{partyTypeSlug}", null, options);

    public Task<CreateJoinPartyResult?> GetJoinToken(
        string partyTypeSlug,
        string partyId,
        PartyCreateJoinOptions? options = null
    ) => Put<CreateJoinPartyResult>($"/parties/{partyTypeSlug}/{partyId}/join", null, options);

    public Task InviteToParty(string partyTypeSlug, string partyId, PartyInviteOptions? options = null) =>
        Put($"/parties/{partyTypeSlug}/{partyId}/invite", null, options);

    public Task<SearchPartyResult?> SearchParties(PartySearchOptions? options = null) =>
        Put<SearchPartyResult>($"/parties/search", null, options);

    /// <summary>Founds a party and joins its session.</summary>
    public async Task<Party?> CreateThenJoinParty(string partyTypeSlug, PartyCreateJoinOptions? options = null) =>
        await Join(partyTypeSlug, await CreateParty(partyTypeSlug, options).ConfigureAwait(false))
            .ConfigureAwait(false);

    /// <summary>Joins the session of a party that is there already.</summary>
    public async Task<Party?> GetJoinTokenThenJoin(
        string partyTypeSlug,
        string partyId,
        PartyCreateJoinOptions? options = null
    )
    {
        var entry = await GetJoinToken(partyTypeSlug, partyId, options).ConfigureAwait(false);
        return await Join(partyTypeSlug, new() { Id = partyId, JoinToken = entry?.JoinToken }).ConfigureAwait(false);
    }

    public void RegisterNotifications(NotificationService notifications)
    {
        notifications.RegisterNotification<PartyNotification>("party-invite-player", (_, args) =>
        {
            Note("OnPlayerInvited", args.Party?.Id);
            PlayerInvited?.Invoke(this, args);
        });
        notifications.RegisterNotification<PartyNotification>("party-invite-party", (_, args) =>
        {
            Note("OnOtherPlayerInvited", args.Party?.Id);
            OtherPlayerInvited?.Invoke(this, args);
        });
    }

    async Task<Party?> Join(string partyTypeSlug, CreateJoinPartyResult? entry)
    {
        if (entry == null)
            return null;
        var party = new Party { Id = entry.Id, PartyTypeSlug = partyTypeSlug };
        var token = new PartyNotificationJoinPayload { JoinToken = entry.JoinToken };
        await party.JoinSession(Context, token).ConfigureAwait(false);
        return party;
    }
}

/// <summary>Somebody was invited to a party.</summary>
public sealed class PartyNotification : ContentNotification
{
    [Key("party")]
    public Party? Party { get; set; }

    /// <summary>The accounts that were invited.</summary>
    [Key("invitees")]
    public List<string> Invitees { get; set; } = [];
}
