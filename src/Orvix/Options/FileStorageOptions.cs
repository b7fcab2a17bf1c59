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
