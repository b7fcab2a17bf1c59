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
        CostProgressionGameData = new(this);
        IsMinimalLoaded = true;
    }

    public JsonMap AllData { get; }
    public IServerClock Clock { get; }
    internal SheetAudit? Audit { get; }

    public bool IsMinimalLoaded { get; }
    public bool IsExtraMinimalLoaded { get; private set; }

    public LocalizationData LocalizationData { get; }
    public CostProgressionGameData CostProgressionGameData { get; }

    /// <summary>The tables that the first screens can do without.</summary>
    public void BuildExtraGameData()
    {
        IsExtraMinimalLoaded = true;
    }
}
