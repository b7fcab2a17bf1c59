using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>Broadcasts of a time, and their order.</summary>
public class BroadcastListOptions(string state = "") : PagedListOptions(state)
{
    [Option("start")]
    public DateTime? StartDateTime { get; set; }

    [Option("end")]
    public DateTime? EndDatetime { get; set; }

    [Option("sort", Converter = typeof(SortNumberConverter))]
    public Sort Sorting { get; set; }

    /// <summary>Here the order travels as a number.</summary>
    sealed class SortNumberConverter : TypeConverter
    {
        public override object? ConvertToSourceType(Type destinationType, object? destination) =>
            destination switch
            {
                Sort.Default => null,
                Sort.Ascending or Sort.Descending => (int)destination,
                _ => throw new InvalidOperationException($"{destination} is no order to sort by."),
            };
    }
}

/// <summary>Messages of a time, in one language.</summary>
public class BroadcastMessageListOptions(string state = "") : CursorListOptions(state)
{
    [Option("start")]
    public DateTime? StartDateTime { get; set; }

    [Option("end")]
    public DateTime? EndDatetime { get; set; }

    [Option("count")]
    public int Count { get; set; } = 30;

    [Option("locale")]
    public string? Locale { get; set; }
}

/// <summary>Which events of the calendar: by time (UTC), by type, or by what they switch.</summary>
public class CalendarEventLoadOptions(string state = "") : Options(state)
{
    [Option("start", OptionType.Body)]
    public DateTime? StartDateTime { get; set; }

    [Option("end", OptionType.Body)]
    public DateTime? EndDatetime { get; set; }

    [Option("calendar_type_slug", OptionType.Body)]
    public string? CalendarTypeSlug { get; set; }

    [Option("controlled_data", OptionType.Body)]
    public QueriedControlledData? QueriedControlledData { get; set; }

    /// <summary>Made by <see cref="QueriedControlledFeature.ToMap"/>.</summary>
    [Option("controlled_feature", OptionType.Body)]
    public Dictionary<object, object?>? QueryControlledFeature { get; set; }

    [Option("advanced_filter", OptionType.Body)]
    public TagFilterTree? AdvancedFilter { get; set; }
}
