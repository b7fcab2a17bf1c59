using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>How far an event has come.</summary>
public enum CalendarEventState
{
    [StrValue("pending")]
    Pending = 0,

    [StrValue("running")]
    Running = 1,

    [StrValue("complete")]
    Complete = 2,

    [StrValue("error")]
    Error = 3,

    [StrValue("stopped")]
    Stopped = 4,
}

/// <summary>How often an entry takes place.</summary>
public enum CalendarEntryType
{
    [StrValue("recurring")]
    Recurring = 0,

    [StrValue("one-time")]
    OneTime = 1,

    [StrValue("override")]
    Override = 2,
}

/// <summary>A span of time in which the backend switches something.</summary>
public class CalendarEvent : Model
{
    [Key("start_at")]
    public DateTime StartDate { get; set; }

    [Key("end_at")]
    public DateTime EndDate { get; set; }

    [Key("disabled")]
    public bool Disabled { get; set; }

    [Key("state")]
    public CalendarEventState State { get; set; }

    [Key("event_record_id")]
    public string? EventRecordId { get; set; }

    [Key("event_type")]
    public string? EventType { get; set; }

    [Key("entry")]
    public CalendarEntry? CalendarEntry { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("controlled_data")]
    public List<ControlledData>? ControlledData { get; set; }

    /// <summary>What the event switches.</summary>
    [Key("controlled_features", Converter = typeof(ControlledFeature.Converter))]
    public List<ControlledFeature> ControlledFeatures { get; set; } = [];
}

/// <summary>What has put an event into the calendar.</summary>
public class CalendarEntry
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("root_entry_id")]
    public string? RootEntryId { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("calendar_type_slug")]
    public string? CalendarTypeSlug { get; set; }

    [Key("entry_type")]
    public CalendarEntryType CalendarEntryType { get; set; }
}

/// <summary>Data that an event sets in records.</summary>
public class ControlledData
{
    [Key("model_type")]
    public string? ModelType { get; set; }

    [Key("model_lookup_data")]
    public List<Dictionary<string, object?>>? ModelLookupData { get; set; }

    [Key("data")]
    public List<Dictionary<string, object?>>? Data { get; set; }
}

/// <summary>Events, and the records that they switch.</summary>
public class CalendarEventsResponse : Model
{
    [Key("events")]
    public List<CalendarEvent>? Events { get; set; }

    public Dictionary<ControlledModelName, List<Model?>> ControlledModels { get; private set; } = [];

    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        ControlledModels = [];
        foreach (DictionaryEntry entry in HelperUtil.GetMap(map, "controlled_models") ?? new Hashtable())
        {
            var name = TypeConverter.GetEnum<ControlledModelName>((string)entry.Key);
            if (!ControlledModels.TryGetValue(name, out var models))
                ControlledModels.Add(name, models = []);
            foreach (var record in ((IList)entry.Value!).Cast<IDictionary>())
                models.Add(ControlledModel.FromValue(record, name));
        }
    }
}
