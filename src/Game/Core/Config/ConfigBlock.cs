using VexoGame.Base;

namespace VexoGame.Core.Config;

/// <summary>
/// An object of the remote configuration. A value of another kind than asked for throws, unless an audit wants to see
/// what else is wrong.
/// </summary>
public sealed class ConfigBlock(JsonMap values, string place = "", ConfigAudit? audit = null)
{
    delegate bool Reader<T>(JsonMap? map, string key, out T value, T otherwise);

    public static implicit operator ConfigBlock(JsonMap values) => new(values);

    public string? Text(string key, string? otherwise = null) => Read(key, otherwise, JsonHelpers.TryGetValueFromJson);

    public bool Flag(string key, bool otherwise = false) => Read(key, otherwise, JsonHelpers.TryGetValueFromJson);

    public int Whole(string key, int otherwise) => Read(key, otherwise, JsonHelpers.TryGetValueFromJson);

    public ConfigBlock? Inner(string key) =>
        Read<JsonMap?>(key, null, JsonHelpers.TryGetValueFromJson) is { } inner
            ? new(inner, $"{place}{key}.", audit)
            : null;

    /// <summary>The objects of a list that must be there.</summary>
    public IEnumerable<ConfigBlock> List(string key) =>
        Read(key, [], (JsonMap? map, string name, out List<JsonMap> list, List<JsonMap> _) =>
            {
                list = JsonHelpers.GetListOfDictionary(map!, name);
                return true;
            })
            .Select((item, i) => new ConfigBlock(item, $"{place}{key}[{i}].", audit));

    T Read<T>(string key, T otherwise, Reader<T> read)
    {
        audit?.Expect(values, key, place);
        try
        {
            read(values, key, out T value, otherwise);
            return value;
        }
        catch (Exception fault)
            when (audit != null && fault is InvalidCastException or FormatException or OverflowException)
        {
            audit!.Faults[place + key] = fault.Message;
            return otherwise;
        }
    }
}

/// <summary>
/// The settings of one feature. Without its block everything stays off; a fault in it is logged, and what was read
/// before it holds.
/// </summary>
public abstract class FeatureConfig
{
    private protected void LoadFromDeserializedObject(
        ConfigBlock root,
        string key,
        Action<ConfigBlock> read,
        bool required = false,
        string failure = "[{0}.LoadFromDeserializedObject] Error while deserializer data."
    )
    {
        try
        {
            if (root.Inner(key) is { } block)
                read(block);
            else if (required)
                throw new KeyNotFoundException($"The configuration has no '{key}'.");
        }
        catch (Exception fault)
            when (fault
                    is InvalidCastException
                        or FormatException
                        or OverflowException
                        or ArgumentException
                        or KeyNotFoundException
            )
        {
            Logger.LogException(fault, string.Format(failure, GetType().Name));
        }
    }
}
