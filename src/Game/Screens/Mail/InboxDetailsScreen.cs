using VexoGame.Engine;
using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Mail;

/// <summary>One letter in full, with ways to those beside it in the list.</summary>
[Page(EScreenNames.InboxScreenDetail)]
public sealed class InboxDetailsScreen : AbstractPage
{
    Mailbox _mailbox = new();
    InboxMessageContainer[] _letters = [];
    int _index;

    protected override string Title => Loc("Inbox_Title");

    InboxMessageContainer? Letter => _index < _letters.Length ? _mailbox.Find(_letters[_index]) : null;

    /// <summary>
    /// Leafs through the letters as they are listed now, beginning with this one. It is shown alone if it isn't among
    /// them: whoever comes back after a fight has read it since.
    /// </summary>
    public void Setup(Mailbox mailbox, InboxMessageContainer letter)
    {
        var listed = mailbox.Shown.ToArray();
        int place = Array.FindIndex(listed, one => one.Id == letter.Id);
        (_mailbox, _letters) = (mailbox, place < 0 ? [letter] : listed);
        TurnTo(Math.Max(0, place));
    }

    protected internal override void Preview()
    {
        _letters = [.. PreviewLetters.All(UIHost.Current.GameData)];
        _index = 1;
    }

    protected override Node Layout() =>
        Row(
                Arrow("previous-button", -1),
                About(() => Letter?.Id, _ => new InboxCardDetail(() => Letter!, Claim, Delete, Follow)).Grow(),
                Arrow("next-button", 1)
            )
            .Gap(40)
            .Pad(0, 10, 0, Theme.WideGap);

    /// <summary>Keeps its room when there is nothing further that way.</summary>
    Node Arrow(string icon, int step) =>
        Stack(
                IconButton(icon, () => TurnTo(_index + step))
                    .Named(step < 0 ? "Left" : "Right")
                    .Size(92, 130)
                    .ShownIf(() => _index + step >= 0 && _index + step < _letters.Length)
            )
            .Size(92, 130)
            .Align(null, Side.Middle);

    void TurnTo(int index)
    {
        _index = index;
        Stage.Run(() => _mailbox.MarkRead(Letter!));
    }

    /// <summary>What came to light is shown over the list, since the letter is done with.</summary>
    async Task Claim()
    {
        var outcome = await WaitFor(_mailbox.Claim([Letter!]));
        if (outcome.Failed(out var error))
        {
            await UIManager.Explain(error);
            return;
        }
        GoBack();
        await UIManager.Open<RewardsInfoModal>(rewards => rewards.Setup(outcome.Value));
    }

    async Task Delete()
    {
        if ((await WaitFor(Mailbox.Delete([Letter!]))).Failed(out var error))
            await UIManager.Explain(error);
        else
            GoBack();
    }

    /// <summary>A letter leads to the web, or to a page by its name.</summary>
    Task Follow()
    {
        string url = Letter!.InboxMessagesDataContainer.Url;
        if (LetterLinks.PageOf(url) is { } page)
            return UIManager.ShowPage(page, UIManager.IsPopup(page) ? EPageOpenType.Popup : EPageOpenType.Screen);
        WebView.Show(url);
        return Task.CompletedTask;
    }
}
