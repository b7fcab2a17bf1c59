using PellamGames.Orvix.Models;
using VexoGame.Boot;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Platform;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Notices;

/// <summary>Asks for stars, and pays for them whatever their number.</summary>
sealed class PromotionalModalPreRateApp : PromotionalModalBase
{
    const string RewardSource = "preRateModalPopupRewards";
    const int Stars = 5;

    enum State
    {
        Init,
        Rated,
        Feedback,
        ClaimReward,
    }

    State _state;
    bool _canShowFeedback;
    int _stars;
    TextField _feedback = null!;

    static RateAppHandler Shop => GameCore.Instance.RateAppHandler;

    /// <summary>Nobody would read a comment while nothing is reported.</summary>
    static bool IsFeedbackRead => AnalyticsManager.Service is { IsOn: true };

    protected override Node Middle() =>
        Stack(
            Column(
                    new StarsController(Stars, (canShowFeedback, stars) =>
                        (_canShowFeedback, _stars) = (canShowFeedback, stars)
                    )
                        .Named("Stars")
                        .Align(Side.Middle),
                    base.Middle().Align(Side.Middle)
                )
                .ShownIf(() => _state != State.Feedback),
            Column(Text(Loc("Rating_Feedback"), Theme.Body), Input(Loc("Rating_FeedbackHint")).As(out _feedback))
                .ShownIf(() => _state == State.Feedback)
        );

    protected override Node Actions() =>
        Row(
            Button(Loc("Notice_NotNow"), Close).Named("NotNow").Size(270, 110),
            Button(Loc("Send"), Press, Theme.Primary).Named("Send").High(110).Grow().EnabledIf(() => _stars > 0)
        );

    /// <summary>Whoever has no time now may be asked again.</summary>
    protected override InboxMessageState StateOnceDismissed => InboxMessageState.Read;

    public override Task Dismiss()
    {
        Tell("dismissed");
        return base.Dismiss();
    }

    void ChangeState(State state)
    {
        if (state == _state)
            return;
        _state = state;
        Tell($"{state}");
    }

    void Tell(string step) => AnalyticsManager.SendRatingPromptAnalytic(step, _stars, _feedback.Text);

    protected override async Task Go()
    {
        if (_state == State.Init && _canShowFeedback && IsFeedbackRead)
        {
            ChangeState(State.Feedback);
            return;
        }
        ChangeState(State.Rated);
        if (await Review() is { } failure)
            await UIManager.Tell("Failed", Loc("Operation Failed: ") + failure);
        else
            await ClaimReward();
    }

    /// <summary>Ends when the shop has asked, or has nothing to ask; answers what went wrong, if anything.</summary>
    static async Task<RateAppHandler.ResponseErrorCode?> Review()
    {
        var end = new TaskCompletionSource<RateAppHandler.ResponseErrorCode?>();
        void Complete() => end.TrySetResult(null);
        void Fail(RateAppHandler.ResponseErrorCode code) => end.TrySetResult(code);
        Shop.OnLaunchReviewFlowOperationCompletedEvent += Complete;
        Shop.OnLaunchReviewFlowOperationFailedEvent += Fail;
        Shop.OnRequestFlowOperationFailedEvent += Fail;
        try
        {
            Shop.RateNow();
            return await end.Task;
        }
        finally
        {
            Shop.OnLaunchReviewFlowOperationCompletedEvent -= Complete;
            Shop.OnLaunchReviewFlowOperationFailedEvent -= Fail;
            Shop.OnRequestFlowOperationFailedEvent -= Fail;
        }
    }

    /// <summary>The rating completes its mission only while the notice is there, so that goes last.</summary>
    async Task ClaimReward()
    {
        var services = UIHost.Current.Orvix;
        var mission = Content.DailyMissionItemDetailDefinition!;
        var set = UIHost.Current.GameData.DailyMissionGameData.GetByIdDailyMissionDefinition(mission.DailyMissionId);
        if ((await Page.WaitFor(services.RatingAppService.PostRecordAppRating(_stars))).Failed(out var error))
        {
            await UIManager.Explain(error);
            return;
        }
        ChangeState(State.ClaimReward);
        var reward = await Page.WaitFor(services.MissionService.ClaimMissionReward(set, mission.InternalId));
        await Notice.Mark(InboxMessageState.Deleted);
        if (reward.Failed(out _))
        {
            await UIManager.Tell("Failed", "Rating_RewardWaits");
            return;
        }
        AnalyticsManager.SendGameRewardDetailsAnalytic(reward.Value, mission.RewardPackId, RewardSource);
        AnalyticsManager.SendMissionStepAnalytic("claimed", mission);
        Page.GoBack();
        await UIManager.Open<RewardsInfoModal>(rewards => rewards.Setup(reward.Value));
    }
}
