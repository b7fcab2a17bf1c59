using System.Text.Json;
using System.Text.Unicode;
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

    /// <summary>The line of a member, or where its object begins if the member comes from elsewhere.</summary>
    public Origin OriginOf(JsonMap map, string key) =>
        _lines.GetValueOrDefault(map)?.GetValueOrDefault(key) is > 0 and var line
            ? new(OriginOf(map).File, line)
            : OriginOf(map);

    /// <summary>Lets what was derived from an object answer for the place where that one was written.</summary>
    public JsonMap Derive(JsonMap map, JsonMap from)
    {
        if (_origins.TryGetValue(from, out var origin))
            _origins[map] = origin;
        if (_lines.TryGetValue(from, out var lines))
            _lines[map] = lines;
        return map;
    }

    /// <summary>An object laid over its defaults; each member still knows its line.</summary>
    public JsonMap Over(JsonMap map, JsonMap defaults)
    {
        var merged = Derive(map.Over(defaults), map);
        var lines = new Dictionary<string, int>(_lines.GetValueOrDefault(defaults, []));
        foreach (var (member, line) in _lines.GetValueOrDefault(map, []))
            lines[member] = line;
        _lines[merged] = lines;
        return merged;
    }

    /// <summary>The members that fit the form; of the others, their author is told.</summary>
    internal JsonMap Expect(JsonMap map, Form form)
    {
        var fitting = Derive([], map);
        foreach (var (member, value) in map)
            if (form.FaultOf(member, value) is { } fault)
                Complain(map, member, fault);
            else
                fitting[member] = value;
        return fitting;
    }

    public void Complain(JsonMap map, string member, string fault) =>
        problems.Add(new(OriginOf(map, member), member, fault));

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
                Complain(map, cell, "must be a list of objects: [{ ... }, { ... }]");
    }

    IEnumerable<(string, T)> Members<T>(JsonMap map, string complaint)
    {
        foreach (var (key, value) in map)
            if (value is T right)
                yield return (key, right);
            else
                Complain(map, key, complaint);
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
            byte[] text = [.. Json.WithoutMark(System.IO.File.ReadAllBytes(file))];
            if (!Utf8.IsValid(text))
                return Refuse(LineOfWrongByte(text), "has a letter that isn't UTF-8; save the file in that encoding");
            var cursor = new Cursor(name, text);
            var reader = new Utf8JsonReader(text, _lenient);
            reader.Read();
            if (reader.TokenType != JsonTokenType.StartObject)
                return Refuse(1, "must hold an object: { ... }");
            var map = ReadMap(ref reader, cursor);
            reader.Read(); // complains of whatever stands behind the end
            return map;
        }
        catch (JsonException e)
        {
            return Refuse((int)(e.LineNumber ?? 0) + 1, $"is not valid JSON: {e.Message.Split(" LineNumber:")[0]}");
        }
        catch (FileNotFoundException)
        {
            return Refuse(0, "is missing; without anything to say, it still holds {}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return Refuse(0, e.Message);
        }

        JsonMap? Refuse(int line, string fault)
        {
            problems.Add(new(new(name, line), "file", fault, ProblemKind.Unreadable));
            return null;
        }
    }

    static int LineOfWrongByte(byte[] text)
    {
        int line = 1;
        foreach (var part in text.AsSpan().Split((byte)'\n'))
            if (Utf8.IsValid(text.AsSpan(part)))
                line++;
            else
                break;
        return line;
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
