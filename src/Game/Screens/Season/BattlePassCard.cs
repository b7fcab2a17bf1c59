using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;
using EType = VexoGame.Rules.Sheets.BattlePassContainerGameData.EType;

namespace VexoGame.Screens.Season;

/// <summary>The season on the main menu: how far yesterday's fights have moved it, and how long it lasts.</summary>
sealed class BattlePassCard : Node
{
    readonly EPageOpenType _openType;

    /// <param name="openType">As a pop-up it leads straight to the tickets.</param>
    public BattlePassCard(EPageOpenType openType = EPageOpenType.Screen)
    {
        _openType = openType;
        (Name, Back) = (nameof(BattlePassCard), Theme.Stand(Theme.Violet));
        this.ShownIf(() => IsOfUse && !UIHost.Current.IsTutorialRunning);
        Add(About(() => Progress?.BattlePassDefinition, Show));
    }

    static User User => UIHost.Current.User;

    static BattlePassProgress? Progress =>
        User.CurrentBattlePassProgress is { BattlePassDefinition.IsValid: true } progress ? progress : null;

    /// <summary>In its last week a season is there for those who have taken part.</summary>
    static bool IsOfUse =>
        Progress is { BattlePassDefinition.IsPostView: false } or { BattlePassPoints: > 0 }
        || Progress != null && User.BattlePassType != EType.Free;

    /// <summary>Each time the menu is shown; a failure leaves what was known.</summary>
    public static async Task Load()
    {
        if (!UIHost.Current.IsLive || User.ProfileServerData.BattlePassServerData is not { } season)
            return;
        var outcome = await UIHost.Current.Orvix.BattlePassServices.GetBattlePassProgress(
            season.BattlePassDefinition.Id
        );
        if (outcome.Failed(out var error))
            Logger.LogError(
                "[BattlePassCard] Unable to get current battle pass information. "
                    + $"Message: {error.Message} . Code: {error.StatusCode}"
            );
    }

    Node Show(BattlePassDefinition season) =>
        Stack(
            Column(
                    Row(
                        AssetArt(() => $"ticket_{User.BattlePassType}", 44).Named("Ticket").Align(null, Side.Middle),
                        Text(Loc(season.TitleLocalizationId), Theme.Heading).Named("SeasonName").Grow()
                    ),
                    Row(
                        Text(() => season.IsPostView ? Loc("BattlePass_Over") : StepText, Theme.Strong)
                            .Named("Step")
                            .Align(null, Side.Middle),
                        Space(),
                        TimerComponentUI.Timer(() => TimeLeft(season))
                    ),
                    Row(
                        Way().Grow(),
                        Text(() => $"{Progress?.NextBattlePassRewardsDetailDefinition?.Order}", Theme.Strong)
                            .Centred()
                            .Named("NextStep")
                            .On(Theme.Chip)
                            .Size(44, 30)
                    ),
                    Press(
                            Theme.Second,
                            () => IsPopup ? Navigator.OpenTickets(season) : Navigator.Open<BattlePassScreen>(),
                            [
                                Text(() => Loc(IsPopup || !season.IsPostView ? "Continue" : "View"), Theme.Action)
                                    .Middle(),
                            ]
                        )
                        .Named("OpenSeason")
                        .High(76)
                        .EnabledIf(() => !IsPopup || Tickets.OnSale(season, ticket => ticket.PurchaseModalOrder).Any())
                )
                .Gap(14)
                .Pad(24, 18),
            News(() => User.CanClaimBattlePass).Named("Badge").Align(Side.End, Side.Start).Moved(12, -12)
        );

    bool IsPopup => _openType == EPageOpenType.Popup;

    static UIManager Navigator => ReferenceHolder.Instance.UIManagerInstance;

    static string StepText =>
        Loc("BattlePassCardElement_Title").Replace("{0}", $"{Progress?.CurrentBattleStep?.Order ?? 0}");

    static string TimeLeft(BattlePassDefinition season) => TimerComponentUI.Countdown(season.CurrentEndTime);

    /// <summary>From the last step to the next one.</summary>
    static Node Way()
    {
        int From() => Progress?.LastBattlePassRewardsDetailDefinition?.StepPoints ?? 0;
        int To() => Progress?.CurrentBattlePassRewardsDetailDefinition?.StepPoints ?? 1;
        int Points() => Math.Min(Progress?.BattlePassPoints ?? 0, To());
        return Stack(
                Bar(() => (float)(Points() - From()) / Math.Max(1, To() - From()), Theme.Pink, 30),
                Text(() => $"{Points()}/{To()}", Theme.Strong with { Outline = 2 }).Centred().Named("Points")
            )
            .High(30);
    }
}
