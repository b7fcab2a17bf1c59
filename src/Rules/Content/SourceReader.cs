using System.Text.Json;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>
/// Reads JSON files that people write: comments and trailing commas are welcome, a key written twice is not.
/// Remembers the line on which every object began.
/// </summary>
public sealed class SourceReader(string root, List<ContentProblem> problems)
{
    static readonly JsonReaderOptions _lenient = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    readonly Dictionary<object, Origin> _origins = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<object, Dictionary<string, int>> _lines = new(ReferenceEqualityComparer.Instance);

    public Origin OriginOf(object? map) => map == null ? default : _origins.GetValueOrDefault(map);

    public Origin OriginOf(JsonMap map, string key) => OriginOf(map) with { Line = _lines[map][key] };

    /// <summary>Lets what was derived from an object answer for the place where that one was written.</summary>
    public JsonMap Derive(JsonMap map, JsonMap from)
    {
        _origins[map] = OriginOf(from);
        return map;
    }

    /// <summary>The members that are objects, as all of them should be.</summary>
    public IEnumerable<(string Key, JsonMap Value)> Maps(JsonMap map) =>
        Members<JsonMap>(map, "must be an object: { ... }");

    /// <summary>The members that are texts, as all of them should be.</summary>
    public IEnumerable<(string Key, string Value)> Texts(JsonMap map) => Members<string>(map, "must be a text");

    /// <summary>The objects of a list, as all of its items should be.</summary>
    public IEnumerable<JsonMap> MapsIn(JsonMap map, string cell)
    {
        foreach (object? item in map.GetValueOrDefault(cell) as JsonList ?? [])
            if (item is JsonMap right)
                yield return right;
            else
                problems.Add(new(OriginOf(map, cell), cell, "must be a list of objects: [{ ... }, { ... }]"));
    }

    IEnumerable<(string, T)> Members<T>(JsonMap map, string complaint)
    {
        foreach (var (key, value) in map)
            if (value is T right)
                yield return (key, right);
            else
                problems.Add(new(OriginOf(map, key), key, complaint));
    }

    /// <summary>The files of a folder by name, without their extension, in alphabetical order.</summary>
    public IEnumerable<(string Name, JsonMap Content)> Files(string folder)
    {
        string path = Path.Combine(root, folder);
        if (!Directory.Exists(path))
            yield break;
        foreach (
            string file in Directory.GetFiles(path, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        )
            if (Read(file) is { } content)
                yield return (Path.GetFileNameWithoutExtension(file), content);
    }

    /// <summary>A file of the folder itself; empty, with a problem told, when it can't be read.</summary>
    public JsonMap File(string name) => Read(Path.Combine(root, name)) ?? [];

    JsonMap? Read(string file)
    {
        string name = Path.GetRelativePath(root, file).Replace('\\', '/');
        try
        {
            var cursor = new Cursor(name, System.IO.File.ReadAllBytes(file));
            var reader = new Utf8JsonReader(cursor.Text, _lenient);
            reader.Read();
            if (reader.TokenType == JsonTokenType.StartObject)
                return ReadMap(ref reader, cursor);
            problems.Add(new(new(name, 1), "file", "must hold an object: { ... }"));
        }
        catch (JsonException e)
        {
            problems.Add(new(new(name, (int)(e.LineNumber ?? 0) + 1), "file", $"is not valid JSON: {e.Message}"));
        }
        catch (IOException e)
        {
            problems.Add(new(new(name, 0), "file", e.Message));
        }
        return null;
    }

    object? ReadValue(ref Utf8JsonReader reader, Cursor cursor) =>
        reader.TokenType switch
        {
            JsonTokenType.StartObject => ReadMap(ref reader, cursor),
            JsonTokenType.StartArray => ReadList(ref reader, cursor),
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.Number => reader.TryGetInt64(out long whole) ? (object)whole : reader.GetDouble(),
            JsonTokenType.True => true,
            JsonTokenType.False => false,
            _ => null,
        };

    JsonMap ReadMap(ref Utf8JsonReader reader, Cursor cursor)
    {
        var map = new JsonMap();
        _origins[map] = cursor.At(reader.TokenStartIndex);
        var lines = _lines[map] = [];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            string key = reader.GetString()!;
            var origin = cursor.At(reader.TokenStartIndex);
            reader.Read();
            if (!map.TryAdd(key, ReadValue(ref reader, cursor)))
                problems.Add(new(origin, key, "is written twice in the same object"));
            lines[key] = origin.Line;
        }
        return map;
    }

    JsonList ReadList(ref Utf8JsonReader reader, Cursor cursor)
    {
        var list = new JsonList();
        _origins[list] = cursor.At(reader.TokenStartIndex);
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            list.Add(ReadValue(ref reader, cursor));
        return list;
    }

    /// <summary>Turns byte positions, which only ever grow, into line numbers.</summary>
    sealed class Cursor(string file, byte[] text)
    {
        int _position;
        int _line = 1;

        public byte[] Text { get; } = text;

        public Origin At(long position)
        {
            _line += Text.AsSpan(_position, (int)position - _position).Count((byte)'\n');
            _position = (int)position;
            return new(file, _line);
        }
    }
}
