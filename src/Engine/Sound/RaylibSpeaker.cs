using System.Runtime.InteropServices;
using Raylib_cs;
using VexoGame.Base;
using static Raylib_cs.Raylib;

namespace VexoGame.Engine;

/// <summary>The sound card.</summary>
sealed class RaylibSpeaker : Speaker
{
    static readonly TimeSpan _longestClose = TimeSpan.FromSeconds(1);

    public static Speaker OpenOrSilent()
    {
        HushAlsa();
        InitAudioDevice();
        if (IsAudioDeviceReady())
            return new RaylibSpeaker();
        Logger.LogWarning("[Speaker] There is no sound card, so the game is silent");
        return new Speaker();
    }

    /// <summary>Linux's sound library prints pages of complaints where there is no card.</summary>
    static unsafe void HushAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out nint alsa))
            ((delegate* unmanaged<nint, int>)NativeLibrary.GetExport(alsa, "snd_lib_error_set_handler"))(
                (nint)(delegate* unmanaged<void>)&Nothing
            );
    }

    [UnmanagedCallersOnly]
    static void Nothing() { }

    public override IVoice Open(AudioClip clip, bool loops) => new Voice(clip, loops);

    public override void Prepare(AudioClip clip) => clip.Preload();

    /// <summary>A sound server that has ended in the meantime would be waited for in vain.</summary>
    public override void Dispose() => Task.Run(CloseAudioDevice).Wait(_longestClose);

    sealed unsafe class Voice(AudioClip clip, bool loops) : IVoice
    {
        const int FewestFrames = 8192;
        const int MostSeconds = 2;

        AudioStream? _stream;
        Samples? _samples;
        short[] _buffer = [];
        int _next;
        float _volume;
        float _pitch = 1;
        bool _paused;

        public void Tune(float volume, float pitch)
        {
            if (_stream is { } stream && volume != _volume)
                SetAudioStreamVolume(stream, volume);
            if (_stream is { } same && pitch != _pitch)
                SetAudioStreamPitch(same, pitch);
            (_volume, _pitch) = (volume, pitch);
            Feed();
        }

        public bool Feed()
        {
            if (_stream == null && !Begin())
                return false;
            var stream = _stream!.Value;
            while (IsAudioStreamProcessed(stream) && Fill(stream)) { }
            return true;
        }

        /// <summary>Once the clip is decoded.</summary>
        bool Begin()
        {
            if (clip.Samples is not { } samples)
                return false;
            _samples = samples;
            // Short sounds are handed over as a whole, and music far enough ahead to outlast a scene that loads
            int frames = Math.Clamp(samples.Frames, FewestFrames, MostSeconds * samples.Rate);
            _buffer = new short[frames * samples.Channels];
            SetAudioStreamBufferSizeDefault(frames);
            var stream = LoadAudioStream((uint)samples.Rate, 16, (uint)samples.Channels);
            _stream = stream;
            SetAudioStreamVolume(stream, _volume);
            SetAudioStreamPitch(stream, _pitch);
            while (IsAudioStreamProcessed(stream) && Fill(stream)) { }
            PlayAudioStream(stream);
            if (_paused)
                PauseAudioStream(stream);
            return true;
        }

        bool Fill(AudioStream stream)
        {
            var samples = _samples!;
            Span<short> buffer = _buffer;
            int filled = 0;
            while (filled < buffer.Length)
            {
                if (_next == samples.Data.Length)
                {
                    if (!loops)
                        break;
                    _next = 0;
                }
                int count = Math.Min(buffer.Length - filled, samples.Data.Length - _next);
                samples.Data.AsSpan(_next, count).CopyTo(buffer[filled..]);
                _next += count;
                filled += count;
            }
            buffer[filled..].Clear(); // after the end comes silence, or the card would repeat what it has
            fixed (short* data = buffer)
                UpdateAudioStream(stream, data, buffer.Length / samples.Channels);
            return filled > 0;
        }

        public void Pause()
        {
            _paused = true;
            if (_stream is { } stream)
                PauseAudioStream(stream);
        }

        public void Resume()
        {
            _paused = false;
            if (_stream is { } stream)
                ResumeAudioStream(stream);
        }

        public void Dispose()
        {
            if (_stream is { } stream)
                UnloadAudioStream(stream);
            _stream = null;
        }
    }
}
