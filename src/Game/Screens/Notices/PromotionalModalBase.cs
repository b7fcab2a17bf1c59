using PellamGames.Orvix.Models;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Notices;

/// <summary>A poster: one wrestler, one line, and one button that leads to what it promises.</summary>
class PromotionalModalBase : Node
{
    const int MostRewardsInSight = 4;

    NoticeTarget? _target;

    protected GlobalMessageContainer Notice { get; private set; } = null!;

    protected PromotionModalPopUp Page { get; private set; } = null!;

    protected GlobalMessagesDataContainer Content => Notice.GlobalMessagesDataContainer;

    protected static UIManager UIManager => ReferenceHolder.Instance.UIManagerInstance;

    public void Setup(GlobalMessageContainer notice, PromotionModalPopUp page)
    {
        (Notice, Page) = (notice, page);
        _target = NoticeTarget.Find(Content);
        Add(
            Row(
                    Stack(ContentArt.Poster(Picture, WrestlerParts.Stature, () => Strongest))
                        .On(Theme.Card(Theme.Violet))
                        .With(picture => picture.Clip = 16)
                        .Size(440, 600),
                    Column(
                            Row(
                                Text(Loc(_target?.Ribbon ?? ""), Theme.Strong with { Colour = Theme.Ink })
                                    .Pad(18, 4)
                                    .On(Theme.ChipOn)
                                    .ShownIf(() => _target?.Ribbon is { Length: > 0 }),
                                TimerComponentUI.Timer(() =>
                                    _target is { End: var end } && end != default ? TimerComponentUI.Countdown(end) : ""
                                )
                            ),
                            Text(Loc(Content.TitleLocalizationId), Theme.Name).Wrapped().Named("Headline"),
                            Text(Loc(Content.DescriptionLocalizationId), Theme.Body with { Size = 34 }).Wrapped(),
                            Stack(Middle().Align(null, Side.Middle)).Grow(),
                            Actions()
                        )
                        .Gap(Theme.WideGap)
                        .Grow()
                )
                .Gap(40)
        );
        if (UIHost.Current.IsLive)
            Stage.Run(() => Notice.Mark(InboxMessageState.Read));
    }

    string Picture =>
        Content.CanOverrideFeatureAssetsId ? Content.OverrideFeatureAssetsId : _target?.FeatureAssetsId ?? "";

    static Rules.Sheets.WrestlerData? Strongest => UIHost.Current.Wrestlers.MaxBy(wrestler => wrestler.Power)?.Data;

    protected virtual Node Middle()
    {
        var rewards = Row((_target?.Rewards ?? []).Select(reward => new RewardBaseUI(reward)));
        return rewards.Children.Count > MostRewardsInSight ? ScrollSideways(rewards) : rewards;
    }

    /// <summary>To go away is as easy as to go on.</summary>
    protected virtual Node Actions() =>
        Row(
            Button(Loc("Notice_NotNow"), Close).Named("NotNow").Size(270, 110),
            Button(Caption, Press, Content.ButtonEffect == EButtonEffectType.Buy ? Theme.Confirm : Theme.Primary)
                .Named("Go")
                .High(110)
                .Grow()
        );

    protected virtual string Caption => Loc(Content.ButtonEffect == EButtonEffectType.Buy ? "Buy" : "Go Now");

    protected void Close()
    {
        Stage.Run(Dismiss);
        Page.Close();
    }

    /// <summary>The player doesn't want it.</summary>
    public virtual Task Dismiss()
    {
        AnalyticsManager.SendPromotionalModalImpressionAnalytic("dismissed", Content.Id, Content.ButtonEffect);
        return Notice.Mark(StateOnceDismissed);
    }

    protected virtual InboxMessageState StateOnceDismissed => InboxMessageState.Deleted;

    /// <summary>The player wants it.</summary>
    protected Task Press()
    {
        AnalyticsManager.SendPromotionalModalImpressionAnalytic("shown", Content.Id, Content.ButtonEffect);
        return Go();
    }

    protected virtual async Task Go()
    {
        await Notice.Mark(InboxMessageState.Deleted);
        await UIManager.ShowPage(_target!.Page);
    }
}
