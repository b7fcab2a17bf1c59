using System.Collections;
using System.Globalization;
using PellamGames.Orvix.Models;
using VexoGame.Base;

namespace VexoGame.Services;

/// <summary>The backend's decoded answer in the form that the game reads: maps with text keys.</summary>
public sealed class Reply(object? data)
{
    public JsonMap Data { get; } = ToJson(data) as JsonMap ?? throw new FormatException("The answer is not a map.");

    /// <summary>What the script behind the endpoint gave.</summary>
    public JsonMap Body => Data.GetValueOrDefault("body") as JsonMap ?? throw Missing("body", "a map");

    /// <summary>For the endpoints that give a list of maps.</summary>
    public IReadOnlyList<JsonMap> Maps() => JsonHelpers.GetListOfDictionary(Data, "body");

    /// <summary>A part of the body that must be there.</summary>
    public JsonMap Part(string key) => Body.GetValueOrDefault(key) as JsonMap ?? throw Missing(key, "a map");

    /// <summary>A profile's map or another record of the backend's, for the player's own records.</summary>
    public static JsonMap ToMap(IDictionary? map) => ToJson(map) as JsonMap ?? [];

    /// <summary>The body, for the log.</summary>
    public override string ToString() => Json.Encode(Data.GetValueOrDefault("body"), indented: true);

    static FormatException Missing(string key, string what) => new($"The answer's '{key}' is not {what}.");

    static object? ToJson(object? value)
    {
        switch (value)
        {
            case IDictionary map:
                var json = new JsonMap();
                foreach (DictionaryEntry entry in map)
                    json[Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!] = ToJson(entry.Value);
                return json;
            case byte[]:
                return value;
            case IList list:
                var items = new JsonList { Capacity = list.Count };
                foreach (object? item in list)
                    items.Add(ToJson(item));
                return items;
            case Localize text:
                return text.Rendered;
            case float number:
                return (double)number;
            case int or short or byte or uint or ulong:
                return Convert.ToInt64(value, CultureInfo.InvariantCulture);
            default:
                return value;
        }
    }
}
