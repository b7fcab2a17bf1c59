namespace VexoGame.Rules.Sheets;

/// <summary>What becomes of a row with a bad cell.</summary>
public enum BadRow
{
    /// <summary>It fails whatever holds it: its list's row, or its sheet.</summary>
    Spreads,

    /// <summary>It stays with what was read before the bad cell.</summary>
    StaysPartly,

    /// <summary>It stays with nothing but defaults.</summary>
    StaysBlank,

    /// <summary>It is left out.</summary>
    IsDropped,
}

/// <summary>What becomes of a sheet that fails.</summary>
public enum BadSheet
{
    EmptiesTable,
    KeepsRowsBefore,
    StopsBuild,
}

/// <summary>
/// One sheet of the game-data document: its name, its manners on errors, and what the log says of them.
/// </summary>
public sealed record Sheet(string Name, BadSheet OnError = BadSheet.EmptiesTable, BadRow BadRow = BadRow.Spreads)
{
    /// <summary>The manners of sheets that are read by their "id" cells alone.</summary>
    public static Sheet Generic(string name, BadSheet onError, BadRow badRow = BadRow.Spreads) =>
        new(name, onError, badRow)
        {
            Required = true,
            ById = true,
            Tag = "SheetBase",
            FailedLine = "[SheetBase.LoadFromDeserializedObject] Failed to load sheet '{0}'! Elapsed time: {1} ms.",
        };

    /// <summary>A document without the sheet is an error.</summary>
    public bool Required { get; init; }

    /// <summary>Rows that somebody asks for by name.</summary>
    public IReadOnlyList<string> Needs { get; init; } = [];

    /// <summary>Rows are found by their "id" cell and not by their key.</summary>
    public bool ById { get; init; }

    /// <summary>Who reports in the log; the table's class unless given.</summary>
    public string? Tag { get; init; }

    /// <summary>No line tells of success.</summary>
    public bool Quiet { get; init; }

    /// <summary>The line that tells of success in place of the usual one, after one for each row.</summary>
    public string? DoneLine { get; init; }

    /// <summary>The line that tells of a failed sheet.</summary>
    public string? FailedLine { get; init; }

    /// <summary>The line that tells of a bad row; {0} is its id.</summary>
    public string? BadRowLine { get; init; }
}

/// <summary>One thing wrong in the document, by the names its author knows.</summary>
public sealed record SheetFault(string Sheet, string Row, string Cell, string Problem)
{
    public override string ToString() =>
        $"{Sheet}{(Row.Length > 0 ? $" / {Row}" : "")}{(Cell.Length > 0 ? $" / {Cell}" : "")}: {Problem}";
}
