using System.Globalization;

namespace VexoGame.Rules.Sheets;

/// <summary>How a rank is reached.</summary>
public enum RankCondition
{
    PreviousRank,
    Ascended,
}

/// <summary>The experience at which a wrestler reaches a level.</summary>
public sealed class CharacterLevelData(Row row)
{
    public int Id { get; } = row.Number("id");
    public int Experience { get; } = row.Int("xp");
}

/// <summary>A rank: what reaching it costs, and what it does to the stats.</summary>
public sealed class CharacterRankData(Row row)
{
    public int Id { get; } = row.Number("id");
    public string CurrencyId { get; } = row.Link("currencyId", "currency", needed: row.Int("cost") > 0);
    public RankCondition Condition { get; } = row.Enum<RankCondition>("condition");
    public float Multiplier { get; } = row.Float("rankMultiplier");
    public int Shards { get; } = row.Int("shards");
    public int Cost { get; } = row.Int("cost");
}

/// <summary>Something that wrestlers have in common, such as a team.</summary>
public sealed class CharacterTagData(Row row)
{
    public string Id { get; } = row.Text("id");
    public string LocalizationId { get; } = row.Text("localizationId");
    public bool Show { get; } = row.Bool("showToPlayer");
}

/// <summary>The stats that a kind of wrestler grows towards.</summary>
public sealed class CharacterTemplateData(Row row)
{
    public string Id { get; } = row.Text("id");
    public CharacterStatsBase StatsBase { get; } = row.Stats();
}

/// <summary>Where a wrestler's stats begin, and which templates they follow.</summary>
public sealed class CharacterProgressionData(Row row, CharacterGameData characters)
{
    public string Id { get; } = row.Text("id");
    public CharacterStatsBase StatsBase { get; } = row.Stats();

    public IReadOnlyList<CharacterComplianceData> ComplianceData { get; } =
        row.Details(
            "characterTemplateCompliance",
            detail => new CharacterComplianceData(detail, characters),
            badRowLine: "Error while loading json data for character compliance template id."
        );

    /// <summary>The same beginning for a wrestler held in a wallet.</summary>
    public CharacterStatsBase AmplifiedBaseStats => StatsBase.Amplified(row.Game.GameConstants);
}

/// <summary>How much a beginning follows one template.</summary>
public sealed class CharacterComplianceData(Row row, CharacterGameData characters)
{
    public string TemplateId { get; } = row.Link("characterTemplateId", "characterTemplate");
    public float Compliance { get; } = row.Float("compliance", needed: true);

    public CharacterTemplateData? Template { get; } =
        row.Link("characterTemplateId", "characterTemplate", characters.GetCharacterTemplate);
}

static class CharacterCells
{
    /// <summary>The seven stat cells.</summary>
    public static CharacterStatsBase Stats(this Row row) =>
        new()
        {
            Health = row.Int("health", needed: true),
            Strength = row.Int("strength", needed: true),
            Stamina = row.Int("stamina", needed: true),
            Charisma = row.Int("charisma", needed: true),
            CriticalChance = row.Float("critChance", needed: true),
            CriticalDamage = row.Float("critDamage", needed: true),
            Speed = row.Float("speed", needed: true),
        };

    /// <summary>A whole number that must be written as text, as the ids of levels and ranks are.</summary>
    public static int Number(this Row row, string cell)
    {
        string text = row.Text(cell);
        if (text.Length == 0)
            return 0;
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number))
            row.Fail(cell, $"'{text}' is not a whole number.");
        return number;
    }
}
