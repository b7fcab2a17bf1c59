using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

// What belongs to a row besides its own cells: rows of other sheets, and the rows of lists inside it.
public sealed partial class Row
{
    /// <summary>The id of a row of another sheet, which may be read later than this one.</summary>
    /// <param name="needed">Authors are told when they leave it out.</param>
    public string Link(string cell, string sheet, string otherwise = "", bool needed = false)
    {
        string id = Text(cell, otherwise);
        if (needed || id.Length > 0 || Has(cell))
            _audit?.CheckLink(this, cell, id, sheet);
        return id;
    }

    /// <summary>The row that another sheet holds under the id, if any.</summary>
    public T? Link<T>(string cell, string sheet, Func<string, T?> find, bool needed = false)
        where T : class => Link(cell, sheet, needed: needed) is { Length: > 0 } id ? find(id) : null;

    /// <summary>The rows that another sheet holds under the ids; ids that name nothing are left out.</summary>
    public IReadOnlyList<T> Links<T>(string cell, string sheet, Func<string, T?> find, bool required = false)
        where T : class => [.. Links(cell, sheet, required).Select(find).OfType<T>()];

    public IReadOnlyList<string> Links(string cell, string sheet, bool required = false)
    {
        var ids = Texts(cell, required);
        foreach (string id in ids)
            _audit?.CheckLink(this, cell, id, sheet);
        return ids;
    }

    /// <summary>A row of another sheet that is a part of this one; a fault there is one here.</summary>
    internal Row Other(string sheet, string id)
    {
        if (IsBlank)
            return this;
        _audit?.Expect(sheet);
        if (Game.AllData.GetValueOrDefault(sheet) is JsonMap rows && rows.GetValueOrDefault(id) is JsonMap cells)
            return new(Game, sheet, id, cells) { _owner = this };
        Fail("", $"needs a row '{id}' of {sheet}.");
        return Blank(Game);
    }

    /// <summary>
    /// The rows of a list inside this row. A list that must be there damages this row when it is not.
    /// </summary>
    public IReadOnlyList<T> Details<T>(
        string cell,
        Func<Row, T> read,
        BadRow badRow = BadRow.Spreads,
        bool required = true,
        string? badRowLine = null
    )
    {
        _asked?.Add(cell);
        if (Fault != null && _audit == null)
            return [];
        if (!_cells.TryGetValue(cell, out object? stored) && (!required || IsBlank))
            return [];
        if (stored is not JsonList list)
        {
            Fail(cell, "a list of rows is needed.");
            return [];
        }
        var rows = new List<T>(list.Count);
        for (int i = 0; i < list.Count; i++)
        {
            string place = $"{cell}[{i}]";
            if (list[i] is not JsonMap cells)
            {
                Fail(place, "is not a row.");
                return [];
            }
            var detail = new Row(Game, _sheet, Key, cells, _place + place + ".") { Index = i };
            if (detail.TryRead(read, badRow, badRowLine, out T? row))
                rows.Add(row);
            else if (badRow == BadRow.Spreads)
            {
                Fault ??= detail.Fault;
                return [];
            }
        }
        return rows;
    }

    /// <summary>The rows of a list inside this row by a key of their own, which must differ.</summary>
    public IReadOnlyDictionary<TKey, T> DetailsBy<TKey, T>(
        string cell,
        Func<Row, T> read,
        Func<T, TKey> keyOf,
        bool required = true,
        string? badRowLine = null
    )
        where TKey : notnull
    {
        var rows = new Dictionary<TKey, T>();
        foreach (var row in Details(cell, read, BadRow.Spreads, required, badRowLine))
            if (!rows.TryAdd(keyOf(row), row))
                Fail(cell, $"'{keyOf(row)}' appears twice.");
        return rows;
    }
}
