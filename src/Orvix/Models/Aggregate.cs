using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>The kinds of statistics that the backend keeps about a record.</summary>
public enum AggregateTypeClass
{
    [StrValue("")]
    Unknown = 0,

    [StrValue("total_count")]
    TotalCount = 1,

    [StrValue("distinct_count")]
    DistinctCount = 2,

    [StrValue("dictionary_aggregate")]
    Dictionary = 3,
}

/// <summary>A statistic that the backend keeps about a record; each kind has its own class.</summary>
public abstract class Aggregate : Model
{
    [Key("type_class")]
    public AggregateTypeClass TypeClass { get; set; }

    public static Aggregate? Make(IDictionary? map) => TypeConverter.GetConverter<Converter>().Read(map, null);

    /// <summary>The named aggregates of a record's map.</summary>
    public static Dictionary<string, Aggregate?> MakeAggregates(IDictionary map) =>
        TypeConverter.GetConverter<Converter>().ReadMap(HelperUtil.GetMap(map, "aggregates"), null);

    /// <summary>Reads each aggregate as the class of its kind.</summary>
    public sealed class Converter() : KindConverter<AggregateTypeClass, Aggregate>("type_class")
    {
        protected override Aggregate? Make(AggregateTypeClass kind) =>
            kind switch
            {
                AggregateTypeClass.TotalCount => new TotalCountAggregate(),
                AggregateTypeClass.DistinctCount => new DistinctCountAggregate(),
                AggregateTypeClass.Dictionary => new DictionaryAggregate(),
                _ => null,
            };
    }
}

/// <summary>A sum, and over how many values.</summary>
public class TotalCountAggregate : Aggregate
{
    [Key("total")]
    public double Total { get; set; }

    [Key("count")]
    public int Count { get; set; }

    [Key("avg")]
    public double Average { get; set; }
}

/// <summary>How often each value occurs.</summary>
public class DistinctCountAggregate : Aggregate
{
    [Key("count")]
    public int Count { get; set; }

    [Key("values")]
    public Dictionary<string, int>? Values { get; set; }
}

/// <summary>Further aggregates by name.</summary>
public class DictionaryAggregate : Aggregate
{
    [Key("values", Converter = typeof(Converter))]
    public Dictionary<string, Aggregate?> Values { get; set; } = [];
}
