namespace VexoGame.Base;

/// <summary>A source of chance that is always handed in, so that a seed repeats everything.</summary>
public interface IRandom
{
    /// <summary>
    /// A whole number from <paramref name="low"/> up to, but not including, <paramref name="highExclusive"/>.
    /// </summary>
    int Next(int low, int highExclusive);

    /// <summary>A number from 0 up to, but not including, 1.</summary>
    float Next01();
}

/// <summary>The same draws for the same seed, on every machine.</summary>
public sealed class SeededRandom(int seed) : IRandom
{
    readonly Random _random = new(seed);

    public int Next(int low, int highExclusive) => highExclusive <= low ? low : _random.Next(low, highExclusive);

    public float Next01() => _random.NextSingle();
}
