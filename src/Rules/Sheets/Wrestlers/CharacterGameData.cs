using System.Globalization;

namespace VexoGame.Rules.Sheets;

/// <summary>Everything fixed about the wrestlers: who they are, how they grow, what they wear.</summary>
public sealed class CharacterGameData
{
    readonly GameData _game;

    public CharacterGameData(GameData game)
    {
        _game = game;
        Templates = Read(
            "characterTemplate",
            "templates data.",
            "Error while loading json data for character progression base id '{0}'.",
            row => new CharacterTemplateData(row)
        );
        var levels = Read(
            "characterLevelXP",
            "character levels data.",
            "Error while loading json data for character levelXP id '{0}'.",
            row => new CharacterLevelData(row)
        );
        Levels = ByNumber("characterLevelXP", levels.Values, level => level.Id);
        MaxLevel = Levels.Keys.DefaultIfEmpty().Max();
        var ranks = Read(
            "characterRank",
            "character rank data.",
            "Error while loading json data for character rank id '{0}'.",
            row => new CharacterRankData(row)
        );
        Ranks = ByNumber("characterRank", Climb(ranks.Values), rank => rank.Id);
        Tags = Read(
            "characterTag",
            "character tags data.",
            "[CharacterTagData.LoadFromDeserializedObject] Error while loading json data for character tag id '{0}'.",
            row => new CharacterTagData(row)
        );
        ProgressionBase = Read(
            "characterProgressionBase",
            "character progression base data.",
            "Error while loading json data for character progression base id '{0}'.",
            row => new CharacterProgressionData(row, this)
        );
        GearSet = Read(
            "characterGear",
            "character gear data.",
            "Error while loading json data for character gear id '{0}'",
            row => new CharacterGearData(row)
        );
        Characters = Read(
            "character",
            "wrestler data.",
            "[WrestlerData.LoadFromDeserializedObject] Error while loading json data for wrestler id '{0}'.",
            row => new WrestlerData(row, this)
        );
        GearStats = Read(
            "characterGearStats",
            "character gear stats data. ",
            "Failed to deserialize Character Gear Stats",
            row => new CharacterGearStatsData(row)
        );
        GearOverrideData = Read(
            "characterGearOverride",
            "character gear override data.",
            "Failed to deserialize Character Gear Override Data",
            row => new CharacterGearOverrideData(row)
        );
    }

    public IReadOnlyDictionary<string, WrestlerData> Characters { get; }
    public IReadOnlyDictionary<string, CharacterTagData> Tags { get; }
    public IReadOnlyDictionary<int, CharacterRankData> Ranks { get; }
    public IReadOnlyDictionary<int, CharacterLevelData> Levels { get; }
    public IReadOnlyDictionary<string, CharacterProgressionData> ProgressionBase { get; }
    public IReadOnlyDictionary<string, CharacterTemplateData> Templates { get; }
    public IReadOnlyDictionary<string, CharacterGearData> GearSet { get; }
    public IReadOnlyDictionary<string, CharacterGearStatsData> GearStats { get; }
    public IReadOnlyDictionary<string, CharacterGearOverrideData> GearOverrideData { get; }

    public int MaxLevel { get; }

    /// <summary>The highest rank that is reached from the one below.</summary>
    public CharacterRankData? CommonMaxRank { get; private set; }

    /// <summary>The highest rank of ascension, if there is any.</summary>
    public CharacterRankData? AscendedMaxRank { get; private set; }

    public WrestlerData? GetWrestler(string? id) =>
        string.IsNullOrEmpty(id)
            ? null
            : Find(Characters, id, "[WrestlerGameData.GetWrestler] Wrestler '{0}' not found!");

    public IEnumerable<WrestlerData> GetWrestlersByGender(EGender gender) =>
        Characters.Values.Where(wrestler => wrestler.Gender == gender);

    public CharacterTagData? GetCharacterTag(string? id) =>
        Find(
            Tags,
            id ?? "",
            Tags.Count == 0
                ? "[WrestlerGameData.GetCharacterTag] No defined tags entries found"
                : "[WrestlerGameData.GetCharacterTag] Character tag '{0}' not found!"
        );

    public CharacterTemplateData? GetCharacterTemplate(string? id) =>
        Find(
            Templates,
            id ?? "",
            Templates.Count == 0
                ? "[CharacterGameData.GetCharacterTemplate] Templates list is null or empty"
                : "[CharacterGameData.GetCharacterTemplate] Template '{0}' not found"
        );

