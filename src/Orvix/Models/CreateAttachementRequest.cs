using System.Text;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>A file to attach to a record.</summary>
public sealed class CreateAttachementRequest(object? content, string name, string mimeType) : Model
{
    /// <summary>A stream gives its content once, and a request may be sent again.</summary>
    byte[]? _streamed;

    public string Name { get; } = name;
    public string MimeType { get; } = mimeType;
    public object? Content { get; } = content;

    public static CreateAttachementRequest FromBytes(byte[] content, string name, string mimeType) =>
        new(content, name, mimeType);

    public static CreateAttachementRequest FromStream(Stream content, string name, string mimeType) =>
        new(content, name, mimeType);

    public static CreateAttachementRequest FromObject(object content, string name, string mimeType) =>
        new(content, name, mimeType);

    public static CreateAttachementRequest FromJson(string content, string name, string mimeType) =>
        new(content, name, mimeType);

    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["name"] = Name,
            ["mime_type"] = MimeType,
            ["content"] = Content switch
            {
                Stream stream => _streamed ??= ReadRest(stream),
                not null when MimeType == BinaryPacker.MediaType => BinaryPacker.encode(ToData(Content)),
                string text when MimeType == "application/json" => Encoding.UTF8.GetBytes(text),
                _ => ToData(Content),
            },
        };

    static byte[] ReadRest(Stream stream)
    {
        using var rest = new MemoryStream();
        stream.CopyTo(rest);
        return rest.ToArray();
    }
}
