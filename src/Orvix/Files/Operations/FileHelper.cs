using System.Security.Cryptography;

namespace PellamGames.Orvix.Util;

/// <summary>Checksums of files.</summary>
public static class FileHelper
{
    public static string GetFileMd5(string path, bool base64 = false)
    {
        using var file = File.OpenRead(path);
        return ComputeMD5Hash(file, base64);
    }

    /// <summary>Of the rest of the stream, as lower-case hexadecimal digits unless asked otherwise.</summary>
    public static string ComputeMD5Hash(Stream stream, bool base64 = false) => Write(MD5.HashData(stream), base64);

    public static string ComputeMD5Hash(ReadOnlySpan<byte> bytes, bool base64 = false) =>
        Write(MD5.HashData(bytes), base64);

    static string Write(byte[] hash, bool base64) =>
        base64 ? Convert.ToBase64String(hash) : Convert.ToHexStringLower(hash);
}
