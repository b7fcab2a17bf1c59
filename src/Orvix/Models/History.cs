namespace PellamGames.Orvix.Models;

/// <summary>An owner's values over one interval.</summary>
public class History : EntityModel
{
    [Key("interval_id")]
    public string? IntervalId { get; set; }

    [Key("interval_type_slug")]
    public string? IntervalTypeSlug { get; set; }

    [Key("start_date")]
    public DateTime StartDate { get; set; }

    [Key("end_date")]
    public DateTime EndDate { get; set; }

    [Key("values")]
    public Dictionary<string, object?>? Values { get; set; }

    [Key("deltas")]
    public Dictionary<object, object?>? Deltas { get; set; }
}

/// <summary>A file that belongs to a record.</summary>
public class FileAttachement : EntityModel
{
    [Key("size")]
    public long Size { get; set; }

    [Key("url")]
    public string? Url { get; set; }

    [Key("uploaded")]
    public bool Uploaded { get; set; }

    [Key("uuid")]
    public string? Uuid { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("mime_type")]
    public string? MimeType { get; set; }
}
