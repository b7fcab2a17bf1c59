using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>
/// A campaign, an event or a battle to choose: a poster, what it is about, and the button that leads there. Smaller
/// buttons turn to the details, to the rewards and to those who may take part.
/// </summary>
public sealed class EventInfoCard : Node
{
    public enum View
    {
        Main,
        Info,
        Characters,
        Rewards,
    }

    /// <summary>So many rewards stand on the card itself; more have a side of their own.</summary>
    const int RewardsInFront = 4;

    readonly EventInfo _info;
    View _view;
    IReadOnlyList<WrestlerTemplate> _roster = [];
    IReadOnlyList<WrestlerTemplate> _allowed = [];

    public EventInfoCard(EventInfo info)
    {
        _info = info;
        Name = "EventCard_" + info.Id;
        (Width, Height) = (560, 660);
        Back = Theme.Stand(Theme.Line);
        this.ShownIf(() => info.State() != ECardState.Hidden);
        Bind(FollowRoster);
        Node[] shortcut = [AutoPlayButton()];
        bool isDear = info.Price != null; // two prices have no room side by side
        Add(
            Column(
                    Stack(Main(), Info(), Characters(), Rewards()).Grow(),
                    Row(isDear ? shortcut : []).High(76).ShownIf(() => isDear && info.AutoPlay?.IsOpen() == true),
                    Row([
                            Turn("info", View.Info).ShownIf(() => HasInfo),
                            Turn("three-friends", View.Characters).ShownIf(() => info.IsForSome),
                            Turn("present", View.Rewards).ShownIf(() => info.Rewards().Count > RewardsInFront),
                            .. isDear ? [] : shortcut,
                            GoButton().Grow(),
                        ])
                        .High(88)
                )
                .Pad(20, 20)
        );
    }

    /// <summary>For a row that fills a page: three such cards would hide that there are more.</summary>
    public EventInfoCard InRowOf(int count) => this.Size(count > 3 ? 552 : 588, 780);

    /// <summary>The side that is seen first.</summary>
    public View FirstView
    {
        init => TurnTo(value);
    }

    bool HasInfo => _info.VictoryConditions.Count > 0 || _info.About != "";

    bool IsLocked => _info.State() is ECardState.Locked or ECardState.Inactive;

    bool HasConditions => IsLocked && _info.Conditions.Any(condition => !condition.IsMet());

    /// <summary>On every card, so that the titles of neighbours stand on one line. Only many conditions need more.</summary>
    float UsualTextHeight => _info.Rewards().Count > 0 ? 46 : 92;

    void TurnTo(View view)
    {
        (_view, _roster) = (view, UIHost.Current.Wrestlers);
        var (own, others) = view == View.Characters ? WrestlerHelpers.GetCandidates(_info.Entrants) : ([], []);
        _allowed = [.. own, .. others];
    }

    /// <summary>The card stays turned while the player trains or signs somebody.</summary>
    void FollowRoster()
    {
        if (_view == View.Characters && _roster != UIHost.Current.Wrestlers)
            TurnTo(_view);
    }

    TapButton Turn(string icon, View view) =>
        IconButton(icon, () => TurnTo(_view == view ? View.Main : view))
            .Named(view.ToString())
            .Deliberate() // a double click would turn it back
            .High(88)
            .With(button => button.Bind(() => button.Face = _view == view ? Theme.Primary : Theme.Second));

    /// <summary>It may be free at first and cost something later.</summary>
    Node AutoPlayButton() =>
        _info.AutoPlay is not { } shortcut
            ? Stack().ShownIf(() => false)
            : About(shortcut.Price, price => AutoPlayButton(price, shortcut.Take))
                .ShownIf(shortcut.IsOpen)
                .With(button => button.Bind(() => button.Grow = shortcut.Price().IsFree ? 1 : 2.2f));

    TapButton AutoPlayButton(Price price, Func<Task> take) =>
        (price.IsFree ? Button(Loc("AutoPlay"), take) : PriceButton(Loc("AutoPlay"), () => price, take))
            .With(button => button.Face = Theme.Second)
            .Named("AutoPlay")
            .EnabledIf(() => !_info.IsResting() && price.CanBePaid);

    Node GoButton() =>
        Stack(
            Action(_info.GoLocId, Theme.Primary, ECardState.Unlocked, ECardState.CompletedRepeatable),
            Action("Register", Theme.Second, ECardState.Unregistered),
            Action("Completed", Theme.Locked, ECardState.Completed).EnabledIf(() => false),
            Press(Theme.Locked, () => Task.CompletedTask, [Text(_info.LockedText, Theme.Action).Centred().Middle()])
                .Named("Locked")
                .EnabledIf(() => false)
                .ShownIf(() => IsLocked)
        );

    TapButton Action(string textLocId, Look look, params ECardState[] states)
    {
        var button =
            _info.Price != null && states.Contains(ECardState.Unlocked)
                ? PriceButton("", _info.Price, _info.Go)
                : Button(Loc(textLocId), _info.Go, look);
        return button
            .EnabledIf(() => !_info.IsResting() && _info.Price?.Invoke().CanBePaid != false)
            .Named("button" + _info.Id)
            .ShownIf(() => states.Contains(_info.State()));
    }

