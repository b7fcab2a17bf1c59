using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Rows that are looked up by names which only the game can give.</summary>
static class NameRules
{
    static readonly (string Sheet, string Cell, string What, string[] Names)[] _names =
    [
        ("screen", "screenName", "page", Enum.GetNames<EScreenNames>()),
        ("rewardType", "id", "kind of reward", Enum.GetNames<ERewardType>()),
        ("promotion", "promoType", "kind of notice", Enum.GetNames<EPromoType>()),
    ];

    public static IEnumerable<SheetFault> Find(CompiledContent content) =>
        [.. FindUnknown(content), .. FindSilent(content)];

    static IEnumerable<SheetFault> FindSilent(CompiledContent content) =>
        from sound in content.Rows("audioDefinition")
        where sound.Row.Get("audioAssetsId", "") == ""
        select new SheetFault("audioDefinition", sound.Id, "audioAssetsId", "must name a file of sounds/");

    static IEnumerable<SheetFault> FindUnknown(CompiledContent content) =>
        from name in _names
        from row in content.Rows(name.Sheet)
        let written = row.Row.Get(name.Cell, "")
        where !name.Names.Contains(written)
        select new SheetFault(name.Sheet, row.Id, "", $"'{written}' is not a {name.What}");
}
