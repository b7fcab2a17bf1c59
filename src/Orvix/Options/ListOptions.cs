namespace PellamGames.Orvix;

/// <summary>The order of a list.</summary>
public enum Sort
{
    [StrValue("")]
    Default = 0,

    [StrValue("asc")]
    Ascending = 1,

    [StrValue("desc")]
    Descending = -1,
}

/// <summary>Which fields the answer shall hold; none named means all.</summary>
public class FieldsOptions(string state = "") : Options(state)
{
    [Option("fields")]
    public List<string>? Fields { get; set; } = [];
}

/// <summary>Which page of a list.</summary>
public class PagedListOptions(string state = "") : FieldsOptions(state)
{
    [Option("page")]
    public int Page { get; set; } = 1;

    [Option("count")]
    public int Count { get; set; } = 25;
}

/// <summary>Where a list goes on, by the cursor of the answer before.</summary>
public class CursorListOptions(string state = "") : Options(state)
{
    [Option("cursor")]
    public string? Cursor { get; set; }
}

/// <summary>Which fields of the records that the entries of a list name.</summary>
public class EntryCursorListOptions(string state = "") : CursorListOptions(state)
{
    [Option("account_fields")]
    public IEnumerable<string>? AccountFields { get; set; }

    [Option("profile_fields")]
    public IEnumerable<string>? ProfileFields { get; set; }

    public Options SetMatchFields(string matchTemplateSlug, IEnumerable<string> fields) =>
        SetQueryListOptions($"match_{matchTemplateSlug}_fields", fields);

    public Options SetUserContentItemFields(string itemTypeSlug, IEnumerable<string> fields) =>
        SetQueryListOptions($"user_content_item_{itemTypeSlug}_fields", fields);

    public Options SetUserContentItemRatingFields(string itemTypeSlug, string ratingSlug, IEnumerable<string> fields) =>
        SetQueryListOptions($"user_content_item_rating_{itemTypeSlug}_{ratingSlug}_fields", fields);

    public Options SetUserContentVersionFields(string itemTypeSlug, IEnumerable<string> fields) =>
        SetQueryListOptions($"user_content_version_{itemTypeSlug}_fields", fields);
}

/// <summary>How much of a history.</summary>
public class HistoryListOptions(string state = "") : CursorListOptions(state)
{
    [Option("limit")]
    public int Limit { get; set; } = 25;

    [Option("fields")]
    public List<string>? Fields { get; set; }
}

/// <summary>How many hits, and what to tell of their accounts.</summary>
public class SearchOptions(string state = "") : CursorListOptions(state)
{
    public static SearchOptions Default { get; } = new();

    [Option("limit")]
    public int Limit { get; set; } = 25;

    [Option("account_fields")]
    public IEnumerable<string>? AccountFields { get; set; }
}

/// <summary>Which values are counted, by regular expressions.</summary>
public class TermsCountOptions : SearchOptions
{
    public TermsCountOptions(string state = "")
        : base(state) => Limit = 100;

    [Option("includes")]
    public string? IncludeRegex { get; set; }

    [Option("exclude")]
    public string? ExcludeRegex { get; set; }
}

/// <summary>How long a log-in holds, and for which device.</summary>
public class AuthenticationOptions(string state = "") : Options(state)
{
    [Option("unique", OptionType.Body)]
    public bool Unique { get; set; }

    [Option("expires", OptionType.Body)]
    public int? Expires { get; set; }

    [Option("fingerprint", OptionType.Body)]
    public bool Fingerprint { get; set; }
}

/// <summary>What to tell of one interval of a history.</summary>
public class HistoryLoadOptions(string state = "") : FieldsOptions(state);
