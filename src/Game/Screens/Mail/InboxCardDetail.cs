using VexoGame.Engine;
using VexoGame.Player.Inbox;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Mail;

/// <summary>A letter on its paper, beside whoever wrote it, and the one thing that can be done with it.</summary>
sealed class InboxCardDetail : Node
{
    readonly Func<InboxMessageContainer> _letter;

    public InboxCardDetail(Func<InboxMessageContainer> letter, Func<Task> claim, Func<Task> delete, Func<Task> follow)
    {
        _letter = letter;
        Add(
            Row(
                    Writer().Wide(430),
                    Column(
                            Column(
                                    Text(Loc(Content.Title), Theme.Name).Named("Title"),
                                    Written(Content.Subject, Theme.Written with { Size = 42 })
                                        .Named("Subject")
                                        .ShownIf(() => Content.HasSubject),
                                    Banner(Content.Image)
                                        .Named("Banner")
                                        .Align(Side.Middle)
                                        .ShownIf(() => Content.HasImage),
                                    Scroll(Written(Content.Message, Theme.Written).Named("Message").Pad(0, 0, 0, 20))
                                        .Grow()
                                )
                                .On(Theme.Paper)
                                .Pad(56, 36, 56, 20)
                                .Grow(),
                            Row(
                                ScrollSideways(
                                        Row(Content.RewardDetails.Select(reward => new RewardBaseUI(reward)))
                                            .Named("Rewards")
                                            .ShownIf(() => letter().HasRewardsToClaim)
                                    )
                                    .Grow(),
                                Action("Collect", claim, Theme.Primary, () => letter().HasRewardsToClaim),
                                Action("Go to Event", follow, Theme.Primary, () => !HasGift && HasLink),
                                Action("Delete the message", delete, Theme.Danger, () => !HasGift && !HasLink)
                                    .Deliberate()
                            )
                        )
                        .Gap(Theme.WideGap)
                        .Grow()
                )
                .Gap(Theme.WideGap)
        );
    }

    InboxMessagesDataContainer Content => _letter().InboxMessagesDataContainer;

    bool HasGift => _letter().HasRewardsToClaim;

    bool HasLink => !_letter().IsConsumed && LetterLinks.LeadsSomewhere(Content.Url);

    /// <summary>A picture takes most of the paper's width; the asset may also be a wrestler or a symbol.</summary>
    static Node Banner(string assetId) =>
        Featured.Find(assetId) is { } wrestler ? WrestlerParts.Bust(() => wrestler).Size(200, 200)
        : ContentArt.IsPicture(assetId) ? new ContentPicture(() => assetId) { Fit = PictureFit.Whole }.Size(960, 260)
        : AssetArt(() => assetId, 200);

    /// <summary>Links are dark enough for the paper.</summary>
    static LinkText Written(string textLocId, TextLook look) =>
        new(UrlClickableText.WithLinks(Loc(textLocId), Theme.Line), look);

    Node Writer() =>
        Stack(
                Content.Sender is { } sender
                    ? WrestlerParts.Stature(() => sender)
                    : AssetArt(() => Content.Category?.IconAssetsId ?? "inbox", 230).Middle(),
                Text(Content.Sender is { } known ? Loc(known.Name) : "", Theme.CardName)
                    .Centred()
                    .Pad(20, 10)
                    .On(Theme.Badge)
                    .Align(Side.Middle, Side.End)
                    .Moved(0, -18)
                    .ShownIf(() => Content.Sender != null)
            )
            .On(Theme.Card(Theme.Violet))
            .With(picture => picture.Clip = 16);

    static TapButton Action(string textLocId, Func<Task> tapped, Look look, Func<bool> condition) =>
        Button(Loc(textLocId), tapped, look)
            .Named(textLocId)
            .Size(420, 110)
            .Align(null, Side.Middle)
            .ShownIf(condition);
}
