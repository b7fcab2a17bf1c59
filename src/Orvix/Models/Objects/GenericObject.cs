using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>Something of the game's own that the backend keeps for an owner: a player, a clan, a match...</summary>
public class GenericObject : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("object_type_slug")]
    public string? ObjectTypeSlug { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("owner_model")]
    public string? OwnerModel { get; set; }

    [Key("unique_key")]
    public string? UniqueKey { get; set; }

    [Key("expire_time")]
    public DateTime? ExpireTime { get; set; }

    [Key("calculations")]
    public Dictionary<string, double?>? Calculations { get; set; }

    [Key("aggregates", Converter = typeof(Aggregate.Converter), IsSerializable = false)]
    public Dictionary<string, Aggregate?> Aggregates { get; set; } = [];

    [Key("owner", "account")]
    public Account? OwnerAccount { get; set; }

    [Key("owner", "profile")]
    public Profile? OwnerProfile { get; set; }

    [Key("owner", "match")]
    public Match? OwnerMatch { get; set; }

    [Key("owner", "clan")]
    public Clan? OwnerClan { get; set; }

    [Key("owner", "item")]
    public UserContentItem? OwnerItem { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    public override void Merge(IDictionary map)
    {
        Aggregates = [];
        base.Merge(map);
    }
}

/// <summary>A kind of object, as the game has set it up.</summary>
public class ObjectType : SearchType
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("uniqueness")]
    public string? Uniqueness { get; set; }

    [Key("ownership_model")]
    public string? OwnershipModel { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>A ranking of objects.</summary>
public class ObjectLeaderboard : LeaderBoard
{
    [Key("object_type_slug")]
    public string? ObjectTypeSlug { get; set; }
}

/// <summary>An object's place in a ranking.</summary>
public class ObjectLeaderboardEntry : LeaderBoardEntryBase
{
    [Key("object")]
    public GenericObject? Object { get; set; }
}

/// <summary>An object's score and rank.</summary>
public class ObjectLeaderboardScoreAndRank : LeaderBoardScoreAndRank
{
    [Key("object")]
    public GenericObject? Object { get; set; }
}

/// <summary>The same, for an object that was asked for by its key.</summary>
public class UniqueObjectLeaderboardScoreAndRank : ObjectLeaderboardScoreAndRank
{
    [Key("unique_key")]
    public string? UniqueKey { get; set; }
}

public sealed class ObjectPagedResult() : PagedResults<GenericObject>("objects");

public sealed class ObjectLeaderBoardEntryPageResult() : PagedResults<ObjectLeaderboardEntry>("leaders");
