using PellamGames.Orvix.Models;
using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Screens.Mail;

/// <summary>The player's letters, as the list and the open letter both show them.</summary>
public sealed class Mailbox
{
    InboxMessageContainer[] _letters = [];

    static InboxServices Services => UIHost.Current.Orvix.InboxServices;

    /// <summary>Only letters in this state; none means all.</summary>
    public InboxMessageState? Filter { get; set; }

    /// <summary>Those that pass the filter, the newest first.</summary>
    public IEnumerable<InboxMessageContainer> Shown =>
        _letters.Where(letter => Filter == null || letter.State == Filter);

    public bool HasLetters => _letters.Length > 0;

    public void Fill(IEnumerable<InboxMessageContainer> letters) =>
        _letters = [.. letters.DistinctBy(letter => letter.Id)];

    public async Task<bool> Load()
    {
        var outcome = await Services.LoadMessages(EInboxType.Inbox);
        if (outcome.Succeeded)
            Fill(outcome.Value);
        return outcome.Succeeded;
    }

    /// <summary>The letter as it is now.</summary>
    public InboxMessageContainer Find(InboxMessageContainer letter) =>
        _letters.FirstOrDefault(known => known.Id == letter.Id) ?? letter;

    /// <summary>Nobody has to know when this fails: the letter is new once more the next time.</summary>
    public async Task MarkRead(InboxMessageContainer letter)
    {
        if (!letter.IsNew)
            return;
        var outcome = await Services.UpdateMessageState([letter.Id], InboxMessageState.Read, EInboxType.Inbox);
        if (outcome is { Succeeded: true, Value: [var read] })
            _letters = [.. _letters.Select(known => known.Id == read.Id ? read : known)];
    }

    /// <summary>Letters that turn out empty were emptied by a claim whose answer never came.</summary>
    public async Task<Outcome<IReadOnlyList<RewardDetails>>> Claim(IEnumerable<InboxMessageContainer> letters)
    {
        var outcome = await Services.ClaimMessages([.. letters.Select(letter => letter.Id)], EInboxType.Inbox);
        if (outcome is not { Succeeded: true, Value: [] })
            return outcome;
        await Load();
        return new OrvixErrorInfo("AlreadyClaimed", "You have had this reward.");
    }

    public static Task<Outcome<IReadOnlyList<InboxMessageContainer>>> Delete(
        IEnumerable<InboxMessageContainer> letters
    ) =>
        Services.UpdateMessageState(
            [.. letters.Select(letter => letter.Id)],
            InboxMessageState.Deleted,
            EInboxType.Inbox
        );
}
