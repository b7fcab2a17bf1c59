using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>One page of a list that the answer holds under a key of its own.</summary>
public class PagedResults<T>(string key = "results") : ContextModel
{
    public PagedResults()
        : this("results") { }

    [Key("total_pages")]
    public long TotalPages { get; set; }

    [Key("current_page")]
    public long CurrentPage { get; set; }

    /// <summary>How many items all pages hold together.</summary>
    public long Count { get; private set; }

    public T[] Items { get; private set; } = [];

    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        Count = map[$"total_{key}"] as long? ?? 0;
        Items = ToType<T[]>(map[key], Context) ?? [];
    }
}

public class LeaderBoardPage<T>() : PagedResults<T>("leaders");

public class LeaderboardPageResult<T>() : PagedResults<T>("leaders");

/// <summary>A piece of a long list; the cursor leads to the next.</summary>
public class CursorResult<T> : ContextModel
{
    [Key("start")]
    public long Start { get; set; }

    [Key("count")]
    public long Count { get; set; }

    [Key("total")]
    public long Total { get; set; }

    [Key("results")]
    public List<T>? Results { get; set; }

    [Key("cursor")]
    public string? Cursor { get; set; }
}

/// <summary>A record that a search found, and how well it fits.</summary>
public class ScoredResult<T> : ContextModel
{
    [Key("score")]
    public double? Score { get; set; }

    [Key("result")]
    public T? Result { get; set; }
}
