namespace VexoGame.Sound.Signals;

/// <summary>Chance that falls the same way on every machine and runtime, so that a sound stays what it is.</summary>
public sealed class Dice(ulong seed)
{
    ulong _state = seed;

    /// <summary>Each sound has dice of its own, so a change to one leaves the others alone.</summary>
    public static Dice For(string name)
    {
        ulong hash = 14695981039346656037UL;
        foreach (char letter in name)
            hash = (hash ^ letter) * 1099511628211UL;
        return new Dice(hash);
    }

    /// <summary>From 0 to 1.</summary>
    public double Next()
    {
        _state += 0x9E3779B97F4A7C15UL;
        ulong z = _state;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9UL;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EBUL;
        return ((z ^ (z >> 31)) >> 11) * (1.0 / (1UL << 53));
    }

    public double Range(double from, double to) => from + (to - from) * Next();

    /// <summary>From -1 to 1.</summary>
    public double Bipolar() => 2 * Next() - 1;

    /// <summary>Mostly near 0, never beyond 3.</summary>
    public double Gauss() => Next() + Next() + Next() + Next() + Next() + Next() - 3;

    public T Pick<T>(params ReadOnlySpan<T> items) => items[(int)(Next() * items.Length)];
}
