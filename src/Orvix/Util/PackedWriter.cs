/*
 * Encodes values as a tag byte followed by a big-endian payload. Write chooses the form by runtime
 * type and calls itself for the contents of maps, lists and wrapper types; WriteInteger, WriteText
 * and WriteLength choose the width. Bytes enter the buffer through Reserve, which moves the end
 * forward and calls Grow when room runs out. Take the result from Written before Dispose, which
 * hands the buffer back to the pool.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Collections;
using System.Text;
using PellamGames.Orvix.Models;
using static PellamGames.Orvix.Util.BinaryPacker.Types;
using Types = PellamGames.Orvix.Util.BinaryPacker.Types;

namespace PellamGames.Orvix.Util;

/// <summary>Packs values into a rented buffer that grows; always picks the shortest form.</summary>
public sealed class PackedWriter : IDisposable
{
    /// <summary>
    /// The pool may hand out more than asked for, so _length and not the array's size marks the end
    /// of the data.
    /// </summary>
    byte[] _buffer = ArrayPool<byte>.Shared.Rent(1024);
    int _length;

    /// <summary>
    /// A view, valid until the next write or Dispose: either may return the array to the pool,
    /// where others can rent it.
    /// </summary>
    public ReadOnlySpan<byte> Written => _buffer.AsSpan(0, _length);

    public void Dispose()
    {
        ArrayPool<byte>.Shared.Return(_buffer);
        // Letting go of the array keeps a second Dispose from returning it twice.
        _buffer = [];
        _length = 0;
    }

    public void Write(object? value)
    {
        // Order matters: byte[] is also an IList and must be met first, or it would be packed as a
        // list of numbers.
        switch (value)
        {
            case null:
                Write(TYPE_NONE);
                break;
            case string text:
                WriteText(text);
                break;
            case bool flag:
                Write(flag ? TYPE_TRUE : TYPE_FALSE);
                break;
            case long or int or short or sbyte or byte or ushort or uint:
                WriteInteger(Convert.ToInt64(value, null));
                break;
            case double or float:
                // A float widens without loss, but is read back as a double.
                Write(TYPE_DOUBLE);
                BinaryPrimitives.WriteDoubleBigEndian(Reserve(8), Convert.ToDouble(value, null));
                break;
            // Kept apart from the other integers because converting a value above long.MaxValue to
            // long would throw. It is read back as a ulong, however small.
            case ulong whole:
                Write(TYPE_UINT_64);
                BinaryPrimitives.WriteUInt64BigEndian(Reserve(8), whole);
                break;
            case byte[] bytes:
                WriteLength(bytes.Length, TYPE_BINARY_8, TYPE_BINARY_16, TYPE_BINARY_32);
                bytes.CopyTo(Reserve(bytes.Length));
                break;
            case DateTime moment:
                WriteMoment(moment);
                break;
            // Gives the same bytes as the general map case below, without boxing each entry.
            case Dictionary<string, object?> map:
                WriteLength(map.Count, TYPE_MAP_8, TYPE_MAP_16, TYPE_MAP_32);
                foreach (var (key, item) in map)
                {
                    WriteText(key);
                    Write(item);
                }
                break;
            case IDictionary map:
                WriteLength(map.Count, TYPE_MAP_8, TYPE_MAP_16, TYPE_MAP_32);
                foreach (DictionaryEntry entry in map)
                {
                    Write(entry.Key);
                    Write(entry.Value);
                }
                break;
            case IList list:
                WriteLength(list.Count, TYPE_ARRAY_8, TYPE_ARRAY_16, TYPE_ARRAY_32);
                for (int i = 0; i < list.Count; i++)
                    Write(list[i]);
                break;
            case Localize text:
                // The fields carry no names, so this order must stay the one in which
                // ReadLocalized takes them.
                Write(TYPE_LOCALIZED);
                Write(text.Default);
                Write(text.Localizations);
                Write(text.Slug);
                Write(text.Rendered);
                break;
            case Compressed compressed:
                Write(TYPE_COMPRESSED);
                Reserve(1)[0] = (byte)compressed.Format;
                Write(compressed.CompressedValue);
                break;
            case CalendarControlled controlled:
                Write(TYPE_CALENDAR_CONTROLLED);
                Write(controlled.Default);
                Write(controlled.Rendered);
                break;
            // An enum or a decimal ends here, since the tests above match exact boxed types. Bytes
            // already written for an enclosing container stay in the buffer.
            default:
                throw new ArgumentException(
                    "unknown encode param",
                    new NotSupportedException($"{value.GetType()} has no packed form.")
                );
        }
    }

    void WriteInteger(long value)
    {
        // The first fitting range wins, so narrow ones stand first and signed precedes unsigned at
        // the same width. 40000 misses short and takes TYPE_UINT_16, three bytes with the tag;
        // -40000 needs TYPE_INT_32, five bytes.
        switch (value)
        {
            case >= sbyte.MinValue and <= sbyte.MaxValue:
                Write(TYPE_INT_8);
                Reserve(1)[0] = (byte)value;
                break;
            case >= short.MinValue and <= short.MaxValue:
                Write(TYPE_INT_16);
                BinaryPrimitives.WriteInt16BigEndian(Reserve(2), (short)value);
                break;
            case >= 0 and <= ushort.MaxValue:
                Write(TYPE_UINT_16);
                BinaryPrimitives.WriteUInt16BigEndian(Reserve(2), (ushort)value);
                break;
            case >= int.MinValue and <= int.MaxValue:
                Write(TYPE_INT_32);
                BinaryPrimitives.WriteInt32BigEndian(Reserve(4), (int)value);
                break;
            case >= 0 and <= uint.MaxValue:
                Write(TYPE_UINT_32);
                BinaryPrimitives.WriteUInt32BigEndian(Reserve(4), (uint)value);
                break;
            default:
                Write(TYPE_INT_64);
                BinaryPrimitives.WriteInt64BigEndian(Reserve(8), value);
                break;
        }
    }

    void WriteText(string text)
    {
        // The prefix counts UTF-8 bytes, not characters: "é" has length 2. It has to be known
        // before the text is written.
        int length = Encoding.UTF8.GetByteCount(text);
        WriteLength(length, TYPE_STRING_8, TYPE_STRING_16, TYPE_STRING_32);
        Encoding.UTF8.GetBytes(text, Reserve(length));
    }

    /// <summary>The clock reading as it stands, so that a birth date never shifts a day between time zones.</summary>
    void WriteMoment(DateTime moment)
    {
        // Ticks are compared without regard to kind, and the fraction is dropped: 1.9 seconds
        // after the epoch gives 1.
        long seconds = (moment.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;
        Write(TYPE_DATETIME);
        // Clamping holds a far-off moment at the nearest limit instead of letting it wrap. A
        // negative count keeps its bit pattern: -1 is stored as FF FF FF FF.
        BinaryPrimitives.WriteUInt32BigEndian(
            Reserve(4),
            unchecked((uint)Math.Clamp(seconds, int.MinValue, uint.MaxValue))
        );
    }

    void WriteLength(int length, Types tiny, Types middle, Types large)
    {
        // A length of 255 still takes one byte, 256 takes two and 65536 takes four. The three tags
        // must belong to the same kind of value.
        switch (length)
        {
            case <= byte.MaxValue:
                Write(tiny);
                Reserve(1)[0] = (byte)length;
                break;
            case <= ushort.MaxValue:
                Write(middle);
                BinaryPrimitives.WriteUInt16BigEndian(Reserve(2), (ushort)length);
                break;
            default:
                Write(large);
                BinaryPrimitives.WriteInt32BigEndian(Reserve(4), length);
                break;
        }
    }

    /// <summary>
    /// Chosen over Write(object) by the argument's static type; a tag boxed as object would end in
    /// the default case and throw.
    /// </summary>
    void Write(Types tag) => Reserve(1)[0] = (byte)tag;

    /// <summary>
    /// Fill the returned span before reserving again, since growing moves the data to another
    /// array. Rented memory isn't cleared, so unfilled bytes would carry old content.
    /// </summary>
    Span<byte> Reserve(int count)
    {
        if (_buffer.Length - _length < count)
            Grow(count);
        var room = _buffer.AsSpan(_length, count);
        _length += count;
        return room;
    }

    void Grow(int count)
    {
        byte[] larger = ArrayPool<byte>.Shared.Rent(
            Math.Max(checked(_length + count), (int)Math.Min(_length * 2L, Array.MaxLength))
        );
        // Copy first, then return and swap, because Written still looks at the old array.
        Written.CopyTo(larger);
        ArrayPool<byte>.Shared.Return(_buffer);
        _buffer = larger;
    }
}
