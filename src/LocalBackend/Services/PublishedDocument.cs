using System.Security.Cryptography;
using System.Text;
using VexoGame.Base;

namespace VexoGame.LocalBackend.Services;

/// <summary>The game-data document as clients download it; its version follows its content.</summary>
sealed class PublishedDocument(JsonMap document)
{
    readonly Lazy<(byte[] Bytes, string Checksum)> _file = new(() =>
    {
        byte[] bytes = Encoding.UTF8.GetBytes(Json.Encode(document));
        return (bytes, Convert.ToHexStringLower(MD5.HashData(bytes)));
    });

    public byte[] Bytes => _file.Value.Bytes;

    public string Checksum => _file.Value.Checksum;

    public string Version => Checksum[..8];

    public string Slug => $"game-data-{Version}";
}
