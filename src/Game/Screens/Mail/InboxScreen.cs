using PellamGames.Orvix.Models;
using VexoGame.Engine;
using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Mail;

/// <summary>The player's letters, and a button that collects or clears away all that are listed.</summary>
[Page(EScreenNames.InboxScreen)]
public sealed class InboxScreen : FetchedPage
{
    static readonly (InboxMessageState? Filter, string TextLocId)[] _tabs =
    [
        (null, "All_"),
        (InboxMessageState.Unread, "Inbox_Unread"),
        (InboxMessageState.Read, "Inbox_Read"),
    ];

    readonly Mailbox _mailbox = new();

    protected override string Title => Loc("Inbox_Title");

    protected override string EmptyLocId => "Inbox_Empty";

    protected override bool IsEmpty => !_mailbox.HasLetters;

    /// <summary>The first letter with something in it; the player shall read it before all are emptied at once.</summary>
    InboxMessageContainer? FirstGift => _mailbox.Shown.FirstOrDefault(letter => letter.HasRewardsToClaim);

    bool Deletes => _mailbox.Filter == InboxMessageState.Read;

    bool IsReady => Deletes ? FirstGift == null && _mailbox.Shown.Any() : FirstGift is { IsNew: false };

    protected internal override void Preview() => _mailbox.Fill(PreviewLetters.All(UIHost.Current.GameData));

    public override void OnShow()
    {
        base.OnShow();
        _mailbox.Filter = null;
    }

    protected override Task<bool> Fetch() => _mailbox.Load();

    protected override Node Content() =>
        Column(
                Row(
                    Kit.Tabs(
                        _tabs,
                        () => _tabs.First(tab => tab.Filter == _mailbox.Filter),
                        tab => _mailbox.Filter = tab.Filter,
                        tab => Loc(tab.TextLocId)
                    ),
                    Space(),
                    AllButton("Collect All", CollectAll, Theme.Primary).ShownIf(() => !Deletes),
                    AllButton("Delete All", DeleteAll, Theme.Danger).ShownIf(() => Deletes)
                ),
                Stack(
                        Scroll(Column(() => _mailbox.Shown, letter => new InboxCard(letter, () => Read(letter)))),
                        Text(Loc("Inbox_NoneHere")).Centred().Middle().ShownIf(() => !_mailbox.Shown.Any())
                    )
                    .Grow()
            )
            .Gap(Theme.WideGap);

    /// <summary>Looks locked until it can do its work; a tap then says what is missing.</summary>
    TapButton AllButton(string textLocId, Func<Task> tapped, Look look) =>
        Button(Loc(textLocId), tapped, look)
            .Named(textLocId)
            .Size(380, 76)
            .With(button => button.Bind(() => button.Face = IsReady ? look : Theme.Locked))
            .EnabledIf(() => IsReady || FirstGift != null);

    Task Read(InboxMessageContainer letter) => UIManager.Open<InboxDetailsScreen>(page => page.Setup(_mailbox, letter));

    async Task CollectAll()
    {
        if (!IsReady)
        {
            Toast.ShowAndroidToastMessage(Loc("Inbox_ReadFirst"));
            return;
        }
        var outcome = await WaitFor(_mailbox.Claim(_mailbox.Shown));
        await (
            outcome.Failed(out var error)
                ? UIManager.Explain(error)
                : UIManager.Open<RewardsInfoModal>(rewards => rewards.Setup(outcome.Value))
        );
    }

    async Task DeleteAll()
    {
        if (!IsReady)
        {
            Toast.ShowAndroidToastMessage(Loc("Inbox_CollectFirst"));
            return;
        }
        var letters = _mailbox.Shown.ToArray();
        if (!await UIManager.Ask("Delete All", "Inbox_DeleteAll_Question"))
            return;
        if ((await WaitFor(Mailbox.Delete(letters))).Failed(out var error))
            await UIManager.Explain(error);
        else
            await Reload();
    }
}
