namespace PellamGames.Orvix.Models;

/// <summary>A search that is set up on the backend and run by its slug.</summary>
public class SearchQuery : EntityModel
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("slug", SerializeNull = false)]
    public string? Slug { get; set; }

    [Key("description")]
    public string? Description { get; set; }
}

/// <summary>A search for objects of one type.</summary>
public class ObjectSearchQuery : SearchQuery
{
    [Key("object_type_slug")]
    public string? ObjectTypeSlug { get; set; }
}

/// <summary>A search for clans of one type.</summary>
public class ClanSearchQuery : SearchQuery
{
    [Key("clan_type_slug")]
    public string? ClanTypeSlug { get; set; }
}

/// <summary>A search for players' items of one type.</summary>
public class UserContentItemSearchQuery : SearchQuery
{
    [Key("item_type_slug")]
    public string? ItemTypeSlug { get; set; }
}

/// <summary>A search with all that it does.</summary>
public class SearchQueryDetails : SearchQuery
{
    [Key("config")]
    public SearchQueryConfig? Config { get; set; }
}

/// <summary>What a search looks for, and in which order it answers.</summary>
public class SearchQueryConfig : Model
{
    [Key("filter")]
    public FilterTreeConfig? Filter { get; set; }

    [Key("sort")]
    public SortConfig[]? Sorts { get; set; }

    [Key("score")]
    public ScoreConfig? Score { get; set; }

    [Key("histogram")]
    public HistogramConfig? Histogram { get; set; }
}

/// <summary>Conditions joined by "all", "any" or "none"; trees nest.</summary>
public class FilterTreeConfig : Model
{
    [Key("boolean")]
    public FilterTreeCondition Condition { get; set; }

    [Key("subfilters")]
    public FilterTreeConfig[]? Subfilters { get; set; }

    [Key("filters")]
    public FilterConfig[]? Filters { get; set; }
}

/// <summary>One condition on one field.</summary>
public class FilterConfig : Model
{
    [Key("field")]
    public string? Field { get; set; }

    [Key("negate")]
    public bool IsNegate { get; set; }

    [Key("operator")]
    public FilterConfigOperator Operator { get; set; }

    [Key("source")]
    public FilterConfigSource Source { get; set; }

    [Key("args")]
    public Dictionary<string, object?>? Args { get; set; }

    [Key("optional")]
    public bool IsOptional { get; set; }
}

/// <summary>What makes a hit better than another.</summary>
public class ScoreConfig : Model
{
    [Key("queries")]
    public FilterConfig[]? Queries { get; set; }

    [Key("field_values")]
    public FunctionConfig[]? FieldValues { get; set; }

    [Key("functions")]
    public FunctionConfig[]? Functions { get; set; }

    [Key("score_mode")]
    public ScoreConfigMode ScodeMode { get; set; }

    [Key("boost_mode")]
    public ScoreConfigBoost BoostMode { get; set; }
}

/// <summary>A function that adds to a hit's score.</summary>
public class FunctionConfig : Model
{
    [Key("args")]
    public Dictionary<string, object?>? Args { get; set; }

    [Key("field")]
    public string? Field { get; set; }

    [Key("name")]
    public SearchQueryFunctionType Name { get; set; }

    [Key("optional")]
    public bool IsOptional { get; set; }

    [Key("source")]
    public SearchQuerySource Source { get; set; }

    [Key("weight")]
    public double Weight { get; set; } = 1;
}

/// <summary>A field to sort by.</summary>
public class SortConfig : Model
{
    [Key("source")]
    public SearchQuerySource Source { get; set; }

    [Key("field")]
    public string? Field { get; set; }

    [Key("order")]
    public SortConfigOrder Order { get; set; }
}

/// <summary>Values that are counted in a sample of the hits.</summary>
public class HistogramConfig : Model
{
    [Key("dimensions")]
    public DimentionConfig? Dimensions { get; set; }

    [Key("sample_size")]
    public int SampleSize { get; set; }

    [Key("slug")]
    public string? Slug { get; set; }
}

/// <summary>What a histogram counts.</summary>
public class DimentionConfig : Model
{
    [Key("field_name")]
    public string? FieldName { get; set; }

    [Key("source")]
    public SearchQuerySource Source { get; set; }

    [Key("source_value")]
    public object? SourceValue { get; set; }
}

/// <summary>A field that can be searched.</summary>
public class SearchField : Model
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("path")]
    public string? Path { get; set; }

    [Key("type")]
    public SearchFieldType FieldType { get; set; }
}

/// <summary>The fields that a kind of record can be searched by.</summary>
public class SearchType : Model
{
    [Key("search_fields")]
    public List<SearchField>? SearchFields { get; set; }
}

/// <summary>A searchable field as it is set up.</summary>
public class SearchFieldConfig : Model
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("path")]
    public string? Path { get; set; }

    [Key("type")]
    public string? Type { get; set; }
}

/// <summary>How often each value of a field occurs.</summary>
public class TermCountResult : Model
{
    [Key("total_hits")]
    public int TotalHits { get; set; }

    [Key("total_terms")]
    public int TotalTerms { get; set; }

    [Key("terms")]
    public Dictionary<string, int>? Terms { get; set; }
}

public class SearchResult<T> : CursorResult<ScoredResult<T>>;
