namespace VexoGame.Engine;

/// <summary>Clips one after the other without a gap, piece by piece as the sound card asks for them.</summary>
sealed class Tape(AudioClip clip, AudioClip? next)
{
    Waveform? _waveform;
    int _position;

    /// <summary>What is being copied now, a little ahead of what is heard.</summary>
    public AudioClip Clip { get; private set; } = clip;

    /// <summary>None while the first clip is still being decoded.</summary>
    public Waveform? Waveform => _waveform ??= Clip.Waveform;

    /// <summary>Fills the rest with silence, or the card would repeat what it has. False if that is all of it.</summary>
    public bool Copy(Span<short> buffer)
    {
        int filled = 0;
        while (filled < buffer.Length && (_position < _waveform!.Data.Length || GoOn()))
        {
            var part = _waveform.Data.AsSpan(_position);
            part = part[..Math.Min(part.Length, buffer.Length - filled)];
            part.CopyTo(buffer[filled..]);
            _position += part.Length;
            filled += part.Length;
        }
        buffer[filled..].Clear();
        return filled > 0;
    }

    /// <summary>A loop is its own next. What sounds at another rate needs a tape of its own.</summary>
    bool GoOn()
    {
        if (!Clip.Loops)
        {
            if (next?.Waveform is not { } waveform || !waveform.FitsBehind(_waveform!))
                return false;
            (Clip, next, _waveform) = (next, null, waveform);
        }
        _position = 0;
        return true;
    }
}
