/*
 * Decodes a run of tagged big-endian values from a span. Read takes one tag byte and dispatches on
 * it; scalars come straight from Take, while containers call Enter, then Read again for each
 * content, and give their level back when complete. Position and the depth are the state that
 * these calls share, so a copy of this struct advances on its own and helpers need it by
 * reference. Malformed lengths, nesting, duplicate keys and cut-off payloads raise
 * InvalidDataException.
 */
using System.Buffers.Binary;
using System.Text;
using PellamGames.Orvix.Models;
using static PellamGames.Orvix.Util.BinaryPacker.Types;
using Types = PellamGames.Orvix.Util.BinaryPacker.Types;

namespace PellamGames.Orvix.Util;

/// <summary>
/// Reads packed values. Lengths and nesting come from the other side, so each is checked against the bytes that are
/// really there before anything is allocated for it.
/// </summary>
public ref struct PackedReader(ReadOnlySpan<byte> bytes)
{
    const int MaxDepth = 64;

    /// <summary>A count that still fits the bytes left may be a lie, so containers start no larger than this.</summary>
    const int MostPreallocated = 1024;

    readonly ReadOnlySpan<byte> _bytes = bytes;
    /// <summary>
    /// Counts the containers now open, not those read so far.
    /// </summary>
    int _depth;

    /// <summary>
    /// Index of the next unread byte.
    /// </summary>
    public int Position { get; private set; }

    /// <summary>The next value; null at the end, and for a tag that this version doesn't know.</summary>
    public object? Read()
    {
        if (Position == _bytes.Length)
            return null;
        switch ((Types)_bytes[Position++])
        {
            case TYPE_TRUE:
                return true;
            case TYPE_FALSE:
                return false;
            case TYPE_INT_8:
                // The sbyte cast comes first to keep the sign: byte FF becomes -1, where the
                // unsigned case below gives 255. Integers widen to long so that callers test for
                // one type.
                return (long)(sbyte)Take(1)[0];
            case TYPE_UINT_8:
                return (long)Take(1)[0];
            case TYPE_INT_16:
                return (long)BinaryPrimitives.ReadInt16BigEndian(Take(2));
            case TYPE_UINT_16:
                return (long)BinaryPrimitives.ReadUInt16BigEndian(Take(2));
            case TYPE_INT_32:
                return (long)BinaryPrimitives.ReadInt32BigEndian(Take(4));
            case TYPE_UINT_32:
                return (long)BinaryPrimitives.ReadUInt32BigEndian(Take(4));
            case TYPE_INT_64:
                return BinaryPrimitives.ReadInt64BigEndian(Take(8));
            case TYPE_UINT_64:
                // Stays a ulong, because its upper half doesn't fit a long.
                return BinaryPrimitives.ReadUInt64BigEndian(Take(8));
            case TYPE_FLOAT:
                return BinaryPrimitives.ReadSingleBigEndian(Take(4));
            case TYPE_DOUBLE:
                return BinaryPrimitives.ReadDoubleBigEndian(Take(8));
            case TYPE_DATETIME:
                // The seconds are signed, so -86400 is the day before the epoch. The result is of
                // UTC kind.
                return DateTime.UnixEpoch.AddSeconds(BinaryPrimitives.ReadInt32BigEndian(Take(4)));
            case TYPE_STRING_8:
                return Encoding.UTF8.GetString(Take(ReadLength(1)));
            case TYPE_STRING_16:
                return Encoding.UTF8.GetString(Take(ReadLength(2)));
            case TYPE_STRING_32:
                return Encoding.UTF8.GetString(Take(ReadLength(4)));
            case TYPE_BINARY_8:
                // Copied, because Take returns a view of the input that can't outlive it.
                return Take(ReadLength(1)).ToArray();
            case TYPE_BINARY_16:
                return Take(ReadLength(2)).ToArray();
            case TYPE_BINARY_32:
                return Take(ReadLength(4)).ToArray();
            case TYPE_ARRAY_8:
                return ReadList(ReadLength(1));
            case TYPE_ARRAY_16:
                return ReadList(ReadLength(2));
            case TYPE_ARRAY_32:
                return ReadList(ReadLength(4));
            case TYPE_MAP_8:
                return ReadMap(ReadLength(1));
            case TYPE_MAP_16:
                return ReadMap(ReadLength(2));
            case TYPE_MAP_32:
                return ReadMap(ReadLength(4));
            case TYPE_COMPRESSED:
                return ReadCompressed();
            case TYPE_LOCALIZED:
                return ReadLocalized();
            case TYPE_CALENDAR_CONTROLLED:
                return ReadCalendarControlled();
            // TYPE_NONE has no case of its own and arrives here, which gives back the null that
            // was packed.
            default:
                return null;
        }
    }

    List<object?> ReadList(int count)
    {
        Enter(count);
        var list = new List<object?>(Math.Min(count, MostPreallocated));
        for (int i = 0; i < count; i++)
            list.Add(Read());
        // Giving the level back lets siblings share a depth; only real nesting adds up.
        _depth--;
        return list;
    }

    Dictionary<object, object?> ReadMap(int count)
    {
        // Each entry is a key and a value. The long factor keeps a count of 1,500,000,000 from
        // overflowing when doubled.
        Enter(count * 2L);
        var map = new Dictionary<object, object?>(Math.Min(count, MostPreallocated));
        for (int i = 0; i < count; i++)
        {
            // Both are read before the key is judged, so an entry with a null key is dropped while
            // the position stays right.
            object? key = Read();
            object? value = Read();
            if (key != null && !map.TryAdd(key, value))
                throw new InvalidDataException($"The packed map holds the key '{key}' twice.");
        }
        _depth--;
        return map;
    }

    Compressed ReadCompressed()
    {
        Enter(2);
        // The format is a bare byte without a tag, so it must not go through Read.
        var format = (CompressedFormat)Take(1)[0];
        object? value = Read();
        _depth--;
        return value is byte[] bytes ? new Compressed(format, bytes) : new Compressed(format, value);
    }

    CalendarControlled ReadCalendarControlled()
    {
        Enter(2);
        // Arguments are evaluated left to right, so the first value read is the first argument, in
        // the order the writer uses.
        var value = new CalendarControlled(Read(), Read());
        _depth--;
        return value;
    }

    Localize? ReadLocalized()
    {
        Enter(4);
        object? byDefault = Read();
        object? localizations = Read();
        object? slug = Read();
        object? rendered = Read();
        _depth--;
        // All four values are consumed by now, so a wrong type costs only this text: the result is
        // null and the next value still starts in the right place.
        bool sound =
            byDefault is null or string
            && localizations is null or Dictionary<object, object?>
            && slug is null or string
            && rendered is null or string;
        return sound
            ? new Localize((string?)slug, (string?)byDefault, ToTexts(localizations), (string?)rendered)
            : null;
    }

    /// <summary>
    /// Turns conversion failures into InvalidDataException, so bad content surfaces like other
    /// malformed data, with the cause kept inside.
    /// </summary>
    static Dictionary<string, string?>? ToTexts(object? localizations)
    {
        try
        {
            return Model.ToType<Dictionary<string, string?>>(localizations);
        }
        catch (Exception e) when (e is InvalidOperationException or ArgumentException or MissingMethodException)
        {
            throw new InvalidDataException("The packed data holds localizations that are not texts.", e);
        }
    }

    /// <summary>Every contained value takes a byte at least.</summary>
    void Enter(long values)
    {
        // Runs before the container is allocated: a count of a million with ten bytes left fails
        // here.
        if (values > _bytes.Length - Position)
            throw CutShort();
        // Bounds the recursion, since a stack overflow can't be caught. Level 64 still passes and
        // 65 throws.
        if (++_depth > MaxDepth)
            throw new InvalidDataException($"The packed data is nested more than {MaxDepth} levels deep.");
    }

    int ReadLength(int width)
    {
        // One- and two-byte lengths are unsigned; only the four-byte form can turn negative, as FF
        // FF FF FF reads as -1.
        int length = width switch
        {
            1 => Take(1)[0],
            2 => BinaryPrimitives.ReadUInt16BigEndian(Take(2)),
            _ => BinaryPrimitives.ReadInt32BigEndian(Take(4)),
        };
        return length >= 0 ? length : throw new InvalidDataException("The packed data holds a negative length.");
    }

    ReadOnlySpan<byte> Take(int count)
    {
        // Subtracts instead of adding, because Position + count could overflow for a huge count
        // and slip past the test. On failure Position stays where it was.
        if (count > _bytes.Length - Position)
            throw CutShort();
        var taken = _bytes.Slice(Position, count);
        Position += count;
        return taken;
    }

    static InvalidDataException CutShort() => new("The packed data ends inside a value.");
}
