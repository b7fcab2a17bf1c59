using VexoGame.BattleScene.Match;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Roster;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>
/// The player chooses who fights: the own wrestler on the left, the opponent on the right, and between them everybody
/// who may enter. For what it is fought, the match controller knows already.
/// </summary>
[Page(EScreenNames.PreBattleScreen)]
public partial class PreBattleUI : AbstractPage
{
    const float FighterWidth = 500;

    ESortingOptions _order = ESortingOptions.Power_Desc;
    IReadOnlyList<WrestlerTemplate> _roster = [];
    IReadOnlyList<WrestlerTemplate> _own = [];
    IReadOnlyList<WrestlerTemplate> _others = [];
    WrestlerTemplate? _chosen;
    bool _isDecided;

    public PreBattleUI()
    {
        Bind(Follow);
        Bind(() => _chosen = Chosen); // once a frame: every card asks
    }

    protected override string Title => Loc("Title_Screen_PreBattle");

    protected static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    protected static OrvixSDK Orvix => UIHost.Current.Orvix;

    static IUIHost Host => UIHost.Current;

    protected WrestlerTemplate? Opponent { get; private set; }

    /// <summary>Whoever was chosen before, as long as they may enter; otherwise the strongest.</summary>
    protected WrestlerTemplate? Chosen =>
        _own.FirstOrDefault(own => own.InventoryId == Choice?.InventoryId) ?? _own.MaxBy(own => own.Power);

    protected virtual WrestlerTemplate? Choice
    {
        get => Match.PreferredWrestler;
        set => Match.SetWrestler(value!);
    }

    /// <summary>Off where nobody is fought yet.</summary>
    protected virtual bool HasOpponent => true;

    /// <summary>What the choice is about, where the page's title doesn't say it.</summary>
    protected virtual string Question => "";

    /// <summary>The event of a duel.</summary>
    protected static PvpEventData? Duel =>
        ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData as PvpEventData;

    protected sealed override Task Initialize()
    {
        OnInitialized();
        return Task.CompletedTask;
    }

    /// <summary>The page is ready to be shown.</summary>
    protected virtual void OnInitialized() { }

    public override void OnShow()
    {
        base.OnShow();
        _isDecided = false;
        if (Match.SelectedGameMode == EGameMode.Versus)
            UIManager.UpdateHUD("duel_purse");
        bool hasOpponent =
            Match.SelectedGameMode == EGameMode.Versus
                ? Match.PvpOpponentData != null
                : Match.SelectedBattle?.Enemy != null;
        Opponent = hasOpponent ? Match.GetPlayerData(isAI: true) : null;
        if (Opponent != null)
            Match.SetEnemyWrestler(Opponent);
        ListWrestlers();
    }

    /// <summary>Whom the player has, and whether there is an opponent: both may have changed.</summary>
    protected void ListWrestlers()
    {
        _roster = Host.Wrestlers;
        var (own, others) = WrestlerHelpers.GetCandidates(Match.Entrants);
        (_own, _others) = (own.SortedBy(_order), others.SortedBy(_order));
    }

    /// <summary>What was done for a wrestler may be answered only when the player is back here.</summary>
    void Follow()
    {
        if (_roster != Host.Wrestlers)
            ListWrestlers();
    }

    protected internal override void Preview()
    {
        var campaign = Host.GameData.CampaignGameData.Entries.Values.First();
        var chapter = campaign.Chapters.Take(2).Last();
        new CampaignBattle(campaign, chapter, chapter.EventBattleDetailDefinitions.Take(3).Last()).Choose();
        OnShow();
    }

    protected override Node Layout() =>
        Row(
                Fighter(() => Chosen, () => Strength).Named("Player"),
                Column(
                        Head(),
                        Scroll(Grid(HasOpponent ? 4 : 7, () => _own.Concat(_others), Card).Pad(10, 12)).Grow(),
                        Column(() => OwnGoals, EventInfoCard.VictoryCondition)
                            .Named("Goals")
                            .ShownIf(() => OwnGoals.Any()),
                        new StarGoals().ShownIf(() =>
                            Opponent != null && (Match.HasStars || Match.SelectedGameMode == EGameMode.Versus)
                        ),
                        Stack()
                            .Following(() => new[] { (Match.SelectedGameMode, EntryPrice) }, _ => MainButton())
                            .High(116)
                    )
                    .Grow(),
                Fighter(() => Opponent, () => Inverse(Strength)).Named("Opponent").ShownIf(() => HasOpponent)
            )
            .Gap(Theme.WideGap)
            .Pad(0, 0, 0, Theme.WideGap);

