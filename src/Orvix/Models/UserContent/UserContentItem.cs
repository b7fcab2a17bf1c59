/*
 * Represents a player's item with its versions, ratings, access rules and owner. Keys fill the
 * properties, with converters for the ratings and the aggregates; the owner's account and profile
 * both come from one nested "owner" map. Merging updates an item that is already held, and a key
 * that the new map lacks leaves its property alone, except for the aggregates.
 */
using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>Something that a player has made and the backend keeps.</summary>
public class UserContentItem : EntityModel
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("type_slug")]
    public string? TypeSlug { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("shared")]
    public bool IsShared { get; set; }

    [Key("public")]
    public bool IsPublic { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("private_version")]
    public string? PrivateVersion { get; set; }

    [Key("shared_version")]
    public string? SharedVersion { get; set; }

    [Key("public_version")]
    public string? PublicVersion { get; set; }

    [Key("private_history")]
    public List<string>? PrivateHistory { get; set; }

    [Key("public_history")]
    public List<string>? PublicHistory { get; set; }

    /// <summary>The version that was asked for along with the item.</summary>
    [Key("version")]
    public UserContentVersion? Version { get; set; }

    /// <summary>A summary for each way to rate.</summary>
    [Key("ratings", Converter = typeof(UserContentRatingConverter))]
    public Dictionary<string, UserContentRatingData?> Ratings { get; set; } = [];

    [Key("acl")]
    public UserContentAccessControl? AccessControl { get; set; }

    [Key("aggregates", Converter = typeof(Aggregate.Converter), IsSerializable = false)]
    public Dictionary<string, Aggregate?> Aggregates { get; set; } = [];

    [Key("owner", "account")]
    public Account? OwnerAccount { get; set; }

    [Key("owner", "profile")]
    public Profile? OwnerProfile { get; set; }

    public override void Merge(IDictionary map)
    {
        // Emptied first, so that a map without "aggregates" leaves none behind: an item with two
        // ends with zero, while its ratings stay. After the base call, this would wipe what was
        // just read.
        Aggregates = [];
        base.Merge(map);
    }
}
