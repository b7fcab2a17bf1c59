using VexoGame.Engine;
using VexoGame.Player.Inbox;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Mail;

/// <summary>A letter in the list: who wrote, how it begins, and whether something is in it.</summary>
sealed class InboxCard : Node
{
    const int LongestPreview = 115;

    public InboxCard(InboxMessageContainer letter, Func<Task> read)
    {
        var content = letter.InboxMessagesDataContainer;
        Add(
            Press(
                    Theme.Row,
                    read,
                    [
                        Row(
                                Writer(letter).Size(104, 104),
                                Column(
                                        Text(Loc(content.Title), Theme.Heading).Named("Title"),
                                        Text(
                                            Beginning(Loc(content.HasSubject ? content.Subject : content.Message)),
                                            Theme.Body
                                        )
                                    )
                                    .Gap(4)
                                    .Grow()
                                    .Align(null, Side.Middle),
                                Expiry(letter.InboxMessagesServerDataContainer).Align(null, Side.Middle),
                                Icon("present", 64, Theme.Red)
                                    .Named("Gift")
                                    .Align(null, Side.Middle)
                                    .ShownIf(() => letter.HasRewardsToClaim)
                            )
                            .Gap(26)
                            .Pad(16, 12, 34, 12),
                    ]
                )
                .Named("Letter_" + Loc(content.Title))
                .With(card => card.Opacity = letter.IsNew || letter.HasRewardsToClaim ? 1 : 0.8f),
            Stack()
                .On(Theme.Frame(Theme.Gold, 3, 10))
                .With(frame => frame.Touchable = false)
                .ShownIf(() => letter.IsNew)
        );
    }

    /// <summary>The wrestler who signed it, or the mark of its kind.</summary>
    public static Node Writer(InboxMessageContainer letter)
    {
        var content = letter.InboxMessagesDataContainer;
        return Stack(
                content.Sender == null
                    ? AssetArt(() => content.Category?.IconAssetsId ?? "inbox", 62).Middle()
                    : WrestlerParts.Face(() => content.Sender)
            )
            .On(Theme.Card(Theme.Violet))
            .With(picture => picture.Clip = 14);
    }

    /// <summary>How long it is kept, and the last day.</summary>
    static Node Expiry(InboxMessagesServerDataContainer terms) =>
        Column(
                TimerComponentUI.Timer(() => TimerComponentUI.Countdown(terms.ExpirationTime)),
                Text(DateOf(terms.ExpirationTime), Theme.Strong).Centred().Named("Date")
            )
            .Gap(4)
            .ShownIf(() => terms.HasExpiration);

    /// <summary>Each language has its own order.</summary>
    static string DateOf(DateTime day) =>
        Loc("Inbox_Date")
            .Replace("{month}", $"{day.Month:00}")
            .Replace("{day}", $"{day.Day:00}")
            .Replace("{year}", $"{day.Year}");

    internal static string Beginning(string text)
    {
        text = UrlClickableText.WithoutLinks(text).Replace('\n', ' ');
        if (text.Length <= LongestPreview)
            return text;
        int end = text.LastIndexOf(' ', LongestPreview);
        return text[..(end > 0 ? end : LongestPreview)] + " ..."; // a long address has no blanks
    }
}
