using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Core.PersistentData;

/// <summary>A few small values that stay on this device. Every change is written at once.</summary>
public sealed class Preferences
{
    readonly string _file;
    readonly JsonMap _values;

    public Preferences(string folder)
    {
        Folder = folder;
        _file = Path.Combine(folder, "preferences.json");
        _values = Read(_file);
    }

    /// <summary>
    /// Those of the running game: in the player's own folder, unless a test or a command sets others.
    /// </summary>
    public static Preferences Current
    {
        get => field ??= new(DefaultFolder);
        set;
    }

    public static string DefaultFolder =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify // whoever writes makes it
            ),
            "Ruckus"
        );

    public string Folder { get; }

    /// <summary>The stored value, or the other one if there is none of that kind.</summary>
    public T Get<T>(string key, T otherwise)
        where T : notnull =>
        _values.GetValueOrDefault(key) switch
        {
            T value => value,
            // The file knows one kind of whole numbers, and no 1.0.
            (long or double) and var number when otherwise is int or float or double => (T)
                Convert.ChangeType(number, typeof(T), CultureInfo.InvariantCulture),
            _ => otherwise,
        };

    public void Set<T>(string key, T value)
        where T : notnull
    {
        _values[key] = value;
        Write();
    }

    /// <summary>Everything is back to its defaults.</summary>
    public void Clear()
    {
        _values.Clear();
        Write();
    }

    /// <summary>What can't be written holds until the game ends.</summary>
    void Write() => SafeFile.TryWrite(_file, Json.Encode(_values, indented: true));

    static JsonMap Read(string file)
    {
        try
        {
            return SafeFile.TryReadText(file) is { } text ? Json.DecodeMap(text) : [];
        }
        catch (Exception fault) when (fault is FormatException or System.Text.Json.JsonException)
        {
            Logger.LogWarning($"[Preferences] {file} is damaged; all is back to its defaults", exception: fault);
            return [];
        }
    }
}
