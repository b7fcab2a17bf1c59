/*
 * Reads and writes the untagged fields of a frame. Nothing in the bytes tells a field's type, so
 * both sides must use the same widths in the same order. Reads of more than a single byte go
 * through Read, which needs a stream that knows its Length and Position. Fields of variable size
 * put their length in front, counted in bytes; the fixed hexadecimal ones rely on a count both
 * sides know.
 */
using System.Buffers.Binary;
using System.Text;

namespace PellamGames.Orvix.Util;

/// <summary>
/// The fixed-width fields of realtime frames. Numbers are big-endian; an absent text is an empty one.
/// </summary>
public static class StreamUtils
{
    /// <summary>
    /// Invalid bytes decode to the replacement character instead of throwing.
    /// </summary>
    public static readonly UTF8Encoding UTF8 = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>Gives 255 when no byte is left.</summary>
    public static byte ReadByte(Stream stream) => unchecked((byte)stream.ReadByte());

    public static short ReadInt16(Stream stream) => BinaryPrimitives.ReadInt16BigEndian(Read(stream, 2));

    public static ushort ReadUInt16(Stream stream) => BinaryPrimitives.ReadUInt16BigEndian(Read(stream, 2));

    public static int ReadInt32(Stream stream) => BinaryPrimitives.ReadInt32BigEndian(Read(stream, 4));

    public static uint ReadUInt32(Stream stream) => BinaryPrimitives.ReadUInt32BigEndian(Read(stream, 4));

    public static long ReadInt64(Stream stream) => BinaryPrimitives.ReadInt64BigEndian(Read(stream, 8));

    public static ulong ReadUInt64(Stream stream) => BinaryPrimitives.ReadUInt64BigEndian(Read(stream, 8));

    public static double ReadDouble(Stream stream) => BinaryPrimitives.ReadDoubleBigEndian(Read(stream, 8));

    /// <summary>
    /// The length argument is evaluated before Read runs, so the check there already sees the
    /// position behind the prefix.
    /// </summary>
    public static byte[] ReadBinary16(Stream stream) => Read(stream, ReadUInt16(stream));

    /// <summary>
    /// The unsigned length widens to long, so a value above int.MaxValue doesn't turn negative
    /// before it is checked.
    /// </summary>
    public static byte[] ReadBinary32(Stream stream) => Read(stream, ReadUInt32(stream));

    public static string ReadString16(Stream stream) => UTF8.GetString(ReadBinary16(stream));

    public static string ReadHexBinary16(Stream stream) => ByteArrayToHex(ReadBinary16(stream));

    /// <summary>
    /// The count is in bytes: 16 gives 32 lower-case digits.
    /// </summary>
    public static string ReadHexBinaryFixed(Stream stream, int count) => ByteArrayToHex(Read(stream, count));

    public static void WriteBytes(Stream stream, params ReadOnlySpan<byte> bytes) => stream.Write(bytes);

    /// <summary>
    /// Only the bit pattern matters: -2 goes out as 65534, bytes FF FE, and ReadInt16 gives -2
    /// again.
    /// </summary>
    public static void WriteInt16(Stream stream, short value) => WriteUInt16(stream, unchecked((ushort)value));

    public static void WriteUInt16(Stream stream, ushort value)
    {
        Span<byte> bytes = stackalloc byte[2];
        BinaryPrimitives.WriteUInt16BigEndian(bytes, value);
        stream.Write(bytes);
    }

    public static void WriteInt32(Stream stream, int value) => WriteUInt32(stream, unchecked((uint)value));

    public static void WriteUInt32(Stream stream, uint value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        stream.Write(bytes);
    }

    public static void WriteInt64(Stream stream, long value) => WriteUInt64(stream, unchecked((ulong)value));

    public static void WriteUInt64(Stream stream, ulong value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
        stream.Write(bytes);
    }

    /// <summary>
    /// Sends the raw IEEE 754 bits, the form that ReadDouble expects.
    /// </summary>
    public static void WriteDouble(Stream stream, double value) =>
        WriteInt64(stream, BitConverter.DoubleToInt64Bits(value));

    public static void WriteBinary16(Stream stream, byte[]? bytes)
    {
        // Fit throws before anything is written, so an oversized field leaves the stream as it
        // was.
        WriteUInt16(stream, (ushort)Fit(bytes, ushort.MaxValue));
        // A null array converts to an empty span, leaving just the zero length in the frame.
        stream.Write(bytes);
    }

    public static void WriteBinary32(Stream stream, byte[]? bytes)
    {
        // Needs no Fit, since an array's length is an int and four bytes hold it.
        WriteUInt32(stream, (uint)(bytes?.Length ?? 0));
        stream.Write(bytes);
    }

    public static void WriteString8(Stream stream, string? text)
    {
        byte[] bytes = UTF8.GetBytes(text ?? "");
        // The limit applies to encoded bytes: 200 times "é" is 400 bytes and throws.
        stream.WriteByte((byte)Fit(bytes, byte.MaxValue));
        stream.Write(bytes);
    }

    public static void WriteString16(Stream stream, string? text) => WriteBinary16(stream, UTF8.GetBytes(text ?? ""));

    public static void WriteString32(Stream stream, string? text) => WriteBinary32(stream, UTF8.GetBytes(text ?? ""));

    public static void WriteHexBinary16(Stream stream, string? hex) => WriteBinary16(stream, HexToByteArray(hex ?? ""));

    public static void WriteHexBinaryFixed(Stream stream, string? hex, int count)
    {
        // Null stands for count zero bytes, whereas an empty string gives no bytes and throws
        // unless count is 0.
        byte[] bytes = hex == null ? new byte[count] : HexToByteArray(hex);
        if (bytes.Length != count)
            throw new ArgumentException($"{count} bytes of hexadecimal digits were expected.", nameof(hex));
        stream.Write(bytes);
    }

    /// <summary>
    /// Qualified with System because this class has a Convert method of its own. An odd number of
    /// digits or a non-hexadecimal one throws FormatException.
    /// </summary>
    public static byte[] HexToByteArray(string hex) => System.Convert.FromHexString(hex);

    public static string ByteArrayToHex(byte[] bytes) => System.Convert.ToHexStringLower(bytes);

    /// <summary>Reverses the bytes in place.</summary>
    public static byte[] Convert(byte[] bytes)
    {
        Array.Reverse(bytes);
        return bytes;
    }

    /// <summary>A length that its field can't hold would shift all that follows.</summary>
    static int Fit(byte[]? bytes, int most) =>
        (bytes?.Length ?? 0) is var length && length <= most
            ? length
            : throw new ArgumentException($"{length} bytes are more than the {most} that the frame can hold.");

    static byte[] Read(Stream stream, long count)
    {
        // Tested before allocating, so a large claimed length in a short frame costs no memory.
        if (count > stream.Length - stream.Position)
            throw new EndOfStreamException("The frame ends inside a field.");
        byte[] bytes = new byte[count];
        // A single Stream.Read may return fewer bytes than asked for; ReadExactly goes on until
        // the array is full.
        stream.ReadExactly(bytes);
        return bytes;
    }
}
