using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>
/// The game-data document as typed tables. The game and the backend each build their own; nothing here changes
/// afterwards, and whatever depends on a player is asked of an <see cref="IPlayerView"/>.
/// </summary>
public sealed class GameData
{
    /// <exception cref="SheetException">A sheet that the game can't do without is missing or damaged.</exception>
    public GameData(JsonMap document, IServerClock clock, ILanguage language)
        : this(document, clock, language, null) { }

    internal GameData(JsonMap document, IServerClock clock, ILanguage language, SheetAudit? audit)
    {
        AllData = document;
        Clock = clock;
        Audit = audit;

        // Rows look up other rows while they are read, so a table follows all that its rows point to.
        LocalizationData = new(this, language);
        GearData = new(this);
        Currencies = new(this);
        CostProgressionGameData = new(this);
        Constants = new(this);
        ItemMoveData = new(this);
        StatusEffectsData = new(this);
        Moves = new(this);
        Characters = new(this);
        IsMinimalLoaded = true;
    }

    /// <summary>The document itself.</summary>
    public JsonMap AllData { get; }
    public bool IsMinimalLoaded { get; }
    public bool IsExtraMinimalLoaded { get; private set; }

    public LocalizationData LocalizationData { get; }
    public GearData GearData { get; }
    public CurrencyData Currencies { get; }
    public CostProgressionGameData CostProgressionGameData { get; }
    public ConstantsData Constants { get; }
    public GameplayConstants GameplayConstants => Constants.GameplayConstants;
    public GameConstants GameConstants => Constants.GameConstants;
    public ItemMoveData ItemMoveData { get; }
    public StatusEffectsData StatusEffectsData { get; }
    public MoveGameData Moves { get; }
    public CharacterGameData Characters { get; }

    internal IServerClock Clock { get; }
    internal SheetAudit? Audit { get; }

    /// <summary>The tables that the first screens can do without. Their errors never stop anything.</summary>
    public void BuildExtraGameData()
    {
        IsExtraMinimalLoaded = true;
    }

    /// <summary>Ends the build, unless an audit wants to see what else is wrong.</summary>
    internal void Stop(SheetFault fault)
    {
        if (Audit == null)
            throw new SheetException(fault);
        Audit.Report(fault);
    }

    /// <summary>Tells of a look-up that found nothing; an audit has its own way to say so.</summary>
    internal void LogError(string message)
    {
        if (Audit == null)
            Logger.LogError(message);
    }
}
