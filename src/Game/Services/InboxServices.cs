using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Player;
using VexoGame.Player.Inbox;
using VexoGame.Rules;

namespace VexoGame.Services;

/// <summary>The player's two inboxes.</summary>
public enum EInboxType
{
    /// <summary>News and gifts.</summary>
    Inbox,

    /// <summary>The messages to all players that show as pop-ups.</summary>
    Global,
}

/// <summary>Reading, claiming and clearing away messages.</summary>
public sealed class InboxServices(OrvixSDK orvix) : FeatureServices(orvix)
{
    const string kMessageReceived = "message_received";
    const string kMessageRead = "message_read";
    const string kMessageClaim = "reward_claimed";
    const string kMessageDeleted = "message_deleted";

    /// <summary>A message has come, or the player has done something with it: its rewards, what happened, its title.</summary>
    public event Action<string, string, string>? Told;

    static readonly OrvixErrorInfo _gone = new("NotChanged", "The message is no longer there.");

    public async Task<Outcome<IReadOnlyList<InboxMessageContainer>>> LoadMessages(EInboxType type)
    {
        var outcome = await Get($"custom-inbox?inboxType={Slug(type)}", "GetAllInbox", ReadMessages);
        if (outcome is { Succeeded: true, Value.Count: > 0 })
        {
            Tell(outcome.Value.Where(message => !message.IsConsumed), kMessageReceived);
            User.RequestUpdateUserCoroutine();
        }
        return outcome;
    }

    /// <summary>Takes the messages' rewards, and gives what was in them.</summary>
    public async Task<Outcome<IReadOnlyList<RewardDetails>>> ClaimMessages(
        IReadOnlyCollection<string> messageIds,
        EInboxType type
    )
    {
        int found = 0;
        var outcome = await Post(
            "claim-all-inbox",
            "ClaimAllInbox",
            new { inboxSlug = Slug(type), messageIds },
            reply =>
            {
                found = reply.Maps().Count;
                Tell(ReadMessages(reply).Where(message => message.IsConsumed), kMessageClaim);
                return ReadRewards(reply);
            },
            Refresh.None
        );
        if (outcome.Succeeded && found == 0)
            return _gone;
        if (outcome.Succeeded)
            User.RequestUpdateUserCoroutine();
        return outcome;
    }

    /// <summary>Marks messages as read or deleted.</summary>
    public async Task<Outcome<IReadOnlyList<InboxMessageContainer>>> UpdateMessageState(
        List<string> messageIds,
        InboxMessageState state,
        EInboxType type
    )
    {
        try
        {
            var client = Orvix.GetClient();
            var changed = await client.InboxService.BulkUpdateInboxMessageState(
                Slug(type),
                client.MyAccount!.Id!,
                messageIds,
                state
            );
            List<InboxMessageContainer> messages =
            [
                .. (changed ?? []).Select(message => new InboxMessageContainer(
                    Reply.ToMap(message.Value?.RawData),
                    GameData
                )),
            ];
            if (messages.All(message => message.State != state))
            {
                Logger.LogError(
                    "[InboxMessageHelpers.UpdateInboxMessageStateAsync] An error occurred when trying to "
                        + $"{state} the inbox message"
                );
                return _gone;
            }
            if (state is InboxMessageState.Deleted or InboxMessageState.Read)
                Tell(messages, state == InboxMessageState.Deleted ? kMessageDeleted : kMessageRead);
            User.RequestUpdateUserCoroutine();
            return messages;
        }
        catch (Exception e)
        {
            Logger.LogException(e, "[InboxServices.UpdateMessageState] Cannot update inbox messages");
            return OrvixErrorInfo.From(e);
        }
    }

    static string Slug(EInboxType type) => type == EInboxType.Inbox ? "default-inbox" : "default-promotional-modals";

    /// <summary>A message that can't be read costs no other one.</summary>
    IReadOnlyList<InboxMessageContainer> ReadMessages(Reply reply)
    {
        var messages = new List<InboxMessageContainer>();
        foreach (var message in reply.Maps())
            try
            {
                messages.Add(new InboxMessageContainer(message.Map("inbox_message"), GameData));
            }
            catch (Exception e)
            {
                Logger.LogException(e, "[InboxServices.GenerateListInboxMessages] Failed to deserialize object");
            }
        return messages;
    }

    /// <summary>All messages' rewards together; equal ones are one.</summary>
    IReadOnlyList<RewardDetails> ReadRewards(Reply reply)
    {
        var rolled = new JsonList();
        rolled.AddRange(reply.Maps().SelectMany(message => message.Map("rewards").Maps("rolled_items")));
        return GameData.GenerateRewards(new() { ["rolled_items"] = rolled });
    }

    void Tell(IEnumerable<InboxMessageContainer> messages, string status)
    {
        foreach (var message in messages)
        {
            var content = message.InboxMessagesDataContainer;
            Told?.Invoke(
                Json.Encode(content.RewardsData),
                status,
                content.Title != "" ? content.Title : message.Message
            );
        }
    }
}
