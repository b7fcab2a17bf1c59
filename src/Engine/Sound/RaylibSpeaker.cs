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

    public override IVoice Open(AudioClip clip, AudioClip? next) => new Voice(new Tape(clip, next));

    public override void Prepare(AudioClip clip) => clip.Preload();

    /// <summary>A sound server that has ended in the meantime would be waited for in vain.</summary>
    public override void Dispose() => Task.Run(CloseAudioDevice).Wait(_longestClose);

    sealed unsafe class Voice(Tape tape) : IVoice
    {
        const int FewestFrames = 8192;
        const int MostSeconds = 2;

        AudioStream? _stream;
        short[] _buffer = [];
        float _volume;
        float _pitch = 1;
        bool _paused;

        public bool HasReached(AudioClip clip) => tape.Clip == clip;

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
            if (tape.Waveform is not { } waveform)
                return false;
            // Short sounds are handed over as a whole, and music far enough ahead to outlast a scene that loads
            int frames = Math.Clamp(waveform.Frames, FewestFrames, MostSeconds * waveform.Rate);
            _buffer = new short[frames * waveform.Channels];
            SetAudioStreamBufferSizeDefault(frames);
            var stream = LoadAudioStream((uint)waveform.Rate, 16, (uint)waveform.Channels);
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
            bool plays = tape.Copy(_buffer);
            fixed (short* data = _buffer)
                UpdateAudioStream(stream, data, _buffer.Length / (int)stream.Channels);
            return plays;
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
