using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>
/// Reads a whole document for its authors: every fault in one run, where the game would stop at the first.
/// Besides bad cells it finds ids that name nothing, texts without a translation, and cells that no table reads.
/// </summary>
public sealed class SheetAudit
{
    /// <summary>How the names of cells end that name a picture, a sound or an effect.</summary>
    static readonly string[] _assetCells = ["assetsId", "assetId", "iconId", "vfxId"];

    readonly List<SheetFault> _unread = [];
    readonly List<SheetFault> _faults = [];
    readonly List<SheetFault> _assets = [];
    readonly HashSet<SheetFault> _seen = [];
    readonly HashSet<string> _sheets = [];
    readonly JsonMap _document;

    SheetAudit(JsonMap document) => _document = document;

    /// <summary>Cells that no table reads: whoever has misspelt one has left another out.</summary>
    public IReadOnlyList<SheetFault> Unread => _unread;

    /// <summary>All that is wrong otherwise.</summary>
    public IReadOnlyList<SheetFault> Faults => _faults;

    /// <summary>
    /// Every asset and effect that the document names, with its place; its id stands as the problem.
    /// </summary>
    public IReadOnlyList<SheetFault> Assets => _assets;

    /// <param name="readMore">Reads the sheets that only others know; then nobody reads those that are left.</param>
    public static SheetAudit Run(
        JsonMap document,
        IServerClock clock,
        ILanguage language,
        Action<GameData>? readMore = null
    )
    {
        var audit = new SheetAudit(document);
        var game = new GameData(document, clock, language, audit);
        game.BuildExtraGameData();
        if (readMore == null)
            return audit;
        readMore(game);
        foreach (string sheet in document.Keys.Except(audit._sheets))
            audit.ReportUnread(new(sheet, "", "", "no table reads this sheet."));
        return audit;
    }

    /// <summary>Tables may read a cell more than once, and stumble over it in more than one way; its fault is one.</summary>
    internal void Report(SheetFault fault)
    {
        if (_seen.Add(fault.Cell.Length > 0 ? fault with { Problem = "" } : fault))
            _faults.Add(fault);
    }

    internal void ReportUnread(SheetFault cell)
    {
        if (_seen.Add(cell))
            _unread.Add(cell);
    }

    /// <summary>Notes a sheet that somebody reads.</summary>
    internal void Expect(string sheet) => _sheets.Add(sheet);

    internal void CheckText(Row row, string cell, string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        string name = cell.Replace("_", "");
        if (name.EndsWith("localizationId", StringComparison.OrdinalIgnoreCase))
            CheckLink(row, cell, text, "localization");
        else if (_assetCells.Any(ending => name.EndsWith(ending, StringComparison.OrdinalIgnoreCase)))
        {
            var asset = row.FaultAt(cell, text);
            if (_seen.Add(asset))
                _assets.Add(asset);
        }
    }

    internal void CheckLink(Row row, string cell, string id, string sheet)
    {
        Expect(sheet);
        if (_document.GetValueOrDefault(sheet) is not JsonMap rows)
            Report(row.FaultAt(cell, $"there is no sheet {sheet}."));
        else if (!rows.ContainsKey(id))
            Report(row.FaultAt(cell, id.Length > 0 ? $"'{id}' is not in '{sheet}'." : $"must name a row of {sheet}."));
    }
}
