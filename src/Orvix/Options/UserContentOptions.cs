/*
 * Declares the options for requests about user content: searching, listing, ranking and loading
 * items, and creating items, files, versions and ratings. The classes hold no logic;
 * Options.Serialize walks their properties and writes the values that aren't null under their
 * keys. Creation marks its options for the body, while the reading requests leave the place to the
 * attribute's default. The list by owner builds on the item list, which builds on the plain list,
 * so it has their context and owner fields too.
 */
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>Which of an item's versions are meant.</summary>
public enum UserContentContext
{
    [StrValue("")]
    Default = 0,

    [StrValue("public")]
    Public = 1,

    [StrValue("shared")]
    Shared = 2,

    [StrValue("private")]
    Private = 3,
}

/// <summary>What to tell of the items that a search finds.</summary>
public class UserContentItemSearchOptions(string state = "") : SearchOptions(state)
{
    /// <summary>
    /// Can't be null, so Serialize handles it even if the caller never sets it, starting from
    /// Default.
    /// </summary>
    [Option("context")]
    public UserContentContext Context { get; set; }

    /// <summary>
    /// Starts as an empty list, which Serialize still passes on; only null makes it skip the
    /// option.
    /// </summary>
    [Option("version_fields")]
    public List<string>? VersionFields { get; set; } = [];

    [Option("owner_account_fields")]
    public List<string>? OwnerAccountFields { get; set; } = [];

    [Option("owner_profile_fields")]
    public List<string>? OwnerProfileFields { get; set; } = [];
}

/// <summary>Whose items' values are counted.</summary>
public class UserContentItemTermCountOptions(string state = "") : TermsCountOptions(state)
{
    [Option("context")]
    public UserContentContext Context { get; set; }
}

/// <summary>Which of an item's versions a list shows.</summary>
public class UserContentListOptions(string state = "") : PagedListOptions(state)
{
    [Option("context")]
    public UserContentContext Context { get; set; }
}

/// <summary>What to tell of the items' owners.</summary>
public class UserContentItemListOptions(string state = "") : UserContentListOptions(state)
{
    [Option("owner_account_fields")]
    public List<string>? OwnerAccountFields { get; set; } = [];

    [Option("owner_profile_fields")]
    public List<string>? OwnerProfileFields { get; set; } = [];
}

/// <summary>Items of one type.</summary>
public class UserContentItemListByOwnerOptions(string state = "") : UserContentItemListOptions(state)
{
    /// <summary>
    /// Left null, it isn't sent, and the request names no type.
    /// </summary>
    [Option("type_slug")]
    public string? TypeSlug { get; set; }
}

/// <summary>Which version of an item, and what to tell of it.</summary>
public class UserContentItemLoadOptions(string state = "") : FieldsOptions(state)
{
    /// <summary>
    /// Passed on beside the context, which is there in any case; null leaves out only the version.
    /// </summary>
    [Option("version_id")]
    public string? VersionId { get; set; }

    [Option("context")]
    public UserContentContext Context { get; set; }

    [Option("version_fields")]
    public List<string>? VersionFields { get; set; } = [];

    [Option("owner_account_fields")]
    public List<string>? OwnerAccountFields { get; set; } = [];

    [Option("owner_profile_fields")]
    public List<string>? OwnerProfileFields { get; set; } = [];
}

/// <summary>What to tell of ranked items.</summary>
public class UserContentItemLeaderboardOptions(string state = "") : LeaderBoardOptions(state)
{
    [Option("version_fields")]
    public List<string>? VersionFields { get; set; } = [];

    [Option("owner_account_fields")]
    public List<string>? OwnerAccountFields { get; set; } = [];

    [Option("owner_profile_fields")]
    public List<string>? OwnerProfileFields { get; set; } = [];
}

/// <summary>A file for an item.</summary>
public class UserContenFileCreateOptions(string state = "") : Options(state)
{
    [Option("name", OptionType.Body)]
    public string? Name { get; set; }

    [Option("mime_type", OptionType.Body)]
    public string? MimeType { get; set; }

    /// <summary>
    /// Held whole in memory and sent in the same body as the name and the type, by way of
    /// Model.ToData.
    /// </summary>
    [Option("content", OptionType.Body)]
    public byte[]? Content { get; set; }
}

/// <summary>A new version of an item.</summary>
public class UserContentVersionCreateOptions(string state = "") : Options(state)
{
    [Option("name", OptionType.Body)]
    public string? Name { get; set; }

    /// <summary>
    /// Has three states: null leaves the key out, while true and false are both sent. Unset is thus
    /// not the same as false.
    /// </summary>
    [Option("public", OptionType.Body)]
    public bool? IsPublic { get; set; }

    [Option("shared", OptionType.Body)]
    public bool? IsShared { get; set; }

    [Option("description", OptionType.Body)]
    public string? Description { get; set; }

    /// <summary>
    /// Goes as one nested map under its key, so its names can't clash with those of the other
    /// options.
    /// </summary>
    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>Which version is meant.</summary>
public class VersionOptions(string state = "") : Options(state)
{
    [Option("version_id")]
    public string? VersionId { get; set; }
}

/// <summary>A new item, and who may see it.</summary>
public class UserContentItemCreateOptions(string state = "") : Options(state)
{
    /// <summary>
    /// Null, and not false, is how a caller leaves the choice unsaid.
    /// </summary>
    [Option("public", OptionType.Body)]
    public bool? IsPublic { get; set; }

    [Option("shared", OptionType.Body)]
    public bool? IsShared { get; set; }

    [Option("description", OptionType.Body)]
    public string? Description { get; set; }

    /// <summary>
    /// An object of its own below "acl", apart from the two flags above; whichever of them are set
    /// are sent.
    /// </summary>
    [Option("acl", OptionType.Body)]
    public UserContentAccessControl? AccessControl { get; set; }

    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>A new rating.</summary>
public class UserContentItemRatingCreateOptions(string state = "") : Options(state)
{
    /// <summary>
    /// Goes into the body here, whereas VersionOptions and the rating list leave it to the
    /// attribute's default place.
    /// </summary>
    [Option("version_id", OptionType.Body)]
    public string? VersionId { get; set; }

    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>Ratings of one version.</summary>
public class UserContentItemRatingListOptions(string state = "") : PagedListOptions(state)
{
    /// <summary>
    /// Left null, the request names no version.
    /// </summary>
    [Option("version_id")]
    public string? VersionId { get; set; }
}
