using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>Rows as the document has them. A row named "*" holds what the others of its sheet have in common.</summary>
static class PlainSheets
{
    public static void Add(SourceReader source, Document document, JsonMap file)
    {
        foreach (var (sheet, rows) in source.Maps(file))
        {
            var common = rows.Get<JsonMap>("*", []);
            document.Sheet(sheet);
            document.Place(sheet, "", source.OriginOf(rows));
            foreach (var (id, row) in source.Maps(rows))
                if (id != "*")
                    document.Add(sheet, id, source.Over(row, source.Derive(Named(common, id), common)));
        }
    }

    /// <summary>What rows have in common may name the row itself as {id}.</summary>
    static JsonMap Named(JsonMap common, string id)
    {
        var named = common.Copy();
        foreach (var (cell, value) in common)
            if (value is string text)
                named[cell] = text.Replace("{id}", id);
        return named;
    }
}
