using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;

namespace VexoGame.Rules.Content;

/// <summary>The game-data document as compiled, and what was wrong with its sources.</summary>
public sealed class CompiledContent
{
    /// <summary>Under this name, faults in <see cref="Settings"/> find their place as if it were a sheet.</summary>
    public const string SettingsSheet = "settings";

    readonly Document _document;

    internal CompiledContent(
        Document document,
        Calendar calendar,
        ClipBook clips,
        JsonMap settings,
        IReadOnlyList<ContentProblem> problems
    )
    {
        _document = document;
        Calendar = calendar;
        Clips = clips;
        Settings = settings;
        var unreadable = problems.Where(problem => problem.Kind == ProblemKind.Unreadable).ToList();
        Problems = unreadable.Count > 0 ? unreadable : problems;
    }

    /// <summary>Sheets by name, each with its rows by id.</summary>
    public JsonMap Document => _document.Sheets;

    /// <summary>From when on another compilation gives other dates.</summary>
    public DateTime OutdatedFrom => Calendar.NextTurn;

    public ClipBook Clips { get; }

    /// <summary>What every client gets from the backend at its start.</summary>
    public JsonMap Settings { get; }

    /// <summary>Files that can't be read stand alone: all that they hold is missing everywhere else.</summary>
    public IReadOnlyList<ContentProblem> Problems { get; }

    internal Calendar Calendar { get; }

    /// <summary>Where somebody has written what a cell of the document comes from.</summary>
    public Origin OriginOf(string sheet, string row, string cell) => _document.OriginOf(sheet, row, cell);

    /// <summary>The rows of a sheet, in the document's order.</summary>
    internal IEnumerable<(string Id, JsonMap Row)> Rows(string sheet) =>
        _document.Sheet(sheet).Select(row => (row.Key, (JsonMap)row.Value!));
}
