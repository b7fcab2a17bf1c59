using VexoGame.Player.Pvp;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.BattleScene.Match;

/// <summary>
/// Looks after a match from the tap on Fight until its result is booked. Pages fill in who fights whom and for
/// what, and call <see cref="PreMatchSetup"/>; the rest happens by itself, and ends in the menu.
/// </summary>
public sealed partial class MatchController(IMatchOffice office, DebugAttributes tuning)
{
    IReadOnlyList<EVictoryConditionType>? _victoryConditions;
    IReadOnlyList<IReadOnlyList<CharacterListRuleDefinition>> _chosenAmong = [];
    WrestlerTemplate? _favourite;

    /// <summary>The player has turned away from the arena, which stays until the next scene is loaded.</summary>
    internal event Action? ArenaLeft;

    public EGameMode SelectedGameMode { get; private set; }
    public CampaignDefinition? SelectedCampaign { get; private set; }
    public CampaignChapterDetailDefinition? SelectedCampaignChapter { get; private set; }

    /// <summary>The battle of a campaign or an event: opponent, arena, time limit and what wins it.</summary>
    public EventBattleDetailDefinition? SelectedBattle { get; private set; }

    /// <summary>The event of a versus match or an event battle.</summary>
    public BaseEventData? SelectedEvent { get; private set; }
    public PvpEventData? PvpEventData { get; private set; }
    public PvpOpponentData? PvpOpponentData { get; private set; }
    public PvpMatchMakingData? PvpMatchMakingData { get; private set; }

    /// <summary>The backend's id of this match.</summary>
    public string MatchID { get; private set; } = "";

    /// <summary>The player's score just before a versus result was sent.</summary>
    public long PvpTrophies { get; internal set; }
    public long PlayerLeaderBoardPosition { get; private set; }
    public long OpponentLeaderBoardPosition { get; private set; }
    public WrestlerTemplate? SelectedWrestler { get; private set; }

    /// <summary>Whom to propose: a choice among few counts only where the same few may enter.</summary>
    public WrestlerTemplate? PreferredWrestler => _chosenAmong.SequenceEqual(Entrants) ? SelectedWrestler : _favourite;

    /// <summary>
    /// Who may enter must be on all of these lists: that of the campaign or event, and the battle's own. Without any,
    /// everybody may.
    /// </summary>
    public IReadOnlyList<IReadOnlyList<CharacterListRuleDefinition>> Entrants =>
        [
            .. new[]
            {
                SelectedGameMode == EGameMode.Campaign ? SelectedCampaign?.CharacterList : SelectedEvent?.CharacterList,
                SelectedGameMode == EGameMode.Versus ? null : SelectedBattle?.CharacterList,
            }
                .OfType<IReadOnlyList<CharacterListRuleDefinition>>()
                .Where(rules => rules.Count > 0),
        ];

    /// <summary>The opponent as the page before the match has shown it.</summary>
    public WrestlerTemplate? EnemyWrestler { get; private set; }
    public bool UsedAutoplay { get; private set; }

    public void SetGameMode(EGameMode mode) => (SelectedGameMode, _victoryConditions) = (mode, null);

    public void SetCampaignDefinition(CampaignDefinition campaign) => SelectedCampaign = campaign;

    public void SetCampaignChapter(CampaignChapterDetailDefinition chapter) => SelectedCampaignChapter = chapter;

    public void SetEventBattle(EventBattleDetailDefinition battle) =>
        (SelectedBattle, _victoryConditions) = (battle, null);

    public void SetBaseEventData(BaseEventData? data) => SelectedEvent = data;

    public void SetPvpEventData(PvpEventData data) => PvpEventData = data;

    public void SetPvpEventOpponent(PvpOpponentData? opponent) => PvpOpponentData = opponent;

    public void SetPvpMatchMakingData(PvpMatchMakingData offer) => PvpMatchMakingData = offer;

    public void SetWrestler(WrestlerTemplate wrestler)
    {
        (SelectedWrestler, _chosenAmong) = (wrestler, Entrants);
        if (Entrants.Count == 0)
            _favourite = wrestler;
    }

    /// <summary>Whatever the player chose before, and among whom.</summary>
    public void Propose(WrestlerTemplate wrestler) => SelectedWrestler = _favourite = wrestler;

    public void SetEnemyWrestler(WrestlerTemplate wrestler) => EnemyWrestler = wrestler;

    public void SetMatchID(string id) => MatchID = id;

    public void SetPlayerLeaderBoardPosition(long position) => PlayerLeaderBoardPosition = position;

    public void SetOpponentLeaderBoardPosition(long position) => OpponentLeaderBoardPosition = position;

    public void SetAutoplayUsedBool(bool used) => UsedAutoplay = used;

    /// <summary>Forgets the player's wrestler.</summary>
    public void Clean() => SelectedWrestler = _favourite = null;

    /// <summary>Whether this is the very first battle of the campaign, and still to be fought.</summary>
    public bool IsFirstNodeOfCampaign() =>
        IsNew(Chapters.FirstOrDefault()?.EventBattleDetailDefinitions.FirstOrDefault());

    /// <summary>Whether this is the very last battle of the campaign, and still to be fought.</summary>
    public bool IsLastNodeOfCampaign() => IsNew(Chapters.LastOrDefault()?.EventBattleDetailDefinitions.LastOrDefault());

    IReadOnlyList<CampaignChapterDetailDefinition> Chapters => SelectedCampaign?.Chapters ?? [];

    bool IsNew(EventBattleDetailDefinition? battle) =>
        battle != null
        && battle.Id == SelectedBattle?.Id
        && office.IsFirstTry(SelectedCampaign!.Id, battle.Id, SelectedCampaignChapter?.Chapter ?? "");
}
