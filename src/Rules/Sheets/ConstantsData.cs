using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The tuning numbers and ids that the document may change; what it leaves out has a default here.</summary>
public sealed class ConstantsData
{
    public ConstantsData(GameData game)
    {
        var values = new JsonMap();
        var sheet = new Sheet("constants", BadSheet.StopsBuild)
        {
            Required = true,
            Quiet = true,
            FailedLine = "[ConstantsData] Error processing constants data. Ex ception: {2}",
        };
        foreach (var (id, value) in new Table<Constant>(game, sheet, row => new(row)).Entries.Values)
            if (id.Length > 0 && value != null)
                values[id] = value;

        var all = new Row(game, sheet.Name, "", values);
        var groups = new List<(Row Row, string Line)>();
        GameplayConstants = new(
            Group("[GameplayConstants.LoadFromDeserializedObject] Fail to deserialize gameplay constant.")
        );
        GameConstants = new(
            Group("[GameConstants.LoadGeneralConstants] Fail to deserialize game general constants."),
            Group(
                "[GameConstants.LoadWrestlerProgressionConstants] Fail to deserialize wrestler progression constants."
            ),
            Group("[GameConstants.LoadPowerScoreConstants] Fail to deserialize power score constants."),
            Group("[GameConstants.LoadRatingConstant] Fail to deserialize rating constant."),
            Group("[GameConstants.LoadDefaultPrefabsConstants] Fail to deserialize default prefabs constants."),
            Group("[GameConstants.LoadMusicConstants] Fail to deserialize music constants."),
            Group("[GameConstants.LoadSfxConstants] Fail to deserialize sfx constants."),
            Group("[GameConstants.LoadOtherConstants] Fail to deserialize game constants."),
            Group("[GameConstants.LoadStatMultiplierConstants] Fail to deserialize game constants.")
        );
        all.CheckUnread();
        foreach (var (row, line) in groups)
            if (row.Fault != null && game.Audit == null)
                Logger.LogException(new SheetException(row.Fault), line);

        Row Group(string line)
        {
            groups.Add((all.Group(), line));
            return groups[^1].Row;
        }
    }

    public GameplayConstants GameplayConstants { get; }
    public GameConstants GameConstants { get; }

    sealed record Constant(string Id, object? Value)
    {
        public Constant(Row row)
            : this(row.Text("id"), row.Value("value")) { }
    }
}
