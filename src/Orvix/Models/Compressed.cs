using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>How the bytes of a <see cref="Compressed"/> value are compressed.</summary>
public enum CompressedFormat : byte
{
    Unknown = 0,
    ZLIB = 1,
}

/// <summary>A value that the backend keeps compressed; the client carries its bytes on as they are.</summary>
public class Compressed
{
    public Compressed(CompressedFormat format, object? value) => (Format, Value) = (format, value);

    public Compressed(CompressedFormat format, byte[]? compressedValue) =>
        (Format, CompressedValue) = (format, compressedValue);

    public CompressedFormat Format { get; }
    public object? Value { get; }
    public byte[]? CompressedValue { get; }

    public bool IsCompressed => CompressedValue != null;

    public bool IsDecompressed() => Value != null;

    public override string ToString() =>
        $"{Format}: {(Value != null ? Json.Serialize(Value, pretty: true) : IsCompressed ? "[compressed]" : "")}";
}
