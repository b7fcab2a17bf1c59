namespace PellamGames.Orvix.Models;

/// <summary>Something that has happened to a player.</summary>
public class ProfileEvent : Event
{
    [Key("account_id")]
    public string? AccountId { get; set; }

    public Profile? Profile { get; private set; }
    public Account? Account { get; private set; }

    /// <summary>Finds whom the event is about.</summary>
    public async Task Load(FieldsOptions? options = null)
    {
        string id = AccountId ?? throw new InvalidOperationException("AccountId is null");
        Account ??= await Context!.Accounts.Find(id, options).ConfigureAwait(false);
        Profile ??= await Context!.Profiles.Load(options, id).ConfigureAwait(false);
    }

    protected override Model? CreateEventData() =>
        EventTypeSlug switch
        {
            "orvix:item-rating-created" => new ItemRatingCreated(),
            "orvix:item-version-published" => new ItemVersionPublished(),
            "orvix:match-complete" => new MatchComplete(),
            _ => null,
        };

    /// <summary>The player has rated an item.</summary>
    public class ItemRatingCreated : ContextModel
    {
        [Key("item")]
        public UserContentItem? Item { get; set; }

        [Key("rating")]
        public UserContentItemRating? Rating { get; set; }
    }

    /// <summary>The player has published an item.</summary>
    public class ItemVersionPublished : ContextModel
    {
        [Key("item")]
        public UserContentItem? Item { get; set; }
    }

    /// <summary>The player's match is over.</summary>
    public class MatchComplete : ContextModel
    {
        [Key("match")]
        public Match? Match { get; set; }

        [Key("profile")]
        public Profile? Profile { get; set; }

        [Key("account")]
        public Account? Account { get; set; }
    }
}
