using VexoGame.Base;

namespace VexoGame.Core.Config;

/// <summary>Reads settings for their authors: every value of a wrong kind in one run, and every name that nobody knows.</summary>
public sealed class ConfigAudit
{
    readonly Dictionary<JsonMap, (string Place, HashSet<string> Keys)> _asked = new(ReferenceEqualityComparer.Instance);

    /// <summary>What is wrong, by its place, such as "debugConfig.debugEnabled".</summary>
    public Dictionary<string, string> Faults { get; } = [];

    public static IReadOnlyDictionary<string, string> Run(JsonMap settings)
    {
        var audit = new ConfigAudit();
        var config = new CoreConfig(new ConfigBlock(settings, audit: audit));
        if (string.IsNullOrEmpty(config.OrvixConfig.EnvName))
            audit.Faults.TryAdd("envName", "is needed, or the game doesn't start");
        foreach (var (block, (place, keys)) in audit._asked)
        foreach (string unknown in block.Keys.Except(keys))
            audit.Faults[place + unknown] = $"is unknown here; there are {string.Join(", ", keys)}";
        return audit.Faults;
    }

    internal void Expect(JsonMap block, string key, string place)
    {
        if (!_asked.TryGetValue(block, out var asked))
            _asked[block] = asked = (place, []);
        asked.Keys.Add(key);
    }
}
