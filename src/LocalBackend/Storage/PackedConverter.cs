using System.Text.Json;
using System.Text.Json.Serialization;
using PellamGames.Orvix.Util;

namespace VexoGame.LocalBackend.Storage;

/// <summary>Keeps a free-form map in its packed form, since JSON would lose its dates and whole floats.</summary>
sealed class PackedConverter : JsonConverter<Dictionary<object, object?>>
{
    public override Dictionary<object, object?> Read(
        ref Utf8JsonReader reader,
        Type type,
        JsonSerializerOptions options
    ) => (Dictionary<object, object?>)BinaryPacker.decode(reader.GetBytesFromBase64())!;

    public override void Write(Utf8JsonWriter writer, Dictionary<object, object?> map, JsonSerializerOptions options) =>
        writer.WriteBase64StringValue(BinaryPacker.encode(map));
}
