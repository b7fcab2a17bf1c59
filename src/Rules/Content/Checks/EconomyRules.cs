using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>What can be spent can be earned, and what can be earned is good for something.</summary>
static class EconomyRules
{
    /// <summary>Cells that name what somebody has to pay or hand in.</summary>
    static readonly HashSet<string> _prices =
    [
        "costCurrencyId",
        "craftCurrencyId",
        "missCurrencyId",
        "currencyId",
        "recipe",
        "itemMoveId",
        "shardItem",
    ];

    /// <summary>Cells that name what somebody is given.</summary>
    static readonly HashSet<string> _gifts = ["rewardId", "gachaItemId"];

    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        var spent = new Dictionary<string, (string Sheet, string Row, string Cell)>();
        var given = new Dictionary<string, (string Sheet, string Row, string Cell)>();
        foreach (string sheet in content.Document.Keys)
        foreach (var (id, row) in content.Rows(sheet))
        foreach (var (cell, item) in IsForHire(sheet, row) ? TextsIn(row) : [])
        {
            if (_prices.Contains(cell))
                spent.TryAdd(item, (sheet, id, cell));
            if (_gifts.Contains(cell))
                given.TryAdd(item, (sheet, id, cell));
        }
        foreach (var (item, (sheet, row, cell)) in spent)
            if (item.Length > 0 && !given.ContainsKey(item))
                yield return new(sheet, row, cell, $"'{item}' is asked for, but nothing ever gives it");
        foreach (var (item, (sheet, row, cell)) in given)
            if (!spent.ContainsKey(item) && IsGoodForSpendingOnly(content, item))
                yield return new(sheet, row, cell, $"'{item}' is given, but nothing ever asks for it");
    }

    /// <summary>Some wrestlers are only ever met, so nobody needs their shards.</summary>
    static bool IsForHire(string sheet, JsonMap row) => sheet != "character" || row.Get<bool>("showInRoster");

    static bool IsGoodForSpendingOnly(CompiledContent content, string item) =>
        new[] { "currency", "itemMove", "itemGear" }.Any(sheet =>
            content.Document.Get<JsonMap>(sheet)?.ContainsKey(item) == true
        );

    static IEnumerable<(string Cell, string Text)> TextsIn(JsonMap row) =>
        row.SelectMany(cell =>
            cell.Value switch
            {
                string text => [(cell.Key, text)],
                JsonList list => list.OfType<JsonMap>().SelectMany(TextsIn),
                _ => [],
            }
        );
}
