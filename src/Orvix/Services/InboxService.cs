/*
 * Loads, creates and changes the messages of one inbox, with paths that all grow from PathOf.
 */
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>Players' inboxes; each is known by its type and its owner.</summary>
public sealed class InboxService(Context context) : Service(context)
{
    public Task<List<InboxMessage>?> LoadMessages(
        string inboxTypeSlug,
        string ownerId,
        InboxLoadOptions? options = null
    ) => Get<List<InboxMessage>>(PathOf(inboxTypeSlug, ownerId), options);

    /// <summary>
    /// The body is null, so whatever the new message holds has to come in through the options.
    /// </summary>
    public Task<InboxMessage?> CreateInboxMessage(
        string inboxTypeSlug,
        string ownerId,
        CreateInboxMessageOptions? options = null
    ) => Post<InboxMessage>(PathOf(inboxTypeSlug, ownerId), null, options);

    /// <summary>
    /// Sets one state on several messages in one request. The enum is turned into text by Text, and
    /// `ids` and `state` are the keys as sent.
    /// </summary>
    public Task<List<InboxMessage>?> BulkUpdateInboxMessageState(
        string inboxTypeSlug,
        string ownerId,
        List<string> messageIds,
        InboxMessageState state,
        Options? options = null
    ) =>
        Put<List<InboxMessage>>(
            $"{PathOf(inboxTypeSlug, ownerId)}/state",
            new { ids = messageIds, state = Text(state) },
            options
        );

    public Task<InboxMessage?> ConsumeInboxMessage(
        string inboxTypeSlug,
        string ownerId,
        string messageId,
        Options? options = null
    ) => Put<InboxMessage>($"{PathOf(inboxTypeSlug, ownerId)}/{messageId}/consume", null, options);

    /// <summary>
    /// The path ends at the inbox's messages and names none of them; what to change is carried by
    /// `modelUpdate` alone.
    /// </summary>
    public Task<InboxMessage?> UpdateInboxMessage(
        string inboxTypeSlug,
        string ownerId,
        ModelUpdate modelUpdate,
        Options? options = null
    ) => Put<InboxMessage>(PathOf(inboxTypeSlug, ownerId), modelUpdate, options);

    /// <summary>
    /// Type `mail` and owner `42` give `/inbox/mail/42/messages`. A change here moves each request
    /// of the class.
    /// </summary>
    static Route PathOf(string inboxTypeSlug, string ownerId) => $"/inbox/{inboxTypeSlug}/{ownerId}/messages";
}
