using System.Security.Cryptography;

namespace PellamGames.Orvix.Util;

/// <summary>Checksums of files, and the step by which one takes another's place.</summary>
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

    /// <summary>Even if the power fails meanwhile, either the old file is there or all of the new one.</summary>
    public static void Replace(string path, string whole)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var file = File.OpenHandle(whole, access: FileAccess.ReadWrite))
            RandomAccess.FlushToDisk(file);
        File.Move(whole, path, overwrite: true);
    }

    static string Write(byte[] hash, bool base64) =>
        base64 ? Convert.ToBase64String(hash) : Convert.ToHexStringLower(hash);
}
