using SkiaSharp;
using VexoGame.UI;

namespace VexoGame.Commands;

/// <summary>Writes the logo's icon in the form that a program file carries on Windows.</summary>
static class IconFile
{
    const int HeaderBytes = 6;
    const int EntryBytes = 16;

    static readonly int[] _sizes = [16, 32, 48, 256];

    public static Task<int> Run(string[] args)
    {
        if (args is not [var path])
            throw new UsageException("Use 'icon FILE.ico'; the program's own is src/Game/assets/ruckus.ico.");
        byte[][] pictures = [.. _sizes.Select(Png)];
        using var file = new BinaryWriter(File.Create(path));
        file.Write([0, 0, 1, 0, (byte)_sizes.Length, 0]); // icons, and how many
        int start = HeaderBytes + EntryBytes * _sizes.Length;
        foreach (var (size, picture) in _sizes.Zip(pictures))
        {
            file.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]); // 0 stands for 256; one plane of 32 bits
            file.Write(picture.Length);
            file.Write(start);
            start += picture.Length;
        }
        foreach (byte[] picture in pictures)
            file.Write(picture);
        return Task.FromResult(Command.Success);
    }

    static byte[] Png(int size)
    {
        using var icon = Logo.Icon(size);
        using var png = icon.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
