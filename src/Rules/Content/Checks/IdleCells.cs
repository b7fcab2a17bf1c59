using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content.Checks;

/// <summary>
/// What the tables read and the game makes no use of. Whoever writes it would wait for something that never happens.
/// </summary>
static class IdleCells
{
    static readonly Dictionary<string, string[]> _cells = new()
    {
        ["currency"] = ["hidden"],
        ["currencyScreen"] = ["action"],
        ["linkDefinition"] = ["iconAssetsId"],
        ["localNotification"] = ["channel", "smallIcon", "largeIcon", "color", "autoDisable"],
        ["pvpEvent"] =
        [
            "shortDescriptionLocalizationId",
            "inactiveLocalizationId",
            "showCharactersButton",
            "showInfoButton",
        ],
        ["scene"] = ["assetsId", "musicAssetsId", "backgroundAssetsId"],
        ["screen"] = ["assets_id", "type"],
        ["store"] = ["infoModalScreenId", "textRibbonDisplay", "textRibbonContent"],
        ["storeConditions"] = ["amount", "characterId", "campaignChapterId", "offerId"],
        ["storeTab"] = ["dateStart", "dateEnd", "datePostView"],
        ["unlockRequirement"] = ["affinity"],
    };

    /// <summary>Rows that are looked up by names which only the game can give.</summary>
    static readonly (string Sheet, string Cell, string What, string[] Names)[] _names =
    [
        ("screen", "screenName", "page", Enum.GetNames<EScreenNames>()),
        ("rewardType", "id", "kind of reward", Enum.GetNames<ERewardType>()),
    ];

    public static IEnumerable<SheetFault> Find(CompiledContent content) =>
        [
            .. from sheet in _cells
            from row in content.Rows(sheet.Key)
            from found in CellsIn(row.Row)
            where sheet.Value.Contains(found.Cell)
            select new SheetFault(sheet.Key, row.Id, found.Place, "changes nothing"),
            .. from name in _names
            from row in content.Rows(name.Sheet)
            let written = row.Row.Get(name.Cell, "")
            where !name.Names.Contains(written)
            select new SheetFault(name.Sheet, row.Id, "", $"'{written}' is no {name.What}"),
        ];
}
