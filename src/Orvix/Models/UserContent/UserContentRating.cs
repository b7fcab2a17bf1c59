/*
 * Models the ways to rate, single ratings, and the summary of all ratings of one way. The rating
 * class under "type_class" steers both directions: it decides which keys a rating type writes and
 * which subclass a summary is read as. Summaries are made by UserContentRatingConverter, named on
 * a property or called by Create, since their base class is abstract and can't be instantiated. A
 * new rating class therefore needs an enum value, a summary subclass, a case in Make and a look at
 * the keys that ToDictionary removes.
 */
using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>The ways to rate.</summary>
public enum UserContentItemRatingClass
{
    [StrValue("histogram")]
    Histogram = 0,

    [StrValue("percent")]
    Percent = 1,

    [StrValue("plusminus")]
    PlusMinus = 2,
}

/// <summary>A way in which items of a type are rated.</summary>
public class UserContentItemRatingType : Model
{
    [Key("type_slug")]
    public string? TypeSlug { get; set; }

    [Key("min_score")]
    public int MinScore { get; set; }

    [Key("max_score")]
    public int MaxScore { get; set; }

    [Key("bucket_size")]
    public int BucketSize { get; set; }

    /// <summary>
    /// Histogram is zero and so the default: a type on which this was never set is written with its
    /// bucket size.
    /// </summary>
    [Key("type_class")]
    public UserContentItemRatingClass TypeClass { get; set; }

    /// <summary>Only a histogram has buckets, and a percentage begins at nothing.</summary>
    public override Dictionary<string, object?> ToDictionary()
    {
        var map = base.ToDictionary();
        // Changes only the map, not the properties. A histogram keeps both keys, a plus-minus type
        // loses "bucket_size", and a percentage loses that and "min_score", so the two tests are
        // independent.
        if (TypeClass != UserContentItemRatingClass.Histogram)
            map.Remove("bucket_size");
        if (TypeClass == UserContentItemRatingClass.Percent)
            map.Remove("min_score");
        return map;
    }
}

/// <summary>One player's rating of an item.</summary>
public class UserContentItemRating : EntityModel
{
    [Key("item_id")]
    public string? ItemId { get; set; }

    [Key("item_type_slug")]
    public string? ItemTypeSlug { get; set; }

    [Key("version_id")]
    public string? VersionId { get; set; }

    /// <summary>Whose item it is.</summary>
    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("author_id")]
    public string? AuthorId { get; set; }

    [Key("type_slug")]
    public string? TypeSlug { get; set; }

    [Key("score")]
    public int Score { get; set; }

    [Key("type_class")]
    public UserContentItemRatingClass TypeClass { get; set; }

    [Key("author", "profile")]
    public Profile? AuthorProfile { get; set; }

    [Key("author", "account")]
    public Account? AuthorAccount { get; set; }
}

/// <summary>All ratings of one way together; each way has its own class.</summary>
public abstract class UserContentRatingData : Model
{
    [Key("type_slug")]
    public string? TypeSlug { get; set; }

    [Key("type_class")]
    public UserContentItemRatingClass TypeClass { get; set; }

    [Key("num_ratings")]
    public int NumRatings { get; set; }

    /// <summary>
    /// Reads without a context. The subclass follows from the map's "type_class", so callers must
    /// test the type of the result to reach its averages or totals.
    /// </summary>
    public static UserContentRatingData Create(IDictionary map) =>
        TypeConverter.GetConverter<UserContentRatingConverter>().Read(map, null)!;
}

public class HistogramUserContentRatingData : UserContentRatingData
{
    [Key("avg_score")]
    public double AverageScore { get; set; }

    [Key("buckets")]
    public List<HistogramUserContentRatingDataBucket>? Buckets { get; set; }
}

/// <summary>How many ratings lie between two scores.</summary>
public class HistogramUserContentRatingDataBucket : Model
{
    [Key("lower_bound")]
    public int LowerBound { get; set; }

    [Key("upper_bound")]
    public int UpperBound { get; set; }

    [Key("num_ratings")]
    public int NumRating { get; set; }
}

public class PercentUserContentRatingData : UserContentRatingData
{
    [Key("avg_percent")]
    public double AveragePercent { get; set; }
}

public class PlusMinusUserContentRatingData : UserContentRatingData
{
    [Key("total_score")]
    public int TotalScore { get; set; }

    [Key("total_plus_score")]
    public int TotalPlusScore { get; set; }

    [Key("total_minus_score")]
    public int TotalMinusScore { get; set; }

    [Key("num_plus_ratings")]
    public int NumPlusRatings { get; set; }

    [Key("num_minus_ratings")]
    public int NumMinusRatings { get; set; }
}

/// <summary>Reads each summary as its way to rate.</summary>
public sealed class UserContentRatingConverter()
    : KindConverter<UserContentItemRatingClass, UserContentRatingData>("type_class")
{
    /// <summary>
    /// Histogram has no case of its own and shares the default with any value not listed, so a
    /// class added to the enum but not here would be made as a histogram.
    /// </summary>
    protected override UserContentRatingData Make(UserContentItemRatingClass kind) =>
        kind switch
        {
            UserContentItemRatingClass.Percent => new PercentUserContentRatingData(),
            UserContentItemRatingClass.PlusMinus => new PlusMinusUserContentRatingData(),
            _ => new HistogramUserContentRatingData(),
        };
}

public sealed class UserContentItemRatingPage() : PagedResults<UserContentItemRating>("ratings");
