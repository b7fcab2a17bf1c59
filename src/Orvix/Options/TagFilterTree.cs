namespace PellamGames.Orvix;

/// <summary>How many of the tags a record must have.</summary>
public enum TagFilterTreeBoolean
{
    [StrValue("any")]
    Any = 0,

    [StrValue("all")]
    All = 1,

    [StrValue("none")]
    None = 2,
}

/// <summary>Selects records by their tags; filters nest.</summary>
public class TagFilterTree(string state = "") : Options(state)
{
    [Option("boolean", OptionType.Body)]
    public TagFilterTreeBoolean Boolean { get; set; }

    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; }

    [Option("subfilters", OptionType.Body, SerializeNull = false)]
    public List<TagFilterTree>? Subfilters { get; set; }
}
