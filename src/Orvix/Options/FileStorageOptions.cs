namespace PellamGames.Orvix;

public class FileStorageItemListOptions(string state = "") : Options(state)
{
    [Option("updated_after")]
    public DateTime? UpdatedAfterDate { get; set; }
}

public class FileStorageItemPagedListOptions(string state = "") : PagedListOptions(state)
{
    [Option("updated_after")]
    public DateTime? UpdatedAfterDate { get; set; }
}
