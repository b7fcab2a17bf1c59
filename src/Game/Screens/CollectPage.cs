using System.Globalization;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens;

/// <summary>How the page presents one set of rewards; without an end it has no countdown.</summary>
public sealed record CollectTab(
    string Id,
    string TextLocId,
    string Icon,
    DateTime End,
    Func<bool> HasNews,
    string InfoLocId
);

/// <summary>
/// Sets of rewards that are earned over days, one behind each tab: missions, presents, seasons. What is claimed flies
/// off; with a chest among it, a list shows all that has come.
/// </summary>
public abstract class CollectPage<TSet, TItem> : FetchedPage
    where TSet : class
    where TItem : class
{
    (CollectTab Tab, TSet Set)[] _sets = [];
    string _chosenId = "";
    string _wantedId = ""; // its tab is lit at once, but the set before it stays until there is an answer
    int _claims;
    readonly HashSet<string> _claimed = []; // what the list still offers, though it is on its way

    /// <summary>What the chosen set holds for the player now.</summary>
    protected IReadOnlyList<TItem> Items { get; private set; } = [];

    protected TSet? Chosen => SetOf(_chosenId).Set;

    CollectTab? ChosenTab => SetOf(_chosenId).Tab;

    protected override bool IsEmpty => _sets.Length == 0;

    protected sealed override bool IsNewEachDay => true;

    /// <summary>For sets that have no name of their own.</summary>
    protected static string MonthLocId =>
        "Loc_Title_DailyLogin_" + UIHost.Current.Clock.UtcNow.ToString("MMMM", CultureInfo.InvariantCulture);

    /// <summary>The sets that are open now.</summary>
    protected abstract IEnumerable<TSet> LiveSets { get; }

    protected abstract CollectTab Describe(TSet set);

    protected abstract Task<Outcome<IReadOnlyList<TItem>>> Ask(TSet set);

    protected abstract bool CanClaim(TItem item);

    protected abstract Task<Outcome<IReadOnlyList<RewardDetails>>> Claim(TSet set, TItem item);

    /// <summary>Names the item's card, from which its rewards fly.</summary>
    protected abstract string NameOf(TItem item);

    /// <summary>The items of the chosen set.</summary>
    protected abstract Node List();

    /// <summary>An item has been claimed: whoever wants to tell of it, or unpack it, does so before it flies.</summary>
    protected virtual Task OnClaimed(TItem item, IReadOnlyList<RewardDetails> won) => Task.CompletedTask;

    protected virtual bool HasCollectAll => true;

    /// <summary>For a look at the page alone.</summary>
    protected void Show(TSet set, IReadOnlyList<TItem> items)
    {
        Open();
        (_chosenId, Items) = (_wantedId = Describe(set).Id, items);
    }

    void Open()
    {
        _sets = [.. LiveSets.Select(set => (Describe(set), set))];
        if (SetOf(_wantedId).Set == null)
            _wantedId = _sets.FirstOrDefault().Tab?.Id ?? "";
        if (Chosen == null)
            (_chosenId, Items) = (_wantedId, []);
    }

    (CollectTab? Tab, TSet? Set) SetOf(string id) => _sets.FirstOrDefault(set => set.Tab.Id == id);

    protected sealed override async Task<bool> Fetch()
    {
        Open();
        string id = _wantedId;
        if (SetOf(id).Set is not { } asked)
            return true;
        while (_claims > 0 && id != _chosenId)
            await NextFrame(); // what is being claimed flies from the set that is still there
        var outcome = await Ask(asked);
        if (id == _wantedId && outcome.Succeeded) // otherwise another tab has been chosen since
            (_chosenId, Items) = (id, outcome.Value);
        return outcome.Succeeded;
    }

    protected sealed override Node Content() =>
        Column(
                Row(
                    Row(() => _sets.Select(set => set.Tab), TabOf),
                    IconButton("info", () => UIManager.Tell(ChosenTab!.TextLocId, ChosenTab.InfoLocId)).Named("Info"),
                    // Last, since its width changes with each second
                    TimerComponentUI
                        .Timer(() =>
                            ChosenTab is { End: var end } && end != default ? TimerComponentUI.Countdown(end) : ""
                        )
                        .Align(null, Side.Middle),
                    Space(),
                    Button(Loc("Collect_All"), CollectAll, Theme.Primary)
                        .Named("CollectAll")
                        .Size(340, 70)
                        .EnabledIf(() => Items.Any(CanClaim))
                        .ShownIf(() => HasCollectAll)
                ),
                About(() => Chosen, _ => List()).Grow() // another set begins at its top
            )
            .Gap(Theme.WideGap);

    Node TabOf(CollectTab tab) =>
        Stack(
            Tab(Loc(tab.TextLocId), () => tab.Id == _wantedId, () => Choose(tab), AssetArt(() => tab.Icon, 40))
                .Named("Tab_" + tab.Id)
                .High(70),
            News(tab.HasNews).Align(Side.End, Side.Start).Moved(12, -12)
        );

    void Choose(CollectTab tab)
    {
        if (tab.Id == _wantedId)
            return;
        _wantedId = tab.Id;
        Stage.Run(Reload);
    }

    protected Task CollectAll() => Collect([.. Items.Where(CanClaim)]);

    /// <summary>One after the other, up to the first refusal; the list then shows what has really come.</summary>
    protected async Task Collect(params IReadOnlyList<TItem> items)
    {
        if (_wantedId != _chosenId)
            return; // this list is about to go
        items = [.. items.Where(item => _claimed.Add(NameOf(item)))];
        if (items.Count == 0)
            return;
        bool unpacks = items.Any(item => TilesOf(item).Any(tile => tile.IsChest));
        var unpacked = new List<RewardDetails>();
        OrvixErrorInfo? refusal;
        try
        {
            refusal = await ClaimEach(items, unpacks ? unpacked : null);
            await Reload();
        }
        finally
        {
            _claimed.ExceptWith(items.Select(NameOf));
        }
        if (unpacked.Count > 0)
            await UIManager.Open<RewardsInfoModal>(rewards => rewards.Setup(UIHost.Current.GameData.Sum(unpacked)));
        if (refusal != null)
            await UIManager.Explain(refusal);
    }

    /// <summary>What comes flies off, unless it is to be unpacked.</summary>
    async Task<OrvixErrorInfo?> ClaimEach(IReadOnlyList<TItem> items, List<RewardDetails>? unpacked)
    {
        var set = Chosen!;
        _claims++;
        try
        {
            foreach (var item in items)
            {
                var outcome = await WaitFor(Claim(set, item));
                if (outcome.Failed(out var refusal))
                    return refusal;
                await OnClaimed(item, outcome.Value);
                if (unpacked != null)
                    unpacked.AddRange(outcome.Value);
                else
                    _ = RewardEffectsHandler.Trigger(TilesOf(item));
            }
            return null;
        }
        finally
        {
            _claims--;
        }
    }

    RewardBaseUI[] TilesOf(TItem item) => [.. TryAt(NameOf(item))?.All().OfType<RewardBaseUI>() ?? []];
}
