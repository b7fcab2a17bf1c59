namespace PellamGames.Orvix.Util;

/// <summary>
/// Turns values into the bytes that travel to the backend, and back. Each value begins with one of <see cref="Types"/>.
/// Maps decode to <c>Dictionary&lt;object, object?&gt;</c>, lists to <c>List&lt;object?&gt;</c>, integers to long.
/// </summary>
public static class BinaryPacker
{
    public const string MediaType = "application/x-pm-binary";

    /// <summary>The tag bytes.</summary>
    public enum Types : byte
    {
        TYPE_NONE = 1,
        TYPE_TRUE = 2,
        TYPE_FALSE = 3,
        TYPE_INT_8 = 16,
        TYPE_UINT_8 = 17,
        TYPE_INT_16 = 18,
        TYPE_UINT_16 = 19,
        TYPE_INT_32 = 20,
        TYPE_UINT_32 = 21,
        TYPE_INT_64 = 22,
        TYPE_UINT_64 = 23,
        TYPE_FLOAT = 32,
        TYPE_DOUBLE = 33,
        TYPE_STRING_8 = 48,
        TYPE_STRING_16 = 49,
        TYPE_STRING_32 = 50,
        TYPE_BINARY_8 = 51,
        TYPE_BINARY_16 = 52,
        TYPE_BINARY_32 = 53,
        TYPE_DATETIME = 64,
        TYPE_ARRAY_8 = 80,
        TYPE_ARRAY_16 = 81,
        TYPE_ARRAY_32 = 82,
        TYPE_MAP_8 = 96,
        TYPE_MAP_16 = 97,
        TYPE_MAP_32 = 98,
        TYPE_COMPRESSED = 103,
        TYPE_LOCALIZED = 104,
        TYPE_CALENDAR_CONTROLLED = 105,
    }

    public static byte[] encode(object? value)
    {
        using var writer = new PackedWriter();
        writer.Write(value);
        return writer.Written.ToArray();
    }

    /// <summary>Appends one packed value; nothing is appended when the value can't be packed.</summary>
    public static void write(Stream stream, object? value)
    {
        using var writer = new PackedWriter();
        writer.Write(value);
        stream.Write(writer.Written);
    }

    /// <summary>Reads the first value; bytes after it are ignored.</summary>
    /// <exception cref="InvalidDataException">The bytes are cut short, or nested too deeply.</exception>
    public static object? decode(ReadOnlySpan<byte> bytes) => new PackedReader(bytes).Read();

    public static object? decode(byte[] bytes) => decode(bytes.AsSpan());

    /// <summary>
    /// Reads one value and leaves the stream behind it. A stream that can't go back, such as a download, is read to
    /// its end.
    /// </summary>
    public static object? decode(Stream stream)
    {
        using var rest = new MemoryStream();
        stream.CopyTo(rest);
        var reader = new PackedReader(rest.GetBuffer().AsSpan(0, (int)rest.Length));
        object? value = reader.Read();
        if (stream.CanSeek)
            stream.Position -= rest.Length - reader.Position;
        return value;
    }
}
