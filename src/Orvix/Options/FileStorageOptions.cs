namespace PellamGames.Orvix;

/// <summary>Files that have changed since a moment.</summary>
public class FileStorageItemListOptions(string state = "") : Options(state)
{
    [Option("updated_after")]
    public DateTime? UpdatedAfterDate { get; set; }
}

/// <summary>The same, page by page.</summary>
public class FileStorageItemPagedListOptions(string state = "") : PagedListOptions(state)
{
    [Option("updated_after")]
    public DateTime? UpdatedAfterDate { get; set; }
}

/// <summary>What a new instance of a file system starts with.</summary>
public class FileSystemInstanceCreateOptions(string state = "") : Options(state)
{
    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; } = [];

    [Option("owner_id", OptionType.Body)]
    public string? OwnerId { get; set; }

    [Option("unique_key", OptionType.Body)]
    public string? UniqueKey { get; set; }
}
