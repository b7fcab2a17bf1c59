using System.Globalization;
using System.Text;
using System.Text.Json;

namespace VexoGame.Base;

/// <summary>
/// A decoded JSON object. Values are null, bool, long, double, string, <see cref="JsonMap"/> or
/// <see cref="JsonList"/>; members keep the order of the text.
/// </summary>
public sealed class JsonMap : Dictionary<string, object?>
{
    public override string ToString() => Json.Encode(this);
}

/// <summary>A decoded JSON array.</summary>
public sealed class JsonList : List<object?>
{
    public override string ToString() => Json.Encode(this);
}

/// <summary>JSON text to plain values and back.</summary>
public static class Json
{
    const int MaxDepth = 64;

    public static JsonMap DecodeMap(string text) => DecodeMap(Encoding.UTF8.GetBytes(text));

    public static JsonMap DecodeMap(ReadOnlySpan<byte> utf8) =>
        Decode(utf8) as JsonMap ?? throw new FormatException("The JSON text is not an object.");

    /// <summary>Windows editors begin a file with a mark of its encoding, which is no JSON.</summary>
    public static ReadOnlySpan<byte> WithoutMark(ReadOnlySpan<byte> utf8) =>
        utf8.StartsWith(Encoding.UTF8.Preamble) ? utf8[Encoding.UTF8.Preamble.Length..] : utf8;

    public static object? Decode(ReadOnlySpan<byte> utf8)
    {
        var reader = new Utf8JsonReader(
            WithoutMark(utf8),
            new JsonReaderOptions
            {
                CommentHandling = JsonCommentHandling.Skip,
                AllowTrailingCommas = true,
                MaxDepth = MaxDepth,
            }
        );
        reader.Read();
        object? value = Read(ref reader);
        while (reader.Read()) { }
        return value;
    }

    public static string Encode(object? value, bool indented = false)
    {
        using var stream = new MemoryStream();
        using (
            var writer = new Utf8JsonWriter(
                stream,
                new JsonWriterOptions
                {
                    Indented = indented,
                    Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
                }
            )
        )
            Write(writer, value);
        return Encoding.UTF8.GetString(stream.GetBuffer(), 0, (int)stream.Length);
    }

    static object? Read(ref Utf8JsonReader reader) =>
        reader.TokenType switch
        {
            JsonTokenType.StartObject => ReadMap(ref reader),
            JsonTokenType.StartArray => ReadList(ref reader),
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.Number => reader.TryGetInt64(out long whole) ? (object)whole : reader.GetDouble(),
            JsonTokenType.True => true,
            JsonTokenType.False => false,
            _ => null,
        };

    static JsonMap ReadMap(ref Utf8JsonReader reader)
    {
        var map = new JsonMap();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            string key = reader.GetString()!;
            reader.Read();
            map[key] = Read(ref reader);
        }
        return map;
    }

    static JsonList ReadList(ref Utf8JsonReader reader)
    {
        var list = new JsonList();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            list.Add(Read(ref reader));
        return list;
    }

    static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case System.Collections.IDictionary map:
                writer.WriteStartObject();
                foreach (System.Collections.DictionaryEntry entry in map)
                {
                    writer.WritePropertyName(Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!);
                    Write(writer, entry.Value);
                }
                writer.WriteEndObject();
                break;
            case null or string or bool or DateTime or double or float or decimal:
            case long or int or short or sbyte or ulong or uint or ushort or byte:
                JsonSerializer.Serialize(writer, value);
                break;
            case System.Collections.IEnumerable list:
                writer.WriteStartArray();
                foreach (object? item in list)
                    Write(writer, item);
                writer.WriteEndArray();
                break;
            default:
                writer.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture));
                break;
        }
    }
}