    Node Main() =>
        Column(
                Poster().Grow(),
                Text(_info.Title, Theme.Heading).Centred().Named("Title"),
                Stack(
                    Stack().High(UsualTextHeight),
                    Text(_info.Description, Theme.Strong)
                        .Centred()
                        .Wrapped()
                        .Named("Description")
                        .High(UsualTextHeight)
                        .ShownIf(() => !HasConditions),
                    Column(_info.Conditions.Select(Line)).ShownIf(() => HasConditions)
                ),
                Row(() => _info.Rewards().Take(RewardsInFront + 1), Prize)
                    .With(row => row.Pack = Side.Middle)
                    .With(row => row.Bind(() => row.Opacity = _info.State() == ECardState.Completed ? 0.35f : 1))
                    .Named("Prizes")
                    .ShownIf(() => _info.Rewards().Count is > 0 and <= RewardsInFront)
            )
            .ShownIf(() => _view == View.Main);

    /// <summary>Leads there as the button does, unless that costs something.</summary>
    Node Poster() =>
        Press(
                null,
                _info.Go,
                [
                    ContentArt.Poster(_info.Banner, WrestlerParts.HalfLength, _info.Hero),
                    TimerComponentUI.Timer(_info.Timer).Align(Side.Start, Side.Start).Moved(10, 10),
                    Row(Icon("round-star", 30, Theme.Star), Text(_info.Score, Theme.Strong).Named("Score"))
                        .Pad(14, 6)
                        .On(Theme.Badge)
                        .Align(Side.End, Side.Start)
                        .Moved(-10, 10)
                        .ShownIf(() => _info.Score() != ""),
                    About(() => _info.Stars, Stars).Align(Side.End, Side.Start).Moved(-14, 12).ShownIf(() => !IsLocked),
                    Column(
                            _info
                                .VictoryConditions.Where(condition =>
                                    condition != EVictoryConditionType.DefeatAllEnemies
                                )
                                .Select(InShort)
                                .Append(Tag(_info.EntrantsText).Named("Entrants").ShownIf(() => _info.IsForSome))
                        )
                        .Gap(6)
                        .Align(Side.Start, Side.End)
                        .Moved(10, -10),
                    Stack(Icon("padlock", 58, Theme.White).Middle())
                        .On(Theme.Badge)
                        .Size(78, 78)
                        .Align(Side.End, Side.End)
                        .Moved(-14, -14)
                        .ShownIf(() => IsLocked),
                ]
            )
            .Named("Poster")
            .EnabledIf(() =>
                !IsLocked && _info.State() != ECardState.Completed && _info.Price == null && !_info.IsResting()
            )
            .On(() => Theme.Card(IsLocked ? Theme.Ghost : Theme.Violet))
            .With(poster => poster.Clip = 14);

    static Label Tag(string text) => Text(text, Theme.Strong).Pad(14, 6).On(Theme.Badge).Align(Side.Start);

    /// <summary>What the battle asks for, where winning as usual won't do.</summary>
    static Label InShort(EVictoryConditionType condition) =>
        Tag(Loc($"Loc_PveEventVictoryConditions_ShortDescription_0{(int)condition}")).Named("Goal");

    static Stars Stars(StarScore score)
    {
        var stars = new Stars(score.Most, 46);
        stars.Bind(() => stars.Lit = score.Lit());
        return stars.Named("Stars");
    }

    public static Node Line(Condition condition) =>
        Row(
                Icon(() => condition.IsMet() ? "check-mark" : "padlock", 30, Theme.Gold).Align(null, Side.Middle),
                Text(Loc(condition.TextLocId), Theme.Strong).Wrapped().Grow()
            )
            .Pad(14, 8)
            .On(Theme.Row);

    static Node Prize(RewardPackDetails reward) => Tile(reward).Size(118, 130);

    static RewardBaseUI Tile(RewardPackDetails reward) =>
        new(UIHost.Current.GameData.CreateDetails(reward), reward.Probability);

    Node Info() =>
        Column(
                Column(Text(Loc("Description"), Theme.Heading), Text(_info.About).Wrapped().Named("About"))
                    .ShownIf(() => _info.About != ""),
                Column(
                        Text(Loc("Victory_Conditions"), Theme.Heading),
                        Column(_info.VictoryConditions.Select(VictoryCondition))
                    )
                    .ShownIf(() => _info.VictoryConditions.Count > 0)
            )
            .Gap(Theme.WideGap)
            .ShownIf(() => _view == View.Info);

    public static Node VictoryCondition(EVictoryConditionType condition) =>
        Row(
                Icon("round-star", 30, Theme.Star).Align(null, Side.Middle),
                Text(Loc($"Loc_PveEventVictoryConditions_LongDescription_0{(int)condition}"), Theme.Strong)
                    .Wrapped()
                    .Grow()
            )
            .Pad(14, 8)
            .On(Theme.Row);

    Node Characters() =>
        Stack(
                Scroll(Grid(3, () => _allowed, Character).Pad(0, 16, 16, 0)),
                Column(
                        Icon("three-friends", 150, Theme.Ghost).Align(Side.Middle),
                        Text(Loc("Event_NoEntrants"), Theme.Heading).Centred().Wrapped()
                    )
                    .Align(null, Side.Middle)
                    .Named("NoEntrants")
                    .ShownIf(() => _allowed.Count == 0)
            )
            .ShownIf(() => _view == View.Characters);

    Node Character(WrestlerTemplate wrestler)
    {
        bool isAvailable =
            wrestler.InventoryId != ""
            && _info.Entrants.All(list => WrestlerHelpers.IsAvailableByCharacterList(wrestler, list));
        return new WrestlerSelectableCard(wrestler) { IsAvailable = () => isAvailable }.High(260);
    }

    Node Rewards() =>
        Column(Text(Loc("Possible_Rewards"), Theme.Heading), Grid(3, _info.Rewards, reward => Tile(reward).Middle()))
            .ShownIf(() => _view == View.Rewards);
}
