namespace PellamGames.Orvix.Models;

/// <summary>One version of an item.</summary>
public class UserContentVersion : EntityModel
{
    [Key("item_id")]
    public string? ItemId { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("shared")]
    public bool IsShared { get; set; }

    [Key("public")]
    public bool IsPublic { get; set; }

    [Key("revision")]
    public int Revision { get; set; }

    [Key("item_ratings", Converter = typeof(UserContentRatingConverter))]
    public Dictionary<string, UserContentRatingData?> Ratings { get; set; } = [];

    [Key("files", Converter = typeof(UserContentFileConverter))]
    public List<UserContentFile> Files { get; set; } = [];
}

/// <summary>What a file of an item can be.</summary>
public enum UserContentFileClass
{
    [StrValue("blob")]
    Blob = 0,

    [StrValue("text")]
    Text = 1,

    [StrValue("image")]
    Image = 2,

    [StrValue("video")]
    Video = 3,
}

/// <summary>A file of an item, or of one of its versions; each class of files has its own.</summary>
public class UserContentFile : FileAttachement
{
    [Key("type_label")]
    public string? TypeLabel { get; set; }

    [Key("file_class")]
    public UserContentFileClass FileClass { get; set; }
}

public class BlobUserContentFile : UserContentFile;

public class TextUserContentFile : UserContentFile;

public class VideoUserContentFile : UserContentFile;

/// <summary>A picture, which has a small one with it.</summary>
public class ImageUserContentFile : UserContentFile
{
    [Key("thumbnail_url")]
    public string? ThumbnailUrl { get; set; }

    [Key("thumbnail_uploaded")]
    public bool IsThumbnailUploaded { get; set; }

    [Key("thumbnail_size")]
    public int ThumbnailSize { get; set; }
}

/// <summary>Reads each file as its class.</summary>
public sealed class UserContentFileConverter() : KindConverter<UserContentFileClass, UserContentFile>("file_class")
{
    protected override UserContentFile Make(UserContentFileClass kind) =>
        kind switch
        {
            UserContentFileClass.Text => new TextUserContentFile(),
            UserContentFileClass.Image => new ImageUserContentFile(),
            UserContentFileClass.Video => new VideoUserContentFile(),
            _ => new BlobUserContentFile(),
        };
}

public sealed class UserContentVersionPage() : PagedResults<UserContentVersion>("versions");
