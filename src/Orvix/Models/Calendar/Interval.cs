using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>How an interval repeats.</summary>
public enum IntervalClass
{
    [StrValue("")]
    Unknown = 0,

    [StrValue("daily")]
    Daily = 1,

    [StrValue("weekly")]
    Weekly = 2,

    [StrValue("monthly")]
    Monthly = 3,

    [StrValue("yearly")]
    Yearly = 4,

    [StrValue("custom")]
    Custom = 5,
}

/// <summary>A span of time by which the backend resets and sums up.</summary>
public class Interval : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("type_class")]
    public IntervalClass Class { get; set; }

    [Key("type_config", IsSerializable = false)]
    public IntervalTypeConfig? TypeConfig { get; set; }

    /// <summary>What the settings are depends on the class beside them.</summary>
    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        TypeConfig = Class switch
        {
            IntervalClass.Unknown => TypeConfig,
            IntervalClass.Custom => new IntervalTypeConfig.CustomIconfig(),
            _ => new IntervalTypeConfig.TimeConfig(),
        };
        if (TypeConfig != null && HelperUtil.GetMap(map, "type_config") is { } config)
            Fill(TypeConfig, config, Context);
    }
}

/// <summary>The settings of an interval, by its class.</summary>
public abstract class IntervalTypeConfig : Model
{
    public class TimeConfig : IntervalTypeConfig
    {
        [Key("max_intervals")]
        public int MaxIntervals { get; set; }
    }

    public class CustomIconfig : IntervalTypeConfig
    {
        [Key("periods")]
        public List<CustomIntervalPeriod>? Periods { get; set; }
    }
}

/// <summary>One span of an interval of the game's own.</summary>
public class CustomIntervalPeriod : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("start")]
    public DateTime Start { get; set; }

    [Key("end")]
    public DateTime End { get; set; }
}
