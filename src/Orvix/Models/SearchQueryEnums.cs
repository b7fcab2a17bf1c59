namespace PellamGames.Orvix.Models;

/// <summary>How many of a tree's conditions must hold.</summary>
public enum FilterTreeCondition
{
    [StrValue("none")]
    None = 0,

    [StrValue("all")]
    All = 1,

    [StrValue("any")]
    Any = 2,
}

/// <summary>How a field is compared.</summary>
public enum FilterConfigOperator
{
    [StrValue("")]
    None = 0,

    [StrValue("is_contained_in")]
    ContainedIn = 1,

    [StrValue("range")]
    Range = 2,

    [StrValue("match")]
    Match = 3,

    [StrValue("equals")]
    Equals = 4,

    [StrValue("contains")]
    Contains = 5,

    [StrValue("gte")]
    GreatherThanEquals = 6,

    [StrValue("gt")]
    GreatherThan = 7,

    [StrValue("lte")]
    LessThanEquals = 8,

    [StrValue("lt")]
    LessThan = 9,
}

/// <summary>Where a condition's value comes from.</summary>
public enum FilterConfigSource
{
    [StrValue("value")]
    Value = 0,

    [StrValue("request")]
    Request = 1,

    [StrValue("profile")]
    Profile = 2,

    [StrValue("relationships_field")]
    RelationshipsField = 3,
}

/// <summary>Where a sorting or scoring value comes from.</summary>
public enum SearchQuerySource
{
    [StrValue("value")]
    Value = 0,

    [StrValue("request")]
    Request = 1,

    [StrValue("profile")]
    Profile = 2,
}

/// <summary>How the scores of several functions become one.</summary>
public enum ScoreConfigMode
{
    [StrValue("multiply")]
    Multiply = 0,

    [StrValue("sum")]
    Sum = 1,

    [StrValue("avg")]
    Avg = 2,

    [StrValue("first")]
    First = 3,

    [StrValue("max")]
    Max = 4,

    [StrValue("min")]
    Min = 5,
}

/// <summary>How that score changes the search's own.</summary>
public enum ScoreConfigBoost
{
    [StrValue("multiply")]
    Multiply = 0,

    [StrValue("replace")]
    Replace = 1,

    [StrValue("sum")]
    Sum = 2,

    [StrValue("avg")]
    Avg = 3,

    [StrValue("max")]
    Max = 4,

    [StrValue("min")]
    Min = 5,
}

/// <summary>The functions that score hits.</summary>
public enum SearchQueryFunctionType
{
    [StrValue("decay")]
    Decay = 0,

    [StrValue("random")]
    Rendom = 1,

    [StrValue("field_value")]
    FieldValue = 2,
}

/// <summary>Up or down.</summary>
public enum SortConfigOrder
{
    [StrValue("asc")]
    Ascending = 0,

    [StrValue("desc")]
    Descending = 1,
}

/// <summary>The kinds of searchable values.</summary>
public enum SearchFieldType
{
    [StrValue("string")]
    String = 0,

    [StrValue("full_text")]
    FullText = 1,

    [StrValue("integer")]
    Integer = 2,

    [StrValue("float")]
    Float = 3,

    [StrValue("boolean")]
    Boolean = 4,

    [StrValue("date")]
    Date = 5,
}
