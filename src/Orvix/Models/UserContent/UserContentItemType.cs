/*
 * Defines what items of one kind may hold: their files, the ways to rate them, the searchable
 * fields and whether versions are used. These classes only carry the limits.
 */
namespace PellamGames.Orvix.Models;

/// <summary>A kind of item that players can make.</summary>
public class UserContentItemType : EntityModel
{
    [Key("slug", SerializeNull = false)]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("file_types")]
    public List<UserContentFileType>? FileTypes { get; set; }

    [Key("rating_types")]
    public List<UserContentItemRatingType>? RatingTypes { get; set; }

    [Key("search_fields")]
    public List<SearchFieldConfig>? SearchFields { get; set; }

    [Key("use_versions")]
    public bool UseVersions { get; set; }
}

/// <summary>Files that an item may have, and how many.</summary>
public class UserContentFileType : Model
{
    [Key("label")]
    public string? Label { get; set; }

    [Key("min_count")]
    public int MinCount { get; set; }

    [Key("max_count")]
    public int MaxCount { get; set; }

    /// <summary>
    /// An int, so 2,147,483,647 is the largest value that can be read; a greater one doesn't
    /// convert and fails the read.
    /// </summary>
    [Key("max_size")]
    public int MaxSize { get; set; }

    [Key("file_class")]
    public UserContentFileClass FileClass { get; set; }

    [Key("options", SerializeNull = false)]
    public Dictionary<string, object?>? Options { get; set; }
}
