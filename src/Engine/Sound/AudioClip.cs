using System.Buffers.Binary;
using Raylib_cs;
using VexoGame.Base;

namespace VexoGame.Engine;

/// <summary>Decoded sound: sixteen bits a sample, channels in turn.</summary>
sealed record Waveform(short[] Data, int Rate, int Channels)
{
    public int Frames => Data.Length / Channels;

    public bool FitsBehind(Waveform other) => (Rate, Channels) == (other.Rate, other.Channels);
}

/// <summary>A sound file (Ogg Vorbis) or a part of one, decoded in the background when first needed.</summary>
public sealed class AudioClip
{
    readonly string _file;
    readonly float _start;
    Task<Waveform>? _loading;

    public AudioClip(string file)
        : this(file, 0, SecondsOf(file)) { }

    AudioClip(string file, float start, float length)
    {
        _file = file;
        _start = start;
        Length = Math.Max(0, length);
    }

    /// <summary>The file's name without its ending.</summary>
    public string Name => Path.GetFileNameWithoutExtension(_file);

    /// <summary>In seconds. 0 if the file can't be read.</summary>
    public float Length { get; }

    /// <summary>It begins anew at its end.</summary>
    public bool Loops { get; init; }

    /// <summary>How loud it is meant to be.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>The part between two moments, given in seconds.</summary>
    public AudioClip Cut(float start, float end) =>
        new(_file, _start + start, Math.Min(end, Length) - start) { Loops = Loops, Volume = Volume };

    /// <summary>Decodes it now, so that it can begin without delay.</summary>
    public Task Preload() => _loading ??= Task.Run(DecodeOrSilence);

    /// <summary>Frees the memory; playing it again decodes it again.</summary>
    public void Release() => _loading = null;

    /// <summary>None while it is still being decoded.</summary>
    internal Waveform? Waveform => Preload().IsCompletedSuccessfully ? _loading!.Result : null;

    /// <summary>What can't be decoded still takes its time, or its player would wait for it for ever.</summary>
    Waveform DecodeOrSilence()
    {
        const int rate = 48_000;
        try
        {
            return Decode();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Logger.LogWarning($"[AudioClip] {_file} stays silent: {fault.Message}");
            return new Waveform(new short[rate], rate, 1);
        }
    }

    /// <summary>From memory: on Windows, Raylib finds no file whose path has letters from elsewhere.</summary>
    unsafe Waveform Decode()
    {
        var wave = Raylib.LoadWaveFromMemory(".ogg", File.ReadAllBytes(_file));
        try
        {
            if (wave.Data == null || wave.SampleSize != 16)
                throw new InvalidDataException("it can't be decoded");
            int channels = (int)wave.Channels;
            int first = Math.Min((int)(_start * wave.SampleRate), (int)wave.SampleCount);
            int frames = Math.Min((int)MathF.Round(Length * wave.SampleRate), (int)wave.SampleCount - first);
            var all = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * channels);
            short[] part = all.Slice(first * channels, frames * channels).ToArray();
            return new Waveform(part, (int)wave.SampleRate, channels);
        }
        finally
        {
            Raylib.UnloadWave(wave);
        }
    }

    /// <summary>Read from the first and the last page of the file, without decoding it.</summary>
    static float SecondsOf(string file)
    {
        const int headBytes = 44;
        const int rateAt = 40;
        const int longestPage = 65_307;
        const int positionAt = 6;
        try
        {
            using var stream = File.OpenRead(file);
            Span<byte> head = stackalloc byte[headBytes];
            stream.ReadExactly(head);
            byte[] tail = new byte[Math.Min(stream.Length, longestPage)];
            stream.Seek(-tail.Length, SeekOrigin.End);
            stream.ReadExactly(tail);
            int last = tail.AsSpan().LastIndexOf("OggS"u8);
            if (last < 0 || !head[29..].StartsWith("vorbis"u8))
                throw new InvalidDataException("it is no Ogg Vorbis file");
            int rate = BinaryPrimitives.ReadInt32LittleEndian(head[rateAt..]);
            return BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(last + positionAt)) / (float)rate;
        }
        catch (Exception fault)
            when (fault is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            Logger.LogWarning($"[AudioClip] {file} stays silent: {fault.Message}");
            return 0;
        }
    }
}
