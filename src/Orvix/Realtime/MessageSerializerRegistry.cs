namespace PellamGames.Orvix;

/// <summary>Writes and reads frames: a type byte, then the body that the type's own writer or reader knows.</summary>
public class MessageSerializerRegistry<T>
    where T : struct, Enum
{
    readonly Dictionary<T, Action<Stream, Message<T>>> _writers = [];
    readonly Dictionary<T, Func<T, Stream, Message<T>>> _readers = [];

    public void RegisterWriter<M>(T type, Action<Stream, M> writer)
        where M : Message<T> => _writers[type] = (stream, message) => writer(stream, (M)message);

    public void RegisterReader(T type, Func<T, Stream, Message<T>> reader) => _readers[type] = reader;

    public void Write(Message<T> message, Stream stream)
    {
        var writer = _writers[message.MsgType];
        stream.WriteByte(Convert.ToByte(message.MsgType, null));
        writer(stream, message);
    }

    public byte[] ToBytes(Message<T> message)
    {
        using var stream = new MemoryStream();
        Write(message, stream);
        return stream.ToArray();
    }

    public Message<T> Read(Stream stream)
    {
        var type = (T)Enum.ToObject(typeof(T), stream.ReadByte());
        return _readers[type](type, stream);
    }

    public Message<T> FromBytes(byte[] bytes) => Read(new MemoryStream(bytes));
}
