using VexoGame.Base;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Sheets;

/// <summary>Small documents: a sheet that a test doesn't write is there but empty.</summary>
static class Documents
{
    static readonly string[] _required =
    [
        "localization",
        "itemGear",
        "currency",
        "constants",
        "moveProgression",
        "moveRequirement",
        "moveModifier",
        "animationDefinition",
        "animationEvent",
        "moveAction",
        "moveDefinition",
        "synergy",
        "character",
        "characterTag",
        "characterProgressionBase",
        "characterTemplate",
        "characterLevelXP",
        "characterRank",
        "characterGear",
        "characterGearStats",
        "characterGearOverride",
        "store",
        "storeTab",
        "storeConditions",
        "infoModalGroup",
        "infoModalContent",
    ];

    public static readonly FixedClock Clock = new(new DateTime(2030, 5, 15, 12, 0, 0, DateTimeKind.Utc));

    public static JsonMap Parse(string sheets)
    {
        var document = Json.DecodeMap($"{{{sheets}}}");
        foreach (string sheet in _required)
            document.TryAdd(sheet, new JsonMap());
        return document;
    }

    public static GameData Read(string sheets) => GameData.Build(Parse(sheets), Clock, new English());
}
