using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Presents;

/// <summary>One day's present, and whether it can be had.</summary>
public sealed record Present(int Day, EDailyLoginStatus Status, RewardDetails Reward)
{
    public bool CanBeTaken => Status is EDailyLoginStatus.Available or EDailyLoginStatus.Blocked;
}

/// <summary>A parcel for each day: today's waits to be torn open, and missed ones can still be paid for.</summary>
[Page(EScreenNames.DailyLogin)]
public sealed class DailyLoginScreen : CollectPage<DailyLoginDetailData, Present>
{
    const int DaysInRow = 7;
    const int MostRows = 4;

    int _selected;
    Parcel _parcel = null!;
    Task _opening = Task.CompletedTask;

    static IUIHost Host => UIHost.Current;

    protected override string Title => $"{Loc("DailyLogin_Title")}: {Loc(MonthLocId)}";

    protected override string EmptyLocId => "DailyLogin_None";

    protected override bool HasCollectAll => false;

    protected override IEnumerable<DailyLoginDetailData> LiveSets =>
        Host.GameData.DailyLoginGameData.DailyLogins.Values.Where(calendar => calendar.IsValid);

    /// <summary>
    /// The chosen day; until one is tapped, today's, and after that is taken, tomorrow's. If there is none, one that was
    /// missed, and when nothing is left, the last that was taken.
    /// </summary>
    Present? Selected =>
        Items.FirstOrDefault(present => present.Day == _selected && present.CanBeTaken)
        ?? Items.FirstOrDefault(present => present.Status == EDailyLoginStatus.Available)
        ?? Items.FirstOrDefault(present => present.Status == EDailyLoginStatus.Not_Active && HasTomorrow)
        ?? Items.FirstOrDefault(present => present.CanBeTaken)
        ?? Items.LastOrDefault(present => present.Status == EDailyLoginStatus.Claimed);

    /// <summary>Whoever came late to a calendar doesn't see all of its days.</summary>
    bool HasTomorrow => !Chosen!.EndTime.IsSet() || Host.Clock.UtcNow.NextDay() < Chosen.EndTime;

    protected override CollectTab Describe(DailyLoginDetailData calendar) =>
        new(
            calendar.OwnerDailyLoginId,
            calendar.NameLocalizationId,
            calendar.DailyLoginDetails.Count switch
            {
                < DaysInRow => "calendar_gift",
                DaysInRow => "calendar_week",
                _ => "calendar_month",
            },
            calendar.EndTime,
            () => CanClaimToday(calendar),
            calendar.DescriptionLocalizationId
        );

    static bool CanClaimToday(DailyLoginDetailData calendar) =>
        Host.User.AlertBadgesContainerData?.DailyLoginAlertBadge.DailyLoginActiveAlertBadges.Any(badge =>
            badge.CanClaim && badge.Id == calendar.OwnerDailyLoginId
        ) == true;

    protected override async Task<Outcome<IReadOnlyList<Present>>> Ask(DailyLoginDetailData calendar)
    {
        var outcome = await UIHost.Current.Orvix.MissionService.GetDailyLoginProgress(calendar.OwnerDailyLoginId);
        _selected = 0; // not before: until then the other calendar can still be seen
        return outcome.Failed(out var error) ? error : Wrap(calendar, outcome.Value);
    }

    /// <summary>Days that the backend doesn't name are still to come.</summary>
    static Present[] Wrap(DailyLoginDetailData calendar, IReadOnlyList<DailyLoginDay> days) =>
        [
            .. calendar.DailyLoginDetails.Select(
                (present, i) =>
                    new Present(
                        i + 1,
                        days.FirstOrDefault(day => day.Day == i + 1)?.Status ?? EDailyLoginStatus.Not_Active,
                        Host.GameData.CreateDetails(
                            new RewardPackDetails(
                                Host.GameData.ItemRewardGameData.GetByIdItemRewardDefinition(present.RewardId),
                                present.Amount
                            )
                        )
                    )
            ),
        ];

