using VexoGame.Base;

namespace VexoGame.Core.Config;

/// <summary>An object of the remote configuration. A value of another kind than asked for throws.</summary>
readonly record struct ConfigBlock(JsonMap Values)
{
    public string? Text(string key, string? otherwise = null)
    {
        JsonHelpers.TryGetValueFromJson(Values, key, out string? value, otherwise);
        return value;
    }

    public bool Flag(string key, bool otherwise = false)
    {
        JsonHelpers.TryGetValueFromJson(Values, key, out bool value, otherwise);
        return value;
    }

    public int Whole(string key, int otherwise)
    {
        JsonHelpers.TryGetValueFromJson(Values, key, out int value, otherwise);
        return value;
    }

    public ConfigBlock? Inner(string key) =>
        JsonHelpers.TryGetValueFromJson(Values, key, out JsonMap? inner) && inner != null ? new(inner) : null;

    /// <summary>The objects of a list that must be there.</summary>
    public IEnumerable<ConfigBlock> List(string key) =>
        JsonHelpers.GetListOfDictionary(Values, key).Select(item => new ConfigBlock(item));
}

/// <summary>
/// The settings of one feature. Without its block everything stays off; a fault in it is logged, and what was read
/// before it holds.
/// </summary>
public abstract class FeatureConfig
{
    private protected void LoadFromDeserializedObject(
        JsonMap root,
        string key,
        Action<ConfigBlock> read,
        bool required = false,
        string failure = "[{0}.LoadFromDeserializedObject] Error while deserializer data."
    )
    {
        try
        {
            if (new ConfigBlock(root).Inner(key) is { } block)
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
