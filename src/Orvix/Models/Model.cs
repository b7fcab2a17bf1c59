using System.Collections;
using System.Text.Json.Serialization;
using PellamGames.Orvix.Models.Wire;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>
/// A record of the backend. Its properties name their wire keys; everything between the record and the wire follows
/// from those. A subclass overrides <see cref="Merge(IDictionary)"/> only for what keys can't say.
/// </summary>
public abstract class Model
{
    /// <summary>The decoded map that the record was made from.</summary>
    public IDictionary? RawData { get; internal set; }

    /// <summary>Whoever loaded the record. One that never asks itself still hands it on to those it holds.</summary>
    private protected Context? LoadedBy { get; set; }

    public virtual void Merge(IDictionary map) => Merge(this, map, LoadedBy);

    public virtual Dictionary<string, object?> ToDictionary() => ToWire.Properties(this);

    public void Merge(ReadOnlySpan<byte> bytes) => Merge(RequireMap(BinaryPacker.decode(bytes)));

    public void Merge(Stream stream) => Merge(RequireMap(BinaryPacker.decode(stream)));

    public async Task MergeAsync(Stream stream) =>
        Merge(RequireMap(await Task.Run(() => BinaryPacker.decode(stream)).ConfigureAwait(false)));

    public byte[] ToArray() => BinaryPacker.encode(ToDictionary());

    public void Write(Stream stream) => stream.Write(ToArray());

    public Task WriteAsync(Stream stream) => stream.WriteAsync(ToArray()).AsTask();

    protected static void Merge(object item, IDictionary map, Context? context) => FromWire.Merge(item, map, context);

    public static object? ToType(Type type, object? data, Context? context = null) =>
        FromWire.ToType(type, data, context);

    /// <summary>
    /// A record of the game's own needs no base class. Its properties name their keys by <see cref="KeyAttribute"/>, or are
    /// called exactly as the keys.
    /// </summary>
    public static T? ToType<T>(object? data, Context? context = null) => (T?)FromWire.ToType(typeof(T), data, context);

    public static T? FromBytes<T>(ReadOnlySpan<byte> bytes, Context? context = null) =>
        ToType<T>(BinaryPacker.decode(bytes), context);

    public static object? ToData(object? value) => ToWire.Data(value);

    public static byte[] ToBytes(object? value) => BinaryPacker.encode(ToData(value));

    /// <summary>Reads a map into a record that is empty yet.</summary>
    internal static T Fill<T>(T record, IDictionary map, Context? context)
        where T : Model
    {
        (record.LoadedBy, record.RawData) = (context, map);
        record.Merge(map);
        return record;
    }

    static IDictionary RequireMap(object? data) =>
        data as IDictionary ?? throw new InvalidOperationException("The packed data is not a map.");
}

/// <summary>A record that can go on asking the backend.</summary>
public abstract class ContextModel : Model
{
    /// <summary>Stays behind when a web service hands the record on as JSON.</summary>
    [JsonIgnore]
    public Context? Context
    {
        get => LoadedBy;
        set => LoadedBy = value;
    }

    public void Merge(IDictionary map, Context? context)
    {
        Context = context;
        Merge(map);
    }
}

/// <summary>A stored record: what nearly everything that the backend keeps has in common.</summary>
public class EntityModel : ContextModel
{
    [Key("id", IsSerializable = false)]
    public string? Id { get; set; }

    [Key("created_at", IsSerializable = false)]
    public DateTime? CreatedAt { get; set; }

    [Key("updated_at", IsSerializable = false)]
    public DateTime? UpdatedAt { get; set; }

    [Key("data", SerializeNull = false)]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("server_data", SerializeNull = false)]
    public Dictionary<string, object?>? ServerData { get; set; }

    [Key("server_owner_data", SerializeNull = false)]
    public Dictionary<string, object?>? ServerOwnerData { get; set; }

    [Key("private_data", SerializeNull = false)]
    public Dictionary<string, object?>? PrivateData { get; set; }

    /// <summary>The free data as a record of the caller's own, made by <see cref="Model.ToType{T}"/>.</summary>
    public T? GetDataAs<T>() => ToType<T>(Data, Context);
}
