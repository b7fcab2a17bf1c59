using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>
/// The game-data document as typed tables. The game and the backend each build their own; nothing here changes
/// afterwards, and whatever depends on a player is asked of an <see cref="IPlayerView"/>.
/// </summary>
public sealed class GameData
{
    /// <exception cref="SheetNotFoundException">A sheet that the game can't do without is missing.</exception>
    /// <exception cref="SheetException">Such a sheet is damaged.</exception>
    public GameData(JsonMap document, IServerClock clock, ILanguage language)
        : this(document, clock, language, null) { }

    internal GameData(JsonMap document, IServerClock clock, ILanguage language, SheetAudit? audit)
    {
        AllData = document;
        Clock = clock;
        Language = language;
        Audit = audit;

        // Rows look up other rows while they are read, so a table follows all that its rows point to.
        UnderageThresholdGameData = new(this);
        LocalizationData = new(this);
        NotificationGameData = new(this);
        GearData = new(this);
        Currencies = new(this);
        ItemXpGamedata = new(this);
        InboxGameData = new(this);
        RewardTypeGameData = new(this);
        ItemRewardGameData = new(this);
        CostProgressionGameData = new(this);
        Constants = new(this);
        ItemMoveData = new(this);
        StatusEffectsData = new(this);
        Moves = new(this);
        Characters = new(this);
        CharacterListGameData = new(this);
        UnlockRequirementGameData = new(this);
        BattlePassTypeGameData = new(this);
        GachaPoolGameData = new(this);
        ChestsGameData = new(this);
        Stores = new(this);
        MatchmakingGameData = new(this);
        PvpLeaguesGameData = new(this);
        PvpEventsGameData = new(this);
        RewardPackGameData = new(this);
        PlayerLevelXpGameData = new(this);
        CutsceneData = new(this);
        DailyLoginGameData = new(this);
        StepRewardGameData = new(this);
        CurrencyScreenGameData = new(this);
        ScreenGameData = new(this);
        AudioGameData = new(this);
        ItemAvatarGameData = new(this);
        InventoryCategoryGamedata = new(this);
        UrlLinkGameData = new(this);
        LinksGameData = new(this);
        ScenesGameData = new(this);
        IsMinimalLoaded = true;
    }

    /// <summary>All tables at once, for whoever has no first screens to show meanwhile.</summary>
    /// <exception cref="SheetNotFoundException">A sheet that the game can't do without is missing.</exception>
    /// <exception cref="SheetException">Such a sheet is damaged.</exception>
    public static GameData Build(JsonMap document, IServerClock clock, ILanguage language)
    {
        var game = new GameData(document, clock, language);
        game.BuildExtraGameData();
        return game;
    }

    /// <summary>The document itself.</summary>
    public JsonMap AllData { get; }
    public bool IsMinimalLoaded { get; }
    public bool IsExtraMinimalLoaded { get; private set; }

    public UnderageThresholdGameData UnderageThresholdGameData { get; }
    public LocalizationData LocalizationData { get; }
    public NotificationGameData NotificationGameData { get; }
    public GearData GearData { get; }
    public CurrencyData Currencies { get; }
    public ItemXpGamedata ItemXpGamedata { get; }
    public InboxGameData InboxGameData { get; }
    public RewardTypeGameData RewardTypeGameData { get; }
    public ItemRewardGameData ItemRewardGameData { get; }
    public CostProgressionGameData CostProgressionGameData { get; }
    public ConstantsData Constants { get; }
    public GameplayConstants GameplayConstants => Constants.GameplayConstants;
    public GameConstants GameConstants => Constants.GameConstants;
    public ItemMoveData ItemMoveData { get; }
    public StatusEffectsData StatusEffectsData { get; }
    public MoveGameData Moves { get; }
    public CharacterGameData Characters { get; }
    public CharacterListGameData CharacterListGameData { get; }
    public UnlockRequirementGameData UnlockRequirementGameData { get; }
    public BattlePassTypeGameData BattlePassTypeGameData { get; }
    public StoreGameData Stores { get; }
    public MatchmakingData MatchmakingGameData { get; }
    public PvpLeaguesData PvpLeaguesGameData { get; }
    public PvpEventsData PvpEventsGameData { get; }
    public GachaPoolData GachaPoolGameData { get; }
    public ChestsGameData ChestsGameData { get; }
    public RewardPackGameData RewardPackGameData { get; }
    public PlayerLevelXpGameData PlayerLevelXpGameData { get; }
    public CutsceneData CutsceneData { get; }
    public DailyLoginData DailyLoginGameData { get; }
    public StepRewardGameData StepRewardGameData { get; }
    public CurrencyScreenGameData CurrencyScreenGameData { get; }
    public ScreenGameData ScreenGameData { get; }
    public AudioGameData AudioGameData { get; }
    public ItemAvatarGameData ItemAvatarGameData { get; }
    public InventoryCategoryGamedata InventoryCategoryGamedata { get; }
    public UrlLinkGameData UrlLinkGameData { get; }
    public LinksGameData LinksGameData { get; }
    public ScenesGameData ScenesGameData { get; }

    public EnemyPackGameData EnemyPackGameData { get; private set; } = null!;
    public EventBattleGameData EventBattleGameData { get; private set; } = null!;
    public EventsGameData EventsGameData { get; private set; } = null!;
    public CampaignGameData CampaignGameData { get; private set; } = null!;
    public DailyMissionGameData DailyMissionGameData { get; private set; } = null!;
    public TutorialContainerGameData TutorialContainerGameData { get; private set; } = null!;
    public BattlePassContainerGameData BattlePassContainerGameData { get; private set; } = null!;

    public IServerClock Clock { get; }
    internal ILanguage Language { get; }
    internal SheetAudit? Audit { get; }

    /// <summary>Whether an event, a calendar or anything else has closed between two moments.</summary>
    public bool HasClosed(DateTime from, DateTime until) =>
        AllData
            .Values.OfType<JsonMap>()
            .SelectMany(sheet => sheet.Values.OfType<JsonMap>())
            .Select(row => new Row(this, "", "", row).Date("dateEnd"))
            .Any(end => end > from && end <= until);

    /// <summary>The tables that the first screens can do without. Their errors never stop anything.</summary>
    public void BuildExtraGameData()
    {
        EnemyPackGameData = new(this);
        EventBattleGameData = new(this);
        EventsGameData = new(this);
        CampaignGameData = new(this);
        DailyMissionGameData = new(this, new(this));
        TutorialContainerGameData = new(this);
        BattlePassContainerGameData = new(this);
        IsExtraMinimalLoaded = true;
    }

    /// <summary>Ends the build, unless an audit wants to see what else is wrong.</summary>
    internal void Stop(SheetFault fault)
    {
        if (Audit == null)
            throw new SheetException(fault);
        Audit.Report(fault);
    }

    internal void Log(string message)
    {
        if (Audit == null)
            Logger.Log(message);
    }

    /// <summary>Tells of a look-up that found nothing; an audit has its own way to say so.</summary>
    internal void LogError(string message, bool isWarning = false)
    {
        if (Audit != null)
            return;
        if (isWarning)
            Logger.LogWarning(message);
        else
            Logger.LogError(message);
    }
}