    public CharacterProgressionData? GetProgressionBase(string? id) =>
        Find(ProgressionBase, id ?? "", "[WrestlerGameData] Character Progression Base '{0}' not found!");

    public CharacterRankData? GetCharacterRank(int id) =>
        Find(Ranks, id, "[WrestlerGameData] Character Rank '{0}' not found!");

    public int GetRanksAmount => Ranks.Count;

    /// <summary>The shards that reaching a rank takes; -1 when there is no such rank.</summary>
    public int GetRankShardCost(int currentRank) => RankToPay(currentRank)?.Shards ?? -1;

    public int GetRankCurrencyCost(int currentRank) => RankToPay(currentRank)?.Cost ?? -1;

    public CharacterLevelData? GetCharacterLevelData(int level) =>
        Find(Levels, level, "[WrestlerGameData] Character Level data for level '{0}' not found!");

    /// <summary>The level that an experience total reaches.</summary>
    public int GetCharacterLevel(int experience)
    {
        int reached = Levels.Values.FirstOrDefault()?.Id ?? 0;
        foreach (var level in Levels.Values.Where(level => level.Id != 1))
        {
            if (experience < level.Experience)
                break;
            reached = level.Id;
        }
        return reached;
    }

    public CharacterGearData? GetCharacterGear(string? id) =>
        Find(GearSet, id ?? "", "[WrestlerGameData] Character Gear Set with '{0}' not found!");

    public CharacterGearDetailData? GetCharacterGear(string? id, int gearTier) =>
        GetCharacterGear(id)?.GetGearSlots(gearTier);

    public int GetMaxGearTier(string? gearId) => GearSet.GetValueOrDefault(gearId ?? "")?.MaxTier ?? 0;

    /// <summary>What a slot's gear adds at a tier; null when there is no such stats set.</summary>
    public IReadOnlyList<CharacterGearSlotData>? GetGearStatsData(string? gearStatId, int gearTier, string slotId) =>
        GearStats.GetValueOrDefault(gearStatId ?? "")?.GetGearSlotData(gearTier, slotId);

    /// <summary>The gear that a wrestler shows in place of its set's, or an empty text.</summary>
    public string GetCharacterGearOverrideData(string? gearOverrideId, string slotId, int gearTier) =>
        GearOverrideData.GetValueOrDefault(gearOverrideId ?? "")?.GetGearOverrideItemId(slotId, gearTier) ?? "";

    IReadOnlyDictionary<string, T> Read<T>(string sheet, string failed, string badRow, Func<Row, T> read)
        where T : class =>
        new Table<T>(
            _game,
            new(sheet, BadSheet.StopsBuild)
            {
                Required = true,
                Quiet = true,
                FailedLine = $"[WrestlerGameData] Error processing {failed}",
                BadRowLine = badRow,
            },
            read
        ).Entries;

    /// <summary>
    /// Common ranks come first and ascended ones after them, each above the last; a rank out of order ends the ladder.
    /// </summary>
    IEnumerable<CharacterRankData> Climb(IEnumerable<CharacterRankData> ranks)
    {
        foreach (var rank in ranks)
        {
            yield return rank;
            if (CommonMaxRank == null || rank.Id > CommonMaxRank.Id && rank.Condition == RankCondition.PreviousRank)
                CommonMaxRank = rank;
            else if (
                AscendedMaxRank == null
                || rank.Id > AscendedMaxRank.Id && rank.Condition == RankCondition.Ascended
            )
                AscendedMaxRank = rank;
            else
                yield break;
        }
    }

    Dictionary<int, T> ByNumber<T>(string sheet, IEnumerable<T> rows, Func<T, int> numberOf)
    {
        var numbered = new Dictionary<int, T>();
        foreach (var row in rows)
            if (!numbered.TryAdd(numberOf(row), row))
                _game.Stop(new(sheet, numberOf(row).ToString(CultureInfo.InvariantCulture), "id", "appears twice."));
        return numbered;
    }

    CharacterRankData? RankToPay(int rank)
    {
        var found = GetCharacterRank(rank);
        if (found == null)
            _game.LogError($"[CharacterGameData] Rank '{rank}' not found.");
        return found;
    }

    T? Find<TKey, T>(IReadOnlyDictionary<TKey, T> rows, TKey id, string missing)
        where T : class
    {
        if (rows.TryGetValue(id, out var row))
            return row;
        _game.LogError(string.Format(CultureInfo.InvariantCulture, missing, id));
        return null;
    }
}
