using VexoGame.Base;

namespace VexoGame.Engine;

/// <summary>The few things that the game remembers on this machine: names and simple values in one small file.</summary>
public sealed class Preferences
{
    readonly string? _file;
    readonly JsonMap _values;

    /// <param name="file">None: nothing outlives the game, as tests want it.</param>
    public Preferences(string? file = null)
    {
        _file = file;
        _values = file != null && File.Exists(file) ? Read(file) : [];
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetText(string key, string otherwise = "") => _values.GetValueOrDefault(key) as string ?? otherwise;

    public long GetWhole(string key, long otherwise = 0) =>
        _values.GetValueOrDefault(key) is long value ? value : otherwise;

    public float GetNumber(string key, float otherwise = 0) =>
        _values.GetValueOrDefault(key) switch
        {
            double value => (float)value,
            long value => value,
            _ => otherwise,
        };

    public void Set(string key, string value) => _values[key] = value;

    public void Set(string key, long value) => _values[key] = value;

    public void Set(string key, float value) => _values[key] = (double)value;

    public void Remove(string key) => _values.Remove(key);

    /// <summary>Writes beside the old file first, so that a crash leaves one or the other whole.</summary>
    public void Save()
    {
        if (_file == null)
            return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
            string fresh = _file + ".new";
            File.WriteAllText(fresh, Json.Encode(_values, indented: true));
            File.Move(fresh, _file, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning($"[Preferences] {_file} could not be written: {fault.Message}");
        }
    }

    static JsonMap Read(string file)
    {
        try
        {
            return Json.DecodeMap(File.ReadAllText(file));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or FormatException or System.Text.Json.JsonException)
        {
            Logger.LogWarning($"[Preferences] {file} can't be read, so the game begins with its defaults: {fault.Message}");
            return [];
        }
    }
}
