using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>The battles of one event, from the first to the last.</summary>
[Page(EScreenNames.EventBattleScreen)]
public sealed class EventBattleScreen : FetchedPage
{
    EventData? _eventData;
    EventBattle[] _battles = [];
    Scroll _list = null!;

    static IUIHost Host => UIHost.Current;

    protected override string Title => _eventData?.GetLocalizedName ?? "";

    EventProgress? Progress => Host.User.EventProgress.GetValueOrDefault(_eventData?.Id ?? "");

    int Wins => Progress?.WinCountToday ?? 0;

    /// <summary>Then tomorrow's tries are of no use.</summary>
    bool IsWhollyWon => _eventData?.IsWhollyWon() == true;

    bool HasReachMaxAmountOfPlays => Wins >= _eventData?.OpenWindowTries && !IsWhollyWon;

    public override void OnShow()
    {
        base.OnShow();
        var chosen = ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData as EventData;
        if (chosen == _eventData || chosen == null)
            return;
        _eventData = chosen;
        _battles = [.. chosen.EventBattles.Select(battle => new EventBattle(chosen, battle))];
    }

    protected internal override void Preview()
    {
        EventsUtils.Of(EventType.FARMINGEVENT).First(data => data.IsActive).Choose();
        OnShow();
    }

    protected override string EmptyLocId => "Events_Empty";

    protected override bool IsEmpty => Progress == null;

    protected override async Task<bool> Fetch()
    {
        if (_eventData == null)
            return true;
        if ((await UIHost.Current.Orvix.EventServices.GetEventProgress(_eventData.Id)).Failed(out _))
            return false;
        Stage.Run(ScrollToNext);
        return true;
    }

    /// <summary>Over midnight the tries come back.</summary>
    protected override bool IsNewEachDay => true;

    /// <summary>To the first battle that is still to be won, or else to the hardest.</summary>
    async Task ScrollToNext()
    {
        await NextFrame();
        await NextFrame();
        var next = _battles.FirstOrDefault(battle => battle.State == ECardState.Unlocked)
            ?? _battles.LastOrDefault(battle => battle.State == ECardState.CompletedRepeatable);
        if (next != null && _list.TryAt("EventCard_" + next.Id) is { } card) // a page that was left has made none
            _list.Reveal(card);
    }

    protected override Node Content() =>
        Column(
            Head(),
            (_list = ScrollSideways(Row(() => _battles, Card).Gap(30).Align(Side.Start, Side.Middle))).Grow()
        );

    Node Head() =>
        Row(
                TimerComponentUI.Timer(TimeLeft).Named("Ends"),
                Text(() => $"{Loc("Wins")} {Wins}/{_eventData?.OpenWindowTries}", Theme.Strong)
                    .Named("Wins")
                    .Pad(14, 6)
                    .On(Theme.Badge)
                    .ShownIf(() => _eventData?.EventType == EventType.FARMINGEVENT || HasReachMaxAmountOfPlays),
                Contract(),
                Text(Loc("Event_AllWon"), Theme.Strong)
                    .Align(null, Side.Middle)
                    .Named("AllWon")
                    .ShownIf(() => IsWhollyWon),
                TimerComponentUI.Timer(() => HasReachMaxAmountOfPlays ? NextTries() : "").Named("NextTries"),
                Text(() => HasReachMaxAmountOfPlays ? Tomorrow : "", Theme.Strong)
                    .Align(null, Side.Middle)
                    .Named("Tomorrow")
            )
            .High(50);

    /// <summary>Whoever may sign here and hasn't yet.</summary>
    WrestlerData? Guest =>
        _eventData is { CharactersIDs: [var guest, ..] } && !Host.User.IsWrestlerOwned(guest)
            ? Host.GameData.Characters.GetWrestler(guest)
            : null;

    /// <summary>How near the guest is to signing.</summary>
    Node Contract() =>
        About(
                () => Guest,
                guest =>
                    Row(
                        Text(guest.Name, Theme.Strong).Align(null, Side.Middle),
                        FillBar(() => Host.Player.GetItemCount(guest.ShardItem), () => guest.UnlockShards, Theme.Violet)
                            .Wide(260)
                            .Align(null, Side.Middle)
                    )
            )
            .Named("Contract")
            .Wide(520)
            .ShownIf(() => Guest != null);

    /// <summary>Until the last of its days; in between, until the next one.</summary>
    string TimeLeft() =>
        _eventData switch
        {
            null => "",
            { IsActive: true, HasEndTime: true } open => TimerComponentUI.Countdown(open.EndTime),
            { IsExpired: true } => Loc("Loc_TimerView_Ended"),
            var closed => TimerComponentUI.ForEvent(closed, closed.GetCardState()),
        };

    string NextTries() => TimerComponentUI.TimeLeft(_eventData!.NextDay, Loc("EventRecoverIn"));

    static string Tomorrow =>
        Host.GameData.EventsGameData.NewTomorrow is { } next
            ? Loc("Event_Tomorrow").Replace("{0}", next.GetLocalizedName)
            : "";

    Node Card(EventBattle battle) =>
        new EventInfoCard(
            new()
            {
                Id = battle.Id,
                Title = Loc(battle.Definition.NameLocalizationId),
                Description = () => battle.Opponent is { } enemy ? $"{enemy.Name} · {Loc("Level")} {enemy.Level}" : "",
                About = Loc(battle.Definition.DescriptionLocalizationId),
                Hero = () => battle.Opponent?.Data,
                Banner = battle.Definition.NodeAssetsId,
                State = () => battle.State,
                IsResting = () => HasReachMaxAmountOfPlays || !battle.Event.IsActive, // whoever stays over midnight
                Stars = new(battle.MostStars, () => battle.Stars),
                Conditions =
                [
                    new("Requirements_CompletePreviousLevel", () => battle.IsReached),
                    .. Condition.Of(battle.Definition.Requirements),
                ],
                Entrants = [battle.Event.CharacterList, battle.Definition.CharacterList],
                VictoryConditions = battle.Definition.VictoryConditions,
                Rewards = () => battle.Rewards,
                Price = battle.Price.IsFree ? null : () => battle.Price,
                AutoPlay = new(() => battle.CanAutoPlay, () => battle.AutoPlayPrice, () => AutoPlay(battle)),
                Go = () => Prepare(battle),
            }
        ).InRowOf(_battles.Length);

    Task Prepare(EventBattle battle) => UIManager.OpenAbout(EScreenNames.PreBattleScreen, battle.Choose);

    /// <summary>Takes the rewards without a fight.</summary>
    async Task AutoPlay(EventBattle battle)
    {
        var services = UIHost.Current.Orvix.EventServices;
        var price = battle.AutoPlayPrice;
        var outcome = await WaitFor(services.AutoPlayEventMatch(battle.Event.Id, battle.Id));
        if (outcome.Failed(out var error))
        {
            await UIManager.Explain(error, battle.Event);
            return;
        }
        if (!price.IsFree)
            AnalyticsManager.SendCurrencySpentEvent(price, ECurrencySpentType.Autoplay, battle.Id);
        await services.GetEventProgress(battle.Event.Id);
        await UIManager.Open<RewardsInfoModal>(rewards => rewards.Setup(outcome.Value));
    }
}
