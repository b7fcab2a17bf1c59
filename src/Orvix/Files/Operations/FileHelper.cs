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
    public static string ComputeMD5Hash(Stream stream, bool base64 = false)
    {
        byte[] hash = MD5.HashData(stream);
        return base64 ? Convert.ToBase64String(hash) : Convert.ToHexStringLower(hash);
    }
}
