using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace VexoGame.Sound.Mastering;

/// <summary>Uncompressed sound with sixteen bits a sample.</summary>
public static class WaveFile
{
    const int HeaderBytes = 44;
    const int SampleBytes = 2;

    /// <param name="mono">Both sides become one.</param>
    public static byte[] Write(Clip clip, bool mono)
    {
        short channels = mono ? (short)1 : (short)2;
        int bytes = clip.Length * channels * SampleBytes;
        var file = new MemoryStream(HeaderBytes + bytes);
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(HeaderBytes - 8 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write(channels);
        writer.Write(Rate);
        writer.Write(Rate * channels * SampleBytes);
        writer.Write((short)(channels * SampleBytes));
        writer.Write((short)(SampleBytes * 8));
        writer.Write("data"u8);
        writer.Write(bytes);
        // A little noise hides the steps between two numbers
        var dither = new Dice(1);
        void Put(double sample) =>
            writer.Write((short)Math.Clamp(Math.Round(sample * 32767 + dither.Next() - dither.Next()), -32768, 32767));
        for (int i = 0; i < clip.Length; i++)
            if (mono)
                Put((clip.Left[i] + clip.Right[i]) / 2);
            else
            {
                Put(clip.Left[i]);
                Put(clip.Right[i]);
            }
        return file.ToArray();
    }

    /// <summary>Reads a file with one channel.</summary>
    public static float[] Read(ReadOnlySpan<byte> file)
    {
        var chunk = file[12..];
        while (!chunk.StartsWith("data"u8))
            chunk = chunk[(8 + BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]))..];
        var samples = MemoryMarshal.Cast<byte, short>(
            chunk.Slice(8, BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]))
        );
        var signal = new float[samples.Length];
        for (int i = 0; i < signal.Length; i++)
            signal[i] = samples[i] / 32768f;
        return signal;
    }
}
