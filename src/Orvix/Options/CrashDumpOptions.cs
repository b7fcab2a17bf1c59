using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>Which crash dumps.</summary>
public class CrashDumpSearchOptions(string state = "") : Options(state)
{
    [Option("account_id", OptionType.Body)]
    public string? AccountId { get; set; }

    [Option("state", OptionType.Body)]
    public CrashDumpState? State { get; set; }

    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; }

    [Option("advanced_filter", OptionType.Body)]
    public TagFilterTree? AdvancedFilter { get; set; }
}

/// <summary>Which crash dumps, page by page.</summary>
public class CrashDumpSearchPaginatedOptions(string state = "") : PagedListOptions(state)
{
    [Option("account_id", OptionType.Body)]
    public string? AccountId { get; set; }

    [Option("state", OptionType.Body)]
    public CrashDumpState? State { get; set; }

    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; }

    [Option("advanced_filter", OptionType.Body)]
    public TagFilterTree? AdvancedFilter { get; set; }
}

/// <summary>What is kept with a crash dump. An update replaces all of it but what is null here.</summary>
public class CrashDumpUpdateOptions(string state = "") : Options(state)
{
    [Option("account_id", OptionType.Body)]
    public string? AccountId { get; set; }

    [Option("priority", OptionType.Body)]
    public int Priority { get; set; }

    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; } = [];

    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; } = [];
}

/// <summary>What is kept with a new crash dump.</summary>
public class CrashDumpCreateOptions(string state = "") : CrashDumpUpdateOptions(state);

/// <summary>Whether a dump's files shall say where they can be fetched.</summary>
public class GetCrashDumpOptions(string state = "") : FieldsOptions(state)
{
    [Option("embed_download_urls")]
    public bool EmbedDownloadUrls { get; set; }
}

/// <summary>What is kept with a file of a dump.</summary>
public class CrashDumpFileUpdateOptions(string state = "") : Options(state)
{
    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; } = [];

    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; } = [];
}

/// <summary>A new file of a dump.</summary>
public class CrashDumpFileCreateOptions(string state = "") : CrashDumpFileUpdateOptions(state)
{
    [Option("use_multipart_upload", OptionType.Body)]
    public bool UseMultipartUpload { get; set; }
}
