using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>
/// Reads a whole document for its authors: every fault in one run, where the game would stop at the first.
/// Besides bad cells it finds ids that name nothing, texts without a translation, and cells that no table reads.
/// </summary>
public sealed class SheetAudit
{
    readonly List<SheetFault> _faults = [];
    readonly List<SheetFault> _assets = [];
    readonly HashSet<SheetFault> _seen = [];
    readonly JsonMap _document;

    SheetAudit(JsonMap document) => _document = document;

    public IReadOnlyList<SheetFault> Faults => _faults;

    /// <summary>
    /// Every asset and effect that the document names, with its place; its id stands as the problem.
    /// </summary>
    public IReadOnlyList<SheetFault> Assets => _assets;

    public static SheetAudit Run(JsonMap document, IServerClock clock, ILanguage language)
    {
        var audit = new SheetAudit(document);
        new GameData(document, clock, language, audit).BuildExtraGameData();
        return audit;
    }

    /// <summary>Tables may read a cell more than once; its fault is one.</summary>
    internal void Report(SheetFault fault)
    {
        if (_seen.Add(fault))
            _faults.Add(fault);
    }

    internal void CheckText(Row row, string cell, string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        string name = cell.Replace("_", "");
        if (name.EndsWith("localizationId", StringComparison.OrdinalIgnoreCase))
            CheckLink(row, cell, text, "localization");
        else if (
            name.EndsWith("assetsId", StringComparison.OrdinalIgnoreCase)
            || name.EndsWith("vfxId", StringComparison.OrdinalIgnoreCase)
        )
        {
            var asset = row.FaultAt(cell, text);
            if (_seen.Add(asset))
                _assets.Add(asset);
        }
    }

    internal void CheckLink(Row row, string cell, string id, string sheet)
    {
        if (id.Length > 0 && !(_document.GetValueOrDefault(sheet) is JsonMap rows && rows.ContainsKey(id)))
            Report(row.FaultAt(cell, $"'{id}' is no row of {sheet}."));
    }
}
