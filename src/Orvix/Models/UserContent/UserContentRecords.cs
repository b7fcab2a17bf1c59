namespace PellamGames.Orvix.Models;

/// <summary>An item's values over one interval.</summary>
public class UserContentItemHistory : History
{
    [Key("item_id")]
    public string? ItemId { get; set; }

    [Key("item_type_slug")]
    public string? ItemTypeId { get; set; }

    public UserContentItem? Item { get; private set; }

    /// <summary>Finds the item, and asks for it when it isn't known.</summary>
    public async Task<UserContentItem?> LoadItem(string state = "") =>
        ItemId == null
            ? null
            : Item = await Context!
                .ObjectCache.GetAsync<UserContentItem>(ItemId, id =>
                    Context.UserContentItems.LoadItem(id, new UserContentItemLoadOptions(state))
                )
                .ConfigureAwait(false);
}

/// <summary>A ranking of items.</summary>
public class UserContentItemLeaderboard : LeaderBoard
{
    [Key("item_type_slug")]
    public string? ItemTypeSlug { get; set; }
}

/// <summary>An item's place in a ranking.</summary>
public class UserContentItemLeaderboardEntry : LeaderBoardEntryBase
{
    [Key("item")]
    public UserContentItem? Item { get; set; }
}

/// <summary>An item's score and rank.</summary>
public class UserContentItemLeaderboardScoreAndRank : LeaderBoardScoreAndRank
{
    [Key("item")]
    public UserContentItem? Item { get; set; }
}

/// <summary>A channel for the events of items of one type.</summary>
public class UserContentItemEventChannelType : EventChannelType
{
    [Key("item_type_slug")]
    public string? ItemTypeSlug { get; set; }
}

/// <summary>Something that has happened to an item.</summary>
public class UserContentItemEvent : Event
{
    [Key("item_id")]
    public string? ItemId { get; set; }

    [Key("item_type_slug")]
    public string? ItemTypeSlug { get; set; }

    public UserContentItem? Item { get; private set; }

    /// <summary>Gives the item as it was last loaded here, if it was.</summary>
    public Task<UserContentItem?> LoadItem()
    {
        Item = ItemId == null ? null : Context!.ObjectCache.Get<UserContentItem>(ItemId);
        return Task.FromResult(Item);
    }

    protected override Model? CreateEventData() =>
        EventTypeSlug switch
        {
            "orvix:item-rating-created" => new ItemRatingCreated(),
            "orvix:item-version-published" => new ItemVersionPublished(),
            "orvix:match-complete" => new MatchComplete(),
            _ => null,
        };
}

/// <summary>The item was rated.</summary>
public class ItemRatingCreated : ContextModel
{
    [Key("item")]
    public UserContentItem? Item { get; set; }

    [Key("rating")]
    public UserContentItemRating? Rating { get; set; }
}

/// <summary>The item has a new version for everybody.</summary>
public class ItemVersionPublished : ContextModel
{
    [Key("item")]
    public UserContentItem? Item { get; set; }

    [Key("ref_item")]
    public UserContentItem? ReferenceItem { get; set; }
}

/// <summary>A match with the item is over.</summary>
public class MatchComplete : ContextModel
{
    [Key("match")]
    public Match? Match { get; set; }

    [Key("item")]
    public UserContentItem? Item { get; set; }
}

public sealed class UserContentPage() : PagedResults<UserContentItem>("items");