    protected internal override void Preview()
    {
        EDailyLoginStatus[] states =
        [
            EDailyLoginStatus.Claimed,
            EDailyLoginStatus.Blocked,
            EDailyLoginStatus.Claimed,
            EDailyLoginStatus.Available,
        ];
        Show(
            LiveSets.First(),
            Wrap(LiveSets.First(), [.. states.Select((state, i) => new DailyLoginDay(i + 1, state))])
        );
    }

    protected override bool CanClaim(Present present) => present.Status == EDailyLoginStatus.Available;

    protected override Task<Outcome<IReadOnlyList<RewardDetails>>> Claim(
        DailyLoginDetailData calendar,
        Present present
    ) =>
        UIHost.Current.Orvix.MissionService.ClaimDailyLoginReward(
            calendar.OwnerDailyLoginId,
            present.Day,
            pay: present.Status == EDailyLoginStatus.Blocked
        );

    protected override Task OnClaimed(Present present, IReadOnlyList<RewardDetails> won)
    {
        AnalyticsManager.SendCalendarRewardAnalytic(Chosen!.OwnerDailyLoginId, present.Day, won);
        return _parcel.Tear();
    }

    /// <summary>Whichever day it is, it lies unpacked on the table.</summary>
    protected override string NameOf(Present present) => "Unpacked";

    /// <summary>A week, or a little more in a long month.</summary>
    int Columns => Math.Max(DaysInRow, (Chosen!.DailyLoginDetails.Count + MostRows - 1) / MostRows);

    protected override Node List() =>
        Row(
                new Grid(Columns, Theme.Gap).Following(() => Items, Tile).Grow().Align(null, Side.Middle),
                Stack(About(() => Selected, Table)).On(Theme.Stand(Theme.Gold)).Wide(470)
            )
            .Gap(30)
            .Pad(0, 0, 0, 20);

    Node Tile(Present present) =>
        new DailyMissionController(present, () => Selected == present, () => _selected = present.Day).High(
            Items.Count > DaysInRow ? 178 : 300
        );

    /// <summary>By its parcel or the button, but only once. Who can't have it yet may shake it.</summary>
    Task Unwrap(Present present) =>
        !CanClaim(present) ? Do(_parcel.Shake)
        : _opening.IsCompleted ? _opening = Collect(present)
        : _opening;

    /// <summary>The chosen parcel, large, and what can be done with it.</summary>
    Node Table(Present present)
    {
        var price = new Price(Chosen!.MissCurrencyId, Chosen.Amount);
        var tomorrow = Host.Clock.UtcNow.NextDay();
        return Column(
                Text(Loc("Day ") + present.Day, Theme.Name).Centred().Named("Day"),
                Stack(
                        new RewardBaseUI(present.Reward, width: 230).Named("Unpacked").Middle(),
                        Press(
                                null,
                                () => Unwrap(present),
                                [
                                    new Parcel(present.Status) { Shakes = CanClaim(present) }.With(parcel =>
                                        _parcel = parcel
                                    ),
                                ]
                            )
                            .Named("Wrapped")
                            .ShownIf(() => present.Status != EDailyLoginStatus.Claimed)
                    )
                    .Size(330, 330)
                    .Align(Side.Middle),
                Text(Loc($"DailyLogin_{present.Status}"), Theme.Body).Centred().Wrapped().Named("Status"),
                TimerComponentUI
                    .Timer(() =>
                        present.Status == EDailyLoginStatus.Not_Active
                            ? TimerComponentUI.TimeLeft(tomorrow, Loc("Price_ReadyIn"))
                            : ""
                    )
                    .Align(Side.Middle),
                Space(),
                Button(Loc("Collect"), () => Unwrap(present), Theme.Primary)
                    .Named("Collect")
                    .High(110)
                    .ShownIf(() => CanClaim(present)),
                PriceButton("", () => price, () => Collect(present))
                    .Named("Pay")
                    .High(110)
                    .ShownIf(() => present.Status == EDailyLoginStatus.Blocked)
            )
            .Gap(Theme.WideGap)
            .Pad(34, 26);
    }
}
