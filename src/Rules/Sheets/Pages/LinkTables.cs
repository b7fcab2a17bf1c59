using System.Text.RegularExpressions;

namespace VexoGame.Rules.Sheets;

/// <summary>For whom a link is.</summary>
public enum AgeFilter
{
    Underage,
    Adults,
    NoFilter,
}

/// <summary>The addresses of outside pages, country by country.</summary>
public sealed class UrlLinkGameData(GameData game)
    : Table<UrlLinkDefinitionData>(
        game,
        Sheet.Generic("urlLink", BadSheet.EmptiesTable, BadRow.StaysPartly) with
        {
            BadRowLine = "[UrlLinkDefinitionData.LoadFromDeserializedObject] Error while deserializing '{0}'",
        },
        row => new(row)
    )
{
    public UrlLinkDefinitionData? GetLink(string? id)
    {
        const string Unknown = "[UrlLinkDefinitionData] Couldn't find link definition with id: {0}.";
        return Find(id, Unknown, Unknown, isWarning: true);
    }
}

/// <summary>One page's addresses, and the one for the player's region.</summary>
public sealed class UrlLinkDefinitionData(Row row)
{
    /// <summary>Its address is for all countries that have none of their own.</summary>
    public const string UsualCountry = "US";

    readonly string _region = row.Game.Language.Region;
    readonly LinkDetailDefinitionData _none = new(Row.Blank(row.Game));

    public string Id { get; } = row.Text("id");

    public IReadOnlyList<LinkDetailDefinitionData> Entries { get; } =
        row.Details(
            "linkDetails",
            detail => new LinkDetailDefinitionData(detail),
            BadRow.StaysBlank,
            required: false,
            "[LinkDetailDefinitionData.LoadFromDeserializedObject] Error while deserializing url '{url}'"
        );

    public LinkDetailDefinitionData LinkDetailDefinitionData =>
        Entries.FirstOrDefault(detail => detail.IsoCode == _region)
        ?? Entries.FirstOrDefault(detail => detail.IsoCode == UsualCountry)
        ?? _none;
}

/// <summary>One country's address.</summary>
public sealed partial class LinkDetailDefinitionData(Row row)
{
    public string IsoCode { get; } = row.Text("country");
    public string URL { get; } = row.Text("url");

    /// <summary>The address has places such as {profile_id} to fill in before it is opened.</summary>
    public bool ContainsTagsInURL => Tag().IsMatch(URL);

    [GeneratedRegex(@"\{[^{}]+\}")]
    private static partial Regex Tag();
}

/// <summary>The links that players see.</summary>
public sealed class LinksGameData(GameData game)
    : Table<LinkDefinitionData>(game, Sheet.Generic("linkDefinition", BadSheet.EmptiesTable, BadRow.StaysPartly), row =>
        new(row)
    )
{
    public LinkDefinitionData? GetByIdLinkDefinitionData(string? id)
    {
        const string Unknown = "[LinksGameData] Couldn't find link definition with id: {0}.";
        return Find(id, Unknown, Unknown, isWarning: true);
    }
}

/// <summary>One link: its text and icon, what it opens, and who gets to see it.</summary>
public sealed class LinkDefinitionData(Row row)
{
    public string Id { get; } = row.Text("id");
    public string Version { get; } = row.Text("version");
    public string TextLocId { get; } = row.Text("textLocalizationId");
    public string IconAssetId { get; } = row.Idle.Text("iconAssetsId");

    public UrlLinkDefinitionData? LinkDetailDefinitionsData { get; } =
        row.Link("urlLinkId", "urlLink", row.Game.UrlLinkGameData.GetLink);

    /// <summary>A command that the link runs.</summary>
    public string CMD { get; } = row.Text("cmd");
    public bool ShowOnSettings { get; } = row.Bool("showOnSettings");
    public bool RequiresAcceptance { get; } = row.Bool("requiresAcceptance");
    public bool ChildrenContent => Id.Contains("Children", StringComparison.Ordinal);
    public bool Enabled { get; } = row.Bool("enabled");
    public AgeFilter AgeFilter { get; } = row.Enum("ageFilter", AgeFilter.NoFilter);
}