    /// <summary>What the battle asks for, where winning as usual won't do.</summary>
    static IEnumerable<EVictoryConditionType> OwnGoals =>
        Match.GetVictoryConditions().Where(condition => condition != EVictoryConditionType.DefeatAllEnemies);

    Node Fighter(Func<WrestlerTemplate?> wrestler, Func<AffinityPower> strength) =>
        Stack(
                Nobody().ShownIf(() => wrestler() == null),
                new WrestlerInfo(wrestler).ShownIf(() => wrestler() != null),
                Row(
                        WrestlerParts.AffinityRelation(strength, 34),
                        Text(() => Loc($"Affinity_{strength()}"), Theme.Strong).Named("Relation")
                    )
                    .Pad(12, 6)
                    .On(Theme.Badge)
                    .Align(Side.Start, Side.Start)
                    .Moved(20, 82)
                    .ShownIf(() => Chosen != null && Opponent != null)
            )
            .Wide(FighterWidth);

    /// <summary>The rules keep out everybody whom the player has.</summary>
    static Node Nobody() =>
        Stack(
                new Silhouette(),
                Text(Loc("PreBattle_Nobody"), Theme.Strong).Wrapped().Centred().Align(null, Side.End).Pad(30, 40)
            )
            .On(Theme.Panel);

    /// <summary>How the player's school does against the opponent's. Without one, everybody else is stronger.</summary>
    AffinityPower Strength =>
        (Chosen?.Data.Affinity, Opponent?.Data.Affinity) switch
        {
            var (own, other) when own == other => AffinityPower.Equal,
            ({ } own, { } other) when own.Beats(other) => AffinityPower.Strong,
            _ => AffinityPower.Weak,
        };

    static AffinityPower Inverse(AffinityPower power) =>
        power switch
        {
            AffinityPower.Strong => AffinityPower.Weak,
            AffinityPower.Weak => AffinityPower.Strong,
            _ => power,
        };

    static int RosterSize => Host.GameData.Characters.Characters.Values.Count(data => data.ShowInRoster);

    Node Head() =>
        Row(
            Text(() => $"{_own.Count}/{RosterSize}", Theme.Heading).Named("Counter"),
            Text(Question, Theme.Strong).Centred().Grow().Align(null, Side.Middle).Named("Question"),
            WrestlerParts.SortButton(() => _order, Sort),
            IconButton("info", ShowInfo).Size(76, 56).EnabledIf(() => Chosen != null)
        );

    /// <summary>Nobody else is chosen by that, not even by coming first now.</summary>
    void Sort()
    {
        if (Chosen is { } chosen)
            Choice = chosen;
        _order = _order.Next();
        ListWrestlers();
    }

    Task ShowInfo() => UIManager.Open<CharacterInfoScreen>(page => page.Setup(Chosen!));

    Node Card(WrestlerTemplate wrestler)
    {
        bool isAvailable =
            wrestler.InventoryId != ""
            && Match.Entrants.All(list => WrestlerHelpers.IsAvailableByCharacterList(wrestler, list));
        return new WrestlerSelectableCard(wrestler, isAvailable ? Select : null)
        {
            IsAvailable = () => isAvailable,
            IsSelected = () => wrestler == _chosen,
        }.High(294);
    }

    /// <summary>A card may still be under a finger when the match has been opened for somebody else.</summary>
    Task Select(WrestlerTemplate wrestler) => _isDecided ? Task.CompletedTask : Do(() => Choice = wrestler);

    Node MainButton() =>
        (
            Match.SelectedGameMode == EGameMode.Versus
                ? SetFightPvpButton()
                : FightButton(EntryPrice, OnBattleButtonClicked)
        ).EnabledIf(() => Chosen != null && CanStart);

    /// <summary>Whoever can't pay is told when they can.</summary>
    protected virtual bool CanStart => EntryPrice.CanBePaid;

    /// <summary>Shows the price of entry, if there is one.</summary>
    public static TapButton FightButton(Price price, Func<Task> fight) =>
        (price.IsFree ? Button(Loc("Fight"), fight) : PriceButton(Loc("Fight"), () => price, fight))
            .With(button => button.Face = Theme.Primary)
            .Deliberate()
            .Named("Fight");
}
